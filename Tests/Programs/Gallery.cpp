#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Progress/FestivalsFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Tests/Harness/Tour.h"

#include <QQmlComponent>
#include <QRegularExpression>

/// Opens every window and tab of a seasoned player's game and leaves pictures, the languages side by side.

/// The name of a window, else its English title, else its number.
static QString NameOf(const MyCustomPanel* panel, int number)
{
    if (!panel->objectName().isEmpty())
        return panel->objectName();
    const auto* title = LanguageChangerMono::Of(panel->property("title").value<TextWidget*>());
    const auto name = title ? title->MyEnglishString.toLower().remove(QRegularExpression("[^a-z0-9 ]")).replace(' ', '-') : QString();
    return name.isEmpty() ? QString("panel-%1").arg(number) : name;
}

/// What belongs to the profile of another player, in a window of its own.
static void AddProfile()
{
    auto& places = PanelsManager::instance();
    QQmlComponent window(qmlEngine(&places));
    window.setData("import Game; Panel { title.english: 'Medals of another player'; TablesOnProfile {} }", QUrl("qrc:/Game/"));
    window.createWithInitialProperties({{"parent", QVariant::fromValue(places.parentItem())}})->setParent(&places);
}

static const QString medals = "1-0-0|2-3-2|3-7-4|4-11-0|5-20-9|6-25-0";
static const QStringList regulars
    = {"مریم رضایی", "Omid the Unbeatable", "داریوش", "Nima", "ليلى", "Kamran", "شیرین", "Yusuf", "پرویز خان", "Tara", "أبو خالد", "Kian"};

/// What the server knows of the player, of the others on the boards, and of their group.
static void FillServer(TestServer& server)
{
    auto& accounts = server.PlayFab();
    QStringList players;
    for (const auto& name : regulars) {
        players << accounts.PlayerOf("device of " + name);
        accounts.SetPlayer(players.last(), "DisplayName", name);
        accounts.SetPlayer(players.last(), "AvatarUrl", QString("%1|1000|0").arg(1001 + players.size() % 8));
    }
    players.insert(3, server.MyPlayFabId());
    accounts.SetPlayer(server.MyPlayFabId(), "DisplayName", "Shahrzad");
    for (int lead = 13; const auto& id : players) {
        accounts.SetStatistics(id,
            {{"MMRS5", 137 * lead}, {"MMRS5_V3", 137 * lead}, {"WeeklyMMR_V3", 41 * lead}, {"CurrentLevel", 3 * lead}, {"XP", 120},
                {"Gem", 124 * lead}, {"GiftsGiven", lead}, {"Online_GameWon", 27 * lead}, {"TotalChatRoomMiniGameWon", 2 * lead}});
        --lead;
    }
    accounts.AddGroup("شیرهای تهران", players.first(7));
    server.TitleSetup.Set("GiftCodes", "");
    server.TitleSetup.Set("Tips", "سرباز را برای میز پر نگه دارید.");
}

static void FillDevice()
{
    Preferences::Set("Tables", medals);
    const std::pair<const char*, int> counters[] = {{OfflineGamePlayed::Key, 212}, {OfflineGameWon::Key, 131},
        {OfflineBestWinStreak::Key, 9}, {OnlineGamePlayed::Key, 486}, {OnlineGameWon::Key, 274}, {OnlineBestWinStreak::Key, 11},
        {MiscStatisticSoors::Key, 903}, {MiscStatisticAcesWon::Key, 3120}, {MiscStatisticJacksWon::Key, 2984}};
    for (const auto& [key, value] : counters)
        Preferences::Set(key, value);
}

static void Befriend(Stage& stage, Tour& tour)
{
    for (const auto& name : regulars.first(4))
        BackendService::AddFriend({tour.Person(name).Id}, [](const auto&) { core.Create<UpdateFriendList>(); });
    stage.Pass(2);
}

/// Taps through the strip of tabs at this place among those that are seen, and through the strips below it.
static void ShowTabs(Stage& stage, Tour& tour, const MyCustomPanel* panel, const QString& name, int depth = 0)
{
    auto strips = ItemsInside<QQuickItem>(panel);
    erase_if(strips, [](const QQuickItem* item) { return !item->isVisible() || item->objectName() != "tabs"; });
    if (depth >= std::ssize(strips))
        return tour.SaveInEveryLanguage(name);
    auto tabs = ItemsInside<QQuickItem>(strips[depth]);
    erase_if(tabs, [](const QQuickItem* item) { return !item->inherits("QQuickMouseArea"); });
    for (int number = 0; auto* tab : tabs) {
        stage.Tap(tab);
        stage.Pass(1.5f);
        ShowTabs(stage, tour, panel, QString("%1-%2").arg(name).arg(++number), depth + 1);
    }
}

/// Those that fetch their content on the way in are opened by their button.
static void Open(Stage& stage, MyCustomPanel* panel)
{
    static const QHash<QString, QString> buttons
        = {{"friends", "Friends"}, {"profile", "My profile"}, {"tournament", "Tournament"}, {"achievements", "Achievements"}};
    if (const auto button = buttons.value(panel->objectName()); button.isEmpty() || !stage.Tap(button))
        panel->OpenPanel();
    stage.Pass(1.5f);
}

/// gallery FOLDER [WIDTH HEIGHT [PATTERN]]: only the windows whose names match the pattern. The pictures of an online
/// match, a purchase and the chats go by the name "tour".
int main(int argc, char** argv)
{
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QRegularExpression wanted(argc > 4 ? argv[4] : "");
    Random::Seed(1);
    TestServer server;
    FillServer(server);
    FillDevice();
    Stage stage(argc > 3 ? QSize(std::atoi(argv[2]), std::atoi(argv[3])) : QSize(1080, 1920));
    Tour tour(server, stage, argc > 1 ? argv[1] : "pictures");
    tour.Expect(stage.GoToMenu(), "the loading scene");
    tour.LogIn();
    stage.FrameLength = 1 / 20.f;
    core.Replace<Credit>(184'500);
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    Befriend(stage, tour);
    tour.ClearMenu();
    tour.SaveInEveryLanguage("menu");
    if (wanted.match("tour").hasMatch()) {
        tour.Shop();
        tour.PlayOnline();
        tour.Chat();
        tour.MakeFriends();
    }

    AddProfile();
    stage.Pass(1);
    core.Replace<TablesOnProfile>(medals);
    for (auto* table : TablesSevice::instance().table)
        table->ChoseMe();
    for (int number = 0; auto* panel : Stage::ClosedWindows()) {
        const auto name = NameOf(panel, ++number);
        if (!name.contains(wanted))
            continue;
        Open(stage, panel);
        ShowTabs(stage, tour, panel, name);
        panel->ClosePanel();
        Windows::CloseAll();
        stage.Pass(1);
    }
}
