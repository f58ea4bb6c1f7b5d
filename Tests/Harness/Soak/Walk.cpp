/*
 * Runs the simulation and owns the life of the simulated application. The constructor redirects
 * global state, such as the fault handler, the random seeds and the clock, and the destructor puts
 * it back. `ExploreFor` repeats `Step`, and before a step it may restart or pause the application
 * or choose a new errand. `RunFor`, which the walker also receives as a callback, draws out time
 * frame by frame and advances the journal's clock. The stage and the companion are new in each run
 * of the application, while the server, the journal and the auditor last for the whole walk.
 */
#include "Tests/Harness/Soak/Walk.h"

#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Platform/Chance.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/TestEnvironment.h"

#include <QDir>
#include <QImage>
#include <QThread>

namespace {

constexpr float longestWayHome = 300;

void ClearContexts()
{
    SceneObject::DeleteUnowned();
    core.Clear();
    game.Clear();
}

/// Returns whether the warning is harmless. For example, Qt warns about features that its off-screen plugin doesn't support.
bool IsExpected(const QString& warning)
{
    return warning.startsWith("This plugin does not support") || warning.startsWith("WebSocket received but no slots connected");
}

void CountWarningAsFault(QtMsgType type, const QMessageLogContext&, const QString& text)
{
    // Qt aborts after a fatal message, so it is printed while there is time. Messages from other
    // threads are printed too, because the journal has no lock.
    if (type == QtFatalMsg || QThread::currentThread() != qApp->thread())
        std::fprintf(stderr, "%s\n", qPrintable(text));
    else if (type != QtDebugMsg && type != QtInfoMsg && !IsExpected(text))
        Ecs::OnFault(text.toStdString());
}

} // namespace

Walk::Walk(int seed, const QString& pictureFolder) : Log(seed), _pictureFolder(pictureFolder), _dice(seed)
{
    ClearContexts();
    // Delete requests that an earlier test has dropped. Qt may print warnings about them, which would count as failures later.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    // `_usualOnFault` already holds the former handler, because members are initialized before
    // this body runs.
    Ecs::OnFault = [this](const std::string& what) { Log.ReportFailure(QString::fromStdString(what)); };
    _usualMessageHandler = qInstallMessageHandler(CountWarningAsFault);
    qApp->installEventFilter(this);

    _walker.MayQuit = IsInterruptedOften();
    Preferences::Open({});
    MakeRepeatable();
    _server.Get<Local::PromotionPart>().Ads.HasOnlyVideos = false;
    // Different remainders of the seed select the settings, so neighbouring seeds test different
    // combinations. Seed 6, for example, sets the Nakama priority, starts rich, is interrupted
    // often and mostly doesn't play online.
    if (seed % 3 == 0)
        _server.TitleSetup.Set("NakamaPriority", "1");
    if (seed % 2 == 0) {
        Preferences::Set("Credit", 3'000'000);
        Preferences::Set("Gem", 5000);
    }
    ListenToGame();
}

Walk::~Walk()
{
    // The game goes first, so that faults during its removal still reach the journal. The handlers
    // and the clock below refer to this walk and must not outlive it.
    DiscardGame();
    Preferences::Open({});
    qInstallMessageHandler(_usualMessageHandler);
    Ecs::OnFault = _usualOnFault;
    Chance::Seed({});
    Device::TestClock = {};
    Configuration::Set("Device/Id", {});
}

/// Helps to make a walk repeatable: the same seed should give the same steps on any day and machine, under any load.
void Walk::MakeRepeatable()
{
    Random::Seed(Log.Seed);
    Chance::Seed(Log.Seed);
    _server.Rooms().Chance.seed(static_cast<unsigned>(Log.Seed));
    // The device follows the server's clock, so `ServerFaults::SkipTime` moves both.
    Device::TestClock = [this] { return _server.Now(); };
    Configuration::Set("Device/Id", "device-of-the-walker");
    _server.ServeWithoutSockets();
}

void Walk::ListenToGame()
{
    const auto count = [this](const QString& what) {
        const auto event = (core.Is<OnlineMatchVsBot>() ? "disguised " : VelloranMirror::InRoom() ? "online " : "offline ") + what;
        Log.Note(event);
        ++Log.Counts[event];
    };
    _listeners = {
        game.Listen<Added<StartGame>>([=] { count("match begun"); }),
        game.Listen<Added<GameFinish>>([=] { count("match played out"); }),
        core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { Log.Note("told: " + popUp.Get<ShowGlobalPopUp>().EnglishMessage); }),
    };
}

void Walk::ExploreFor(double seconds)
{
    if (!_stage)
        Start();
    for (const auto end = Log.Seconds + seconds; Log.Seconds < end;) {
        // At most one of these happens before a step. The others stay due, because their times
        // have passed, unless a restart sets new ones.
        if (_hasQuit)
            Restart("the application has quit");
        else if (Log.Seconds >= _endOfRun)
            Restart("the application is killed");
        // A pause during a search can make the application quit, which only some walks allow.
        else if (Log.Seconds >= _nextPause && (IsInterruptedOften() || !core.Is<OpponentWanted>()))
            Pause();
        else if (Log.Seconds >= _endOfErrand)
            ChooseErrand();
        Step();
    }
    ReturnToMenu();
    SavePicture();
}

// The application

void Walk::Start()
{
    ++Log.Counts["starts"];
    _hasQuit = false;
    // One run in five lasts 1.5 to 30 seconds. The others last 90 to 1800 seconds if the seed's
    // remainder by 4 is 1, and otherwise 360 to 7200. Without interruptions, the run has no end.
    const auto longestRun = _dice.OneIn(5) ? 30.f : Log.Seed % 4 == 1 ? 1800.f : 7200.f;
    _endOfRun = IsInterruptedOften() ? Log.Seconds + _dice.Between(longestRun / 20, longestRun) : qInf();
    _nextPause = Log.Seconds + _dice.Between(5, 900);
    _auditor.OnStart();
    _stage.emplace(QSize(360, _dice.OneOf({640, 780})));
    // Mostly use the long frames of a slow device, because they take less time to simulate.
    _stage->FrameLength = _dice.OneIn(12) ? 1 / 60.f : _dice.OneOf({0.1f, 0.2f, 0.25f});
    Log.Note(QString("the application starts, with frames of %1 s").arg(_stage->FrameLength));
    RunFor(_stage->FrameLength);
    _companion.emplace(_server, _dice, Log);
}

void Walk::DiscardGame()
{
    _companion.reset();
    _stage.reset();
    ClearContexts();
}

// Replaces the stage and the companion but doesn't reopen the preferences, so what the application
// has saved there carries over to its next run.
void Walk::Restart(const QString& why)
{
    Log.Note(why);
    // An application that quits is told to pause first. One that is killed gets no such call here.
    if (_hasQuit)
        SceneObject::PauseAll(true);
    _auditor.CheckPossessions();
    DiscardGame();
    TestEnvironment::Step(_dice.Between(1, 60));
    if (_dice.OneIn(2))
        _faults.SkipTime();
    Start();
}

void Walk::Pause()
{
    const auto seconds = _dice.OneOf({1, 4, 20, 90});
    const auto isFrozen = _dice.OneIn(2);
    Log.Note(QString("the application is %1 for %2 s").arg(isFrozen ? "frozen" : "hidden").arg(seconds));
    ++Log.Counts["pauses"];
    SceneObject::PauseAll(true);
    // Frozen, the application gets no frames and the journal's clock stands still while the server
    // goes on. Hidden, it keeps running in its paused state, and the time counts.
    if (isFrozen)
        _server.Step(seconds);
    else
        RunFor(static_cast<float>(seconds));
    if (_dice.OneIn(3))
        _faults.SkipTime();
    // The dice are thrown first, so this takes a draw in walks without interruptions too. A
    // restart skips the resuming below, because the paused application is gone.
    if (_dice.OneIn(10) && IsInterruptedOften())
        return Restart("and killed meanwhile");
    SceneObject::PauseAll(false);
    _nextPause = Log.Seconds + _dice.Between(5, 900);
}

bool Walk::eventFilter(QObject* receiver, QEvent* event)
{
    // During a walk, only `Device::Quit` queues calls to the application object. They arrive as this event.
    _hasQuit |= receiver == qApp && event->type() == QEvent::MetaCall;
    // Prevent drawing, which would take most of the time and depend on the real clock.
    return event->type() == QEvent::UpdateRequest;
}

// The player

void Walk::Step()
{
    _faults.ChangeIfDue();
    _companion->Act();
    _walker.Act(*_stage);
    if (_dice.OneIn(20))
        _auditor.CheckPossessions();
    // `eventFilter` suppresses the usual drawing, so this draws the scene now and then to bring
    // out faults in it.
    if (_dice.OneIn(300))
        _stage->Window.grabWindow();
}

// Runs whole frames, so 0.3 s with frames of 0.25 s takes two frames. It stops early when the
// application quits.
void Walk::RunFor(float seconds)
{
    const auto frame = _stage->FrameLength;
    for (float passed = 0; passed < seconds && !_hasQuit; passed += frame) {
        _stage->RunFor(frame);
        Log.Seconds += frame;
        _auditor.CheckFrame(frame);
        SavePicture();
    }
    // Otherwise the list would grow during a long walk and add to the used memory that the auditor
    // measures.
    _stage->FrameTimes.clear();
}

void Walk::ChooseErrand()
{
    using enum Walker::Errand;
    const auto onlineInEight = PrefersOnline() ? 7 : 3;
    // After the one in 40 for offline play, seven of eight errands are online for a player who
    // prefers that, and three of eight for others. The rest are for browsing.
    const auto errand = _dice.OneIn(40) ? PlayOffline : _dice.Below(8) < onlineInEight ? PlayOnline : Browse;
    const auto isBusy = game.Count<Card>() > 0 || core.Is<OpponentWanted>();
    // During a game or a search, the player breaks off only once in 20 times. Otherwise they go to
    // the menu before playing, and in one of three cases before browsing.
    const auto goesToMenuFirst = isBusy ? _dice.OneIn(20) : errand != Browse || _dice.OneIn(3);
    if (goesToMenuFirst)
        this->ReturnToMenu();
    // This has to follow the way to the menu, which sets an errand of its own.
    _walker.CurrentErrand = errand;
    _walker.KnownTexts = {_companion->Id(), _companion->Id(), "Roya", "Good game", "سلام", "WELCOME", "SALAM", "BARF", "1234"};
    _endOfErrand = Log.Seconds + (errand == Browse ? _dice.Between(30, 200) : 30);
}

void Walk::ReturnToMenu()
{
    Log.Note("the player wants to get to the menu");
    _walker.CurrentErrand = Walker::Errand::ReturnToMenu;
    for (const auto end = Log.Seconds + longestWayHome; !Walker::IsAtMenu(*_stage); Step()) {
        if (_hasQuit)
            return;
        if (Log.Seconds > end) {
            Log.Note(QString("%1 cards are left, %2 a room").arg(game.Count<Card>()).arg(VelloranMirror::InRoom() ? "in" : "not in"));
            Log.ReportFailure("there is no way back to the menu");
            // The picture has to be taken before `Restart` discards the stage.
            SavePicture();
            return Restart("the player gives up");
        }
    }
    ++Log.Counts["ways back to the menu"];
    // `ControlsOf` omits covered controls, so finding this one means that the menu leaves it open
    // to touch.
    if (std::ranges::count(ControlsOf(_stage->Window), "Table settings", &Control::Name) > 0)
        Log.ReportFailure("the table takes taps through the menu");
    _auditor.CheckPossessions();
    _auditor.CheckGrowth(_stage->Window);
}

// `_picturesSaved` holds the number of failures seen so far, not of pictures. If it rises from 2
// to 5 between calls, one picture is saved, with a name ending in "-5".
void Walk::SavePicture()
{
    const auto hasNewFailure = _picturesSaved < Log.Failures.size();
    _picturesSaved = Log.Failures.size();
    if (hasNewFailure && QDir().mkpath(_pictureFolder))
        _stage->SavePicture(QString("%1/soak-%2-%3.png").arg(_pictureFolder).arg(Log.Seed).arg(_picturesSaved));
}
