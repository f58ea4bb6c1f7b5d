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

/// The real scene in an off-screen window, controlled by touch. Game time passes only in `RunFor`.
class Stage {
public:
    explicit Stage(QSize size = {1080, 1920});
    ~Stage();

    void RunFor(float seconds);
    /// Runs the game until `isTrue` returns true, but for at most `atMost` seconds. Returns the result of `isTrue`.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost);

    /// Completes the loading scene, without internet if necessary, and the introduction. Returns false if the loading scene got stuck.
    bool GoToMenu();
    bool FinishLoading();
    void FinishIntroduction();

    /// Taps the item with this object name or English text. Returns false if it isn't on the screen.
    bool Tap(const QString& name);
    void Tap(QQuickItem* item);
    /// Double-taps the item. If the first tap changes the screen, the second one hits the item that is there by then.
    bool TapTwice(const QString& name);
    void PressBackKey();
    /// Returns the item with this object name or English text, or null if it isn't on the screen. If there are several, returns the
    /// uppermost one.
    QQuickItem* Find(const QString& name) const;

    /// Returns functions that touch the cards and buttons on the screen.
    Players::Fingers Fingers();

    /// Returns all closed windows that would be visible if they were opened.
    static QList<MyCustomPanel*> ClosedWindows();

    /// Waits until all images are loaded. Some load in the background, in real time, and move neighbouring items when they appear.
    void WaitForImages();
    QImage Picture();
    void SavePicture(const QString& path);
    /// Returns images of the window in the three languages, side by side. Runs the game for `seconds` before each image, and restores the
    /// language at the end.
    QImage PictureInEveryLanguage(float seconds = 1);

    /// Returns the CPU time of this thread, which hardly depends on the load of the machine.
    static float ThreadMilliseconds();

    struct Leftovers {
        ~Leftovers();
    };

    /// Clears the remaining state of the game for the next test in this process. Declared before `Window`, so that it is destroyed after
    /// it.
    Leftovers LeftoverCleaner;
    GameWindow Window;
    float FrameLength = 1 / 60.f;
    /// The CPU time of each frame in milliseconds, without drawing.
    std::vector<float> FrameTimes;

private:
    void FinishLoadingScenes();
};
