/*
 * Prepares a server and a device with the history of a long-time player, logs in, and then opens,
 * closes and pages through windows. `OpenWindow` and `CloseWindow` follow a `WindowPath` and
 * return an empty text on success, or else the reason for the failure, so the caller can go on
 * with the next window. `Guide` handles the login and the other people, and ends the process if
 * one of its own steps fails.
 */
#include "Tests/Harness/Windows/SeasonedGame.h"

#include "Engine/Configuration.h"
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Festivals.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/LeaveGamePenaltyFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Windows/WindowPaths.h"

static const QString medals = "1-0-0|2-3-2|3-7-4|4-11-0|5-20-9|6-25-0";
static const QStringList regulars
    = {"مریم رضایی", "Omid the Unbeatable", "داریوش", "Nima", "ليلى", "Kamran", "شیرین", "Yusuf", "پرویز خان", "Tara", "أبو خالد", "Kian"};

SeasonedGame::FilledServer::FilledServer()
{
    auto& accounts = PlayFab();
    QStringList players;
    for (const auto& name : regulars) {
        players << accounts.FindOrCreatePlayer("device of " + name, Configuration::Text("PlayFab/TitleId"));
        accounts.SetPlayer(players.last(), "DisplayName", name);
        accounts.SetPlayer(players.last(), "AvatarUrl", QString("%1|1000|0").arg(1001 + players.size() % 8));
        accounts.SetUserData(players.last(), {{"Defaults", QString("%1-3-4").arg(1001 + players.size() % 8)}, {"Tables", medals}});
    }
    // The fourth place gives the player a `lead` of 10, since the 13 people get 13 down to 1. For
    // example, `MMRS5` becomes 1370 for the player and 137 for the last one. Another name in
    // `regulars` needs a higher start, or the last `lead` is 0.
    players.insert(3, MyPlayFabId());
    accounts.SetPlayer(MyPlayFabId(), "DisplayName", "Shahrzad");
    for (int lead = 13; const auto& id : players) {
        accounts.SetStatistics(id,
            {{"MMRS5", 137 * lead}, {"MMRS5_V3", 137 * lead}, {"WeeklyMMR_V3", 41 * lead}, {"CurrentLevel", 3 * lead}, {"XP", 120},
                {"Gem", 124 * lead}, {"GiftsGiven", lead}, {"GiftsStock", 6}, {"Online_GameWon", 27 * lead},
                {"TotalChatRoomMiniGameWon", 2 * lead}});
        --lead;
    }
    // The order may change only after the statistics are set, because they depend on it. The group
    // then consists of the player and the first six regulars.
    players.move(3, 0);
    accounts.AddGroup(GroupName, players.first(7));
    TitleSetup.Set("GiftCodes", "");
    TitleSetup.Set("Tips", "سرباز را برای میز پر نگه دارید.");
}

SeasonedGame::FilledDevice::FilledDevice()
{
    Preferences::Set("Tables", medals);
    const std::pair<const char*, int> counters[] = {{OfflineGamePlayed::Key, 212}, {OfflineGameWon::Key, 131},
        {OfflineBestWinStreak::Key, 9}, {OnlineGamePlayed::Key, 486}, {OnlineGameWon::Key, 274}, {OnlineBestWinStreak::Key, 11},
        {MiscStatisticSoors::Key, 903}, {MiscStatisticAcesWon::Key, 3120}, {MiscStatisticJacksWon::Key, 2984}};
    for (const auto& [key, value] : counters)
        Preferences::Set(key, value);
}

SeasonedGame::SeasonedGame(QSize size, const QString& pictureFolder) : Scene(size), Guide(Server, Scene, pictureFolder)
{
    Guide.ExpectOrExit(Scene.GoToMenu(), "the loading scene");
    Guide.LogIn();
    Scene.FrameLength = 1 / 20.f;
    core.Replace<Credit>(184'500);
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    BP2Service::AddExperience(90);
    for (const auto& name : regulars.first(4)) {
        // The device name is the same as in `FilledServer`, so these peers get the existing
        // accounts with their statistics. After the loop, `_friend` is the fourth of them.
        _friend = &Guide.AddPlayer(name);
        BackendService::AddFriend({_friend->Id}, [](const auto&) { core.Create<UpdateFriendList>(); });
    }
    // Wait until the notifications about these changes have disappeared.
    Scene.RunFor(15);
    Guide.CloseMenuWindows();
}

// Finds a window whether it is open or closed, and returns null if none has this object name.
MyCustomPanel* SeasonedGame::WindowCalled(const QString& name)
{
    const auto windows = PanelsManager::instance().OpenPanels + PanelsManager::instance().ClosedPanels;
    const auto found = std::ranges::find(windows, name, &QObject::objectName);
    return found == windows.end() ? nullptr : *found;
}

QList<MyCustomPanel*> SeasonedGame::AllWindows()
{
    auto windows = PanelsManager::instance().OpenPanels + PanelsManager::instance().ClosedPanels;
    windows.removeIf([](const MyCustomPanel* panel) { return panel->Layer == MyCustomPanel::Layers::Own; });
    return windows;
}

void SeasonedGame::StartOnlineMatch()
{
    core.Replace<LeftTheGameToday>();
    OnlinePlayer::SearchForMatch();
    Scene.RunFor(4);
    auto& rival = Guide.AddPlayer("Roya");
    rival.ThinkingTime = 1;
    rival.Search();
    Scene.RunUntil(Seats::IsLocalInTurn, 30);
    rival.SendInRoom(OpCodes::IngameChatMessage, "سلام! موفق باشی 🔥");
    Scene.RunFor(2);
}

void SeasonedGame::MakeMove()
{
    // A move can take several taps. The limit of 30 taps, about 9 seconds, ends the loop if the
    // turn doesn't pass.
    for (int taps = 0; taps < 30 && Seats::IsLocalInTurn(); ++taps, Scene.RunFor(0.3f))
        OnlinePlayer::TapTowardsMove();
}

// Tries for up to 14 seconds, because a button may appear late or still be blocked by a closing
// window. Unlike `Tour::Tap`, it returns false instead of ending the process. Time passes after a
// successful tap too, so that the application can react before the next step.
bool SeasonedGame::Tap(const QString& name)
{
    for (int waited = 0; waited < 20; ++waited) {
        const auto isTapped = Scene.Tap(name);
        Scene.RunFor(0.7f);
        if (isTapped)
            return true;
    }
    return false;
}

QString SeasonedGame::OpenWindow(const WindowPath& path)
{
    const auto* window = WindowCalled(path.Window);
    if (!window || window->IsUp())
        return window ? "it is up already" : "there is no such window";
    for (const auto& step : path.Way) {
        if (step.Event) {
            step.Event(*this);
            Scene.RunFor(0.5f);
        } else if (!Tap(step.Button)) {
            return "there is no \"" + step.Button + "\" on the way";
        }
    }
    return Scene.RunUntil([window] { return window->IsUp() && window->IsOpen; }, 40) ? "" : "it does not open";
}

QString SeasonedGame::CloseWindow(const WindowPath& path)
{
    auto* window = WindowCalled(path.Window);
    // Without an exit, the window is closed directly. One that closes by itself gets 20 seconds
    // and no tap. Otherwise, `Exit` is the name of a button.
    if (path.Exit == WindowPath::None)
        window->ClosePanel();
    else if (path.Exit != WindowPath::ByItself && !Tap(path.Exit))
        return "there is no \"" + path.Exit + "\" to leave by";
    return Scene.RunUntil([window] { return !window->IsUp(); }, path.Exit == WindowPath::ByItself ? 20 : 1) ? "" : "it stays";
}

/// Taps each tab of the visible tab bar with the index `depth`, and goes through the next tab bar after each tap. If there is no tab bar
/// with this index, only calls `act`.
static void TapThrough(
    Stage& scene, const MyCustomPanel* panel, const QString& look, std::ptrdiff_t depth, const std::function<void(const QString&)>& act)
{
    // The tab bars are searched again at each depth, because a tap on an outer tab can change
    // which inner ones are visible. Once none is left, `act` gets the path of tab numbers, such as
    // "window-2-1" for the second outer and the first inner tab.
    auto strips = ItemsInside<QQuickItem>(panel);
    erase_if(strips, [](const QQuickItem* item) { return !item->isVisible() || item->objectName() != "tabs"; });
    if (depth >= std::ssize(strips))
        return act(look);
    auto tabs = ItemsInside<QQuickItem>(strips[depth]);
    erase_if(tabs, [](const QQuickItem* item) { return !item->inherits("QQuickMouseArea"); });
    for (int number = 0; auto* tab : tabs) {
        scene.Tap(tab);
        scene.RunFor(1.5f);
        TapThrough(scene, panel, QString("%1-%2").arg(look).arg(++number), depth + 1, act);
    }
}

void SeasonedGame::ForEachTab(const QString& window, const std::function<void(const QString&)>& act)
{
    TapThrough(Scene, WindowCalled(window), window, 0, act);
}

// Waits and then taps at most one button that leads out, for up to 40 rounds. While `HasGivenUp`
// is true, it only waits, so that no further tap interferes with the leaving.
bool SeasonedGame::ReturnToMenu()
{
    for (int tries = 0; tries < 40; ++tries) {
        Scene.RunFor(0.7f);
        const auto isLeaving = BackButtonManager::instance().HasGivenUp();
        if (Windows::IsMenuFree() && !isLeaving) {
            // A closing window blocks taps a little longer, and another window may open when the menu appears.
            Scene.RunFor(0.6f);
            if (Windows::IsMenuFree())
                return true;
        }
        if (!isLeaving)
            Scene.Tap("Let's play") || Scene.Tap("Next") || Scene.Tap("Close") || Scene.Tap("Leave");
    }
    return false;
}
