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

/// The real scene in a window, controlled by simulated mouse clicks. Game time doesn't pass by itself: `RunFor` and the functions that
/// call it, such as `Tap`, run the frames.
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

    /// Taps the item with this object name or English text, after scrolling down to it if necessary. Returns false if it is missing or
    /// invisible.
    bool Tap(const QString& name);
    void Tap(QQuickItem* item);
    /// Double-taps the item's position, even if the first tap moves or hides the item.
    bool TapTwice(const QString& name);
    void PressBackKey();
    /// Returns the item with this object name or English text, or null if it is missing or invisible. If several match, returns the last
    /// one in the item tree, which is usually in front.
    QQuickItem* Find(const QString& name) const;

    /// Returns functions that touch the cards and buttons on the screen.
    Players::Fingers Fingers();

    /// Returns the closed panels, except those inside a hidden item, such as the test panel outside the debug mode.
    static QList<MyCustomPanel*> ClosedWindows();

    /// Waits up to five seconds, in real time, for visible images that load in the background. Other items may move when such an image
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

    /// Clears the application's remaining entities and objects for the next test, but not its preferences. Declared before `Window`, so
    /// that this happens after `Window` is destroyed.
    Leftovers LeftoverCleaner;
    GameWindow Window;
    float FrameLength = 1 / 60.f;
    /// The CPU time of `Window.Step` in each frame, in milliseconds. This excludes drawing.
    std::vector<float> FrameTimes;

private:
    void FinishLoadingScenes();
};
