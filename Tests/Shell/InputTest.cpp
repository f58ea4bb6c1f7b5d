/*
 * Calls the handlers behind buttons and switches directly, without loading the scene, and checks
 * the components, settings and messages that result. The fixture listens for pop-ups and keeps the
 * English text of the latest one in Told. Requests live for one frame, so a test counts them right
 * after the call, whereas it reads Told after a Step. The later tests give bare items mouse
 * events, clicks and simulated time, and check the moments just before and just after a time
 * limit.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/ButtonCooldownManager.h"
#include "Features/Common/SharedServices/KestromLongPress.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Profile/GiftsFeature/GiftsView.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Shell/Input/ReportBugService.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Tests/Harness/Props.h"
#include "Tests/Harness/World.h"

#include <QDesktopServices>
#include <QMetaMethod>
#include <QMouseEvent>
#include <QQuickWindow>

namespace {

class Input : public World {
protected:
    Input()
    {
        _listener = core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { Told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
        Step(60);
    }

    static void GiveTitleData(const QString& key, const QString& value)
    {
        // Reuses the entity that already holds the back end, if there is one. The map is replaced
        // as a whole, so keys from an earlier call are gone.
        const auto backend = core.Has<Backend>() ? core.Holder<Backend>() : core.Create<Backend>();
        backend.Replace<TitleData>(QHash<QString, QString>{{key, value}});
    }

    /// The text of the last pop-up.
    QString Told;

private:
    Ecs::Listener _listener;
};

/// Returns the number of components that exist for only one frame.
int CountRequests()
{
    int count = 0;
    // Goes through the pools of every component kind in core, so it also counts requests that a
    // test doesn't know by name.
    for (const auto* pool : core.Pools())
        if (pool->Kind.DestroyedAfterFrame || pool->Kind.RemovedAfterFrame)
            count += static_cast<int>(pool->Holders.size());
    return count;
}

TEST_F(Input, EveryOperationWorksWithoutABackEnd)
{
    InputService service;
    const auto& type = *service.metaObject();
    const QString text = "1";
    const int number = 1;
    const bool yes = true;
    // A QGenericArgument holds just a pointer, so the three values above must live as long as the
    // calls. The keys are the type names that the meta-object reports.
    std::map<QByteArray, QGenericArgument> arguments{{"QString", {"QString", &text}}, {"int", {"int", &number}}, {"bool", {"bool", &yes}}};
    int requests = 0;
    // Starting at methodOffset skips what QObject declares. An operation added to the service is
    // therefore tested without a change here, as long as it takes at most two parameters of the
    // types above.
    for (int i = type.methodOffset(); i < type.methodCount(); ++i) {
        const auto method = type.method(i);
        const auto types = method.parameterTypes();
        // For a missing parameter, value() returns an empty name, and the map then creates an
        // empty argument, which invoke takes as none. An unlisted type also gives an empty
        // argument, so invoke returns false and the assertion prints the method.
        ASSERT_TRUE(method.invoke(&service, arguments[types.value(0)], arguments[types.value(1)])) << method.name().data();
        requests += CountRequests();
        // Without a back end, a request fails in a later frame. The failure can then cause another request.
        Step(8);
        EXPECT_EQ(CountRequests(), 0) << method.name().data();
    }
    // Without this check the test would also pass if no operation requested anything.
    EXPECT_GT(requests, 20);
}

TEST_F(Input, SwitchesChangeTheirSetting)
{
    const auto before = core.Is<SettingMusic>();
    InputService::OnSettingMusicClickedAction();
    EXPECT_NE(core.Is<SettingMusic>(), before);
    InputService::OnSettingMusicClickedAction();
    EXPECT_EQ(core.Is<SettingMusic>(), before);

    // Without a Plus account the switch stays off and one request to buy the account appears. With
    // it, the same call turns the mode on.
    InputService::OnSettingAutoCollectClickedAction();
    EXPECT_FALSE(core.Is<AutoCollectMode>());
    EXPECT_EQ(core.Count<PleaseBuyPlusAccount>(), 1u);
    core.Set<PlusAccount>();
    InputService::OnSettingAutoCollectClickedAction();
    EXPECT_TRUE(core.Is<AutoCollectMode>());
}

TEST_F(Input, TheServerCanCloseOfflineGames)
{
    // The names are separated by hyphens and compared as a whole: "Offline" is one of three here,
    // whereas "OfflineTournament" below merely begins with it and blocks nothing.
    core.Replace<NotAllowedGameModes>("Quick-Offline-Turbo");
    InputService::OnGameStartClickedSystem();
    EXPECT_EQ(core.Count<OnStartOfflineGameClicked>(), 0u);
    Step();
    EXPECT_EQ(Told, "Currently, the offline game is temporarily closed from the server side.");

    core.Replace<NotAllowedGameModes>("OfflineTournament");
    InputService::OnGameStartClickedSystem();
    EXPECT_EQ(core.Count<OnStartOfflineGameClicked>(), 1u);
}

TEST_F(Input, AFullFriendListAcceptsNobody)
{
    // Tests both sides of the limit: with 100 friends the request is dropped, with 99 it is made.
    for (int i = 0; i < 100; ++i)
        core.Create<OnlineFriend>(QString::number(i));
    InputService::OnAddFriendClickedAction("new");
    EXPECT_EQ(core.Count<AddOnlineFriend>(), 0u);
    core.All<OnlineFriend>().back().Destroy();
    InputService::OnAddFriendClickedAction("new");
    EXPECT_EQ(core.Count<AddOnlineFriend>(), 1u);
}

TEST_F(Input, OpensOnlyTheWebAddressOfTheChannel)
{
    Browser browser;
    // Underscores separate the entries, and ">" separates a name from its address. The first four
    // cases have no entry, no address, a different name and a scheme that isn't for the web. In
    // the last, the channel comes second, and its address is the one that opens.
    for (const auto* socials : {"", "Telegram", "Telegram2>https://b.example", "Telegram>file:///etc/passwd",
             "Instagram>https://a.example_Telegram>https://c.example"}) {
        GiveTitleData("Socials", socials);
        InputService::OnSettingTelegramClicked();
    }
    EXPECT_EQ(browser.Opened, QStringList("https://c.example"));
}

TEST_F(Input, PlayersCannotGiveThemselvesAGift)
{
    core.Replace<Backend>().Add<BackendId>("me");
    // With a gift in stock, the refusal can come just from the profile being the player's own. The
    // same stock then suffices for the friend.
    core.Replace<MyCurrentGiftsStock>(1);
    core.Replace<ShowPublicChatRoomProfile>("me", "", "", 0);
    GiftsView::OfferToOpenProfile();
    Step();
    EXPECT_EQ(Told, "You cannot send yourself a gift!");
    EXPECT_FALSE(core.Has<GiftRequestSent>());
    core.Replace<ShowPublicChatRoomProfile>("friend", "", "", 0);
    GiftsView::OfferToOpenProfile();
    EXPECT_TRUE(core.Has<GiftRequestSent>());
}

TEST_F(Input, ALongPressCountsOnceAndOnlyWithoutMoving)
{
    QQuickWindow window;
    KestromLongPress press(window.contentItem());
    press.setSize({100, 100});
    Key key(&press);
    int count = 0;
    QObject::connect(&press, &KestromLongPress::longPressed, [&] { ++count; });
    const auto touch = [&](QEvent::Type type, QPointF place) {
        // Follows Qt's convention: a move is caused by no button while the left one is held, and a
        // release is caused by the left button, after which none is held.
        const auto button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        const auto held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, place, place, button, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&window, &event);
    };

    // The finger leaves after 0.9 seconds and stays down for another second. That makes 1.9
    // seconds in all, but the move has ended the long press.
    touch(QEvent::MouseButtonPress, {50, 50});
    RunFor(0.9f);
    touch(QEvent::MouseMove, {150, 50});
    RunFor(1);
    touch(QEvent::MouseButtonRelease, {150, 50});
    EXPECT_EQ(count, 0);

    touch(QEvent::MouseButtonPress, {50, 50});
    RunFor(0.9f);
    EXPECT_EQ(count, 0);
    // The press now lasts 2.9 seconds without a move. It must count once, and neither the further
    // holding nor the release may add to it.
    RunFor(2);
    touch(QEvent::MouseButtonRelease, {50, 50});
    RunFor(1);
    EXPECT_EQ(count, 1);

    // A list may remove a row while the player is pressing it.
    touch(QEvent::MouseButtonPress, {50, 50});
    // Takes the item out of the window in the middle of a press. Nothing is expected afterwards
    // except that the next half second passes without a crash.
    press.setParentItem(nullptr);
    RunFor(0.5f);
}

TEST_F(Input, ButtonsAreDisabledBrieflyAfterATap)
{
    QQuickItem screen;
    Key key(&screen);
    ButtonCooldownManager cooldown(&screen);
    cooldown.ButtonsToAddCooldown = {&key};
    RunFor(1);
    emit key.clicked();
    EXPECT_FALSE(key.isEnabled());
    // The two checks enclose the end of the pause: the button is still disabled 1.9 seconds after
    // the click and enabled again after 2.1.
    RunFor(1.9f);
    EXPECT_FALSE(key.isEnabled());
    RunFor(0.2f);
    EXPECT_TRUE(key.isEnabled());
}

TEST_F(Input, CardsStayBlockedUntilTheLastBlockEnds)
{
    QQuickItem cover;
    auto& table = SharedViewService::instance();
    table.CardClickProhibitor = &cover;
    table.TurnProhibitor(0.5f);
    // The first block would end at 0.5 seconds, the second lasts from 0.2 to 0.7. The cover must
    // therefore still be there at 0.6 and be gone at 0.8.
    RunFor(0.2f);
    table.TurnProhibitor(0.5f);
    RunFor(0.4f);
    EXPECT_TRUE(cover.isVisible());
    RunFor(0.2f);
    EXPECT_FALSE(cover.isVisible());
}

TEST_F(Input, EmptyBugReportsAreNotSent)
{
    MyCustomPanel thanks;
    auto& service = ReportBugService::instance();
    service.ThanksForReporting = &thanks;
    // An empty report stores nothing, but the player is thanked all the same. The two reports
    // below raise the stored number to 2.
    service.SendReport("");
    EXPECT_FALSE(Preferences::Has("BugReport"));
    RunFor(1);
    EXPECT_TRUE(thanks.IsOpen);
    service.SendReport("A card is missing.");
    service.SendReport("It is back.");
    EXPECT_EQ(Preferences::Int("BugReport"), 2);
}

} // namespace
