#pragma once

#include "Tests/Harness/Soak/Auditor.h"
#include "Tests/Harness/Soak/Companion.h"
#include "Tests/Harness/Soak/ServerFaults.h"
#include "Tests/Harness/Soak/Walker.h"
#include "Tests/Harness/Stage.h"

/// A new player's life with the real scene, drawn from a seed: the `Walker` taps, the `Companion` plays and chats, the
/// `ServerFaults` troubles the server, the application is paused, killed and started again, and the `Auditor` watches.
class Walk : QObject {
public:
    /// Each failure leaves a picture in the folder.
    Walk(int seed, const QString& pictureFolder);
    ~Walk() override;

    /// Lets that much game time pass. After a failure it goes on.
    void ExploreFor(double seconds);

    Journal Log;
    const QMap<QString, int>& TimesUsed() const { return _walker.TimesUsed; }
    const QMap<QString, int>& Growth() const { return _auditor.Growth; }

private:
    /// In most walks the game is often killed. In the others it never is, as only a long run shows what grows.
    bool IsInterruptedOften() const { return Log.Seed % 4 != 0; }
    /// He does little but play online.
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
