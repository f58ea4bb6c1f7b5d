#pragma once

#include "Tests/Harness/Soak/Auditor.h"
#include "Tests/Harness/Soak/Companion.h"
#include "Tests/Harness/Soak/ServerFaults.h"
#include "Tests/Harness/Soak/Walker.h"
#include "Tests/Harness/Stage.h"

/// Simulates a new player in the real scene. The `Walker` taps, the `Companion` plays and chats, `ServerFaults` disturbs the server, and
/// the `Auditor` checks the application. Meanwhile, the application is paused and, in most walks, killed and restarted. A seed determines
/// the random choices.
class Walk : QObject {
public:
    /// `pictureFolder` receives images of the window after failures.
    Walk(int seed, const QString& pictureFolder);
    ~Walk() override;

    /// Runs the walk for at least this many seconds of game time, then tries to return to the menu. Failures don't end the walk.
    void ExploreFor(double seconds);

    Journal Log;
    const QMap<QString, int>& TimesUsed() const { return _walker.TimesUsed; }
    const QMap<QString, int>& Growth() const { return _auditor.Growth; }

private:
    /// Returns whether this walk kills the application repeatedly. One in four walks doesn't, because leaks only show in a long run.
    bool IsInterruptedOften() const { return Log.Seed % 4 != 0; }
    /// Returns whether the player mostly plays online.
    bool PrefersOnline() const { return Log.Seed / 4 % 2 == 0; }
    void MakeRepeatable();
    void Start();
    void DiscardGame();
    void Pause();
    void Restart(const QString& why);

    void Step();
    void RunFor(float seconds);
    void ChooseErrand();
    void ReturnToMenu();
    void ListenToGame();
    void SavePicture();
    bool eventFilter(QObject* receiver, QEvent* event) override;

    const QString _pictureFolder;
    Dice _dice;
    TestServer _server;
    Auditor _auditor{Log};
    ServerFaults _faults{_server, _dice, Log};
    Walker _walker{_dice, Log, [this](float seconds) { RunFor(seconds); }};
    std::optional<Stage> _stage;
    std::optional<Companion> _companion;

    double _endOfRun = 0, _endOfErrand = 0, _nextPause = 0;
    bool _hasQuit = false;
    qsizetype _picturesSaved = 0;
    std::vector<Ecs::Listener> _listeners;
    const std::function<void(const std::string&)> _usualOnFault = Ecs::OnFault;
    QtMessageHandler _usualMessageHandler = nullptr;
};
