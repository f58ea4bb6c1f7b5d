#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Scenes/GameWindow.h"
#include "Tests/Harness/Players.h"

#include <functional>
#include <vector>

/// Deletes all preferences before and after a test, so that no player's data remains in this process. Create it before the `Stage`.
struct FreshDevice {
    FreshDevice() { Wipe(); }
    ~FreshDevice() { Wipe(); }
    static void Wipe();
};

/// The real scene in a window, controlled by simulated touches. Game time passes only in `RunFor` and in the functions that call it.
class Stage {
public:
    explicit Stage(QSize size = {1080, 1920});
    ~Stage();

    void RunFor(float seconds);
    /// Runs the application until `isTrue` returns true or `atMost` seconds have passed. Returns the last result of `isTrue`.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost);

    /// Waits for the loading scene, continues without internet if necessary, and taps through the introduction. Returns false if the
    /// loading scene got stuck.
    bool GoToMenu();
    bool FinishLoading();
    void FinishIntroduction();

    /// Taps the item with this object name or English text. Returns false if it isn't on the screen.
    bool Tap(const QString& name);
    void Tap(QQuickItem* item);
    /// Double-taps the item. If the first tap changes the screen, the second one hits the item that is there by then.
    bool TapTwice(const QString& name);
    void PressBackKey();
    /// Returns the item with this object name or English text, or null if it isn't on the screen. If several match, returns the last one
    /// in the item tree, which is usually in front.
    QQuickItem* Find(const QString& name) const;

    /// Returns functions that touch the cards and buttons on the screen.
    Players::Fingers Fingers();

    /// Returns all closed windows that would be visible if they were opened.
    static QList<MyCustomPanel*> ClosedWindows();

    /// Waits up to five seconds for the visible images, which load in the background, in real time. Neighbouring items move when an image
    /// appears.
    void WaitForImages();
    QImage Picture();
    void SavePicture(const QString& path);
    /// Returns an image that shows the window in the three languages, side by side. Runs the application for `seconds` in each language,
    /// and restores the current language at the end.
    QImage PictureInEveryLanguage(float seconds = 1);

    /// Returns the CPU time of this thread, which hardly depends on the load of the machine.
    static float ThreadMilliseconds();

    struct Leftovers {
        ~Leftovers();
    };

    /// Clears the remaining state of the application for the next test. Declared before `Window`, so that this happens after `Window` is
    /// destroyed.
    Leftovers LeftoverCleaner;
    GameWindow Window;
    float FrameLength = 1 / 60.f;
    /// The CPU time of each frame in milliseconds, excluding drawing.
    std::vector<float> FrameTimes;

private:
    void FinishLoadingScenes();
};
