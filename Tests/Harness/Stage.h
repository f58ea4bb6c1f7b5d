#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Scenes/GameWindow.h"
#include "Tests/Harness/Players.h"

#include <functional>
#include <vector>

/// Made before a `Stage`: nothing of an earlier player of this process stays, nor of this one.
struct FreshDevice {
    FreshDevice() { Wipe(); }
    ~FreshDevice() { Wipe(); }
    static void Wipe();
};

/// The real scene in an off-screen window, played by touch: game time passes only through `RunFor`.
class Stage {
public:
    explicit Stage(QSize size = {1080, 1920});
    ~Stage();

    void RunFor(float seconds);
    /// Says whether it came true in time.
    bool RunUntil(const std::function<bool()>& isTrue, float atMost);

    /// Goes through the loading scene, without internet, and the introduction. Says whether the menu is there.
    bool GoToMenu();
    bool FinishLoading();
    void FinishIntroduction();

    /// Touches what is named so or bears this English text. Says whether it was there to touch.
    bool Tap(const QString& name);
    void Tap(QQuickItem* item);
    /// A double tap: the second one meets whatever stands there by then.
    bool TapTwice(const QString& name);
    void PressBackKey();
    /// The item if it is on the screen, the uppermost of several, else null.
    QQuickItem* Find(const QString& name) const;

    /// Touches cards and buttons as a player does.
    Players::Fingers Fingers();

    /// All closed windows of the scene that would be seen if they were opened.
    static QList<MyCustomPanel*> ClosedWindows();

    /// Some are made beside the frames, in real time, and move their neighbours when they come.
    void WaitForImages();
    QImage Picture();
    void SavePicture(const QString& path);
    /// Three pictures side by side, each after so many seconds. It leaves the language as it was.
    QImage PictureInEveryLanguage(float seconds = 1);

    /// Milliseconds of this thread at work, whatever else the machine does.
    static float ThreadMilliseconds();

    struct Leftovers {
        ~Leftovers();
    };

    /// Clears what the game leaves behind, for the next one in this process. It stands before the window, and so outlives it.
    Leftovers LeftoverCleaner;
    GameWindow Window;
    float FrameLength = 1 / 60.f;
    /// What the game itself took for each frame, without drawing, in milliseconds.
    std::vector<float> FrameTimes;

private:
    void FinishLoadingScenes();
};
