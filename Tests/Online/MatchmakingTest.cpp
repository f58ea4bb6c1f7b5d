/*
 * Runs searches for an opponent against a local server and checks how they begin, fail, resume and
 * end. Most tests use the fixture without a scene; those named `SearchScene` tap through the real
 * windows. A `Peer` plays the other person, and the hooks `Rooms.Incoming` and `Rooms.Outgoing`
 * drop or replace messages on their way. The role is visible in `core`: `Server` means that the
 * player has created the room, `Client` that they have joined one. Searches take simulated
 * seconds, so many waits are chosen just above or below a limit of the matchmaking.
 */
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/NewOnlineService.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

#include <QtTest/qtesttouch.h>

namespace {

class Matchmaking : public MatchWorld {
protected:
    /// Searches for an opponent while no other player is searching. Returns the events of the search, such as "room, bot", and the texts
    /// of its pop-ups.
    QString OutcomeOfSearch(int tableId)
    {
        QStringList outcome;
        // Makes a listener that records an event unless it is already the last one, so "room,
        // room, bot" becomes "room, bot". The name is copied, because the listener outlives the
        // call that made it.
        const auto note = [&](const QString& event) {
            return [&, event] {
                if (!outcome.endsWith(event))
                    outcome += event;
            };
        };
        // The listeners stay in place until the function returns, so events caused by leaving the
        // search are recorded too.
        const Ecs::Listener listeners[] = {
            core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { outcome += popUp.Get<ShowGlobalPopUp>().EnglishMessage; }),
            core.Listen<Added<NotEnoughCredit>>(note("no coins")),
            core.Listen<Added<NotEnoughGem>>(note("no gems")),
            core.Listen<Added<DodgedMatchMaking>>(note("dodged")),
            core.Listen<Added<InPhotonMultiplayerRoom>>(note("room")),
            core.Listen<Added<SearchStep>>([&](CoreEntity search) {
                // A search that goes straight to the computer passes this step. "disguise, bot"
                // thus differs from "room, bot", where the player first waits in a real room.
                if (search.Get<SearchStep>().At == SearchStep::WaitingForComputer)
                    outcome += "disguise";
            }),
            core.Listen<Added<OnlineMatchVsBot>>(note("bot")),
            core.Listen<Added<FriendMatchFailedToStart>>(note("no friend")),
        };
        // A tournament game starts with an event on the current table, so `tableId` has no effect
        // here.
        if (const auto* stage = core.Find<TournamentGameInProgress>()) {
            TablesSevice::instance().table = {core.Get<CurrentTable>().table};
            core.Create<StartNewTournamentGame>(stage->id);
        } else {
            OnlinePlayer::SearchForMatch(tableId);
        }
        // The result is ignored, because many cases never reach the computer. The 50 seconds
        // exceed the longest delay that is tested below, 45.5 seconds.
        RunUntil([] { return core.Is<OnlineMatchVsBot>(); }, 50);
        PhotonMatchmakingView::instance().Exit();
        RunFor(0.2f);
        EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
        return outcome.join(", ");
    }

    // Changes one entry in a copy of the title data and puts the whole map back, so the other
    // entries survive.
    static void SetTitleData(const QString& key, const QString& value)
    {
        auto data = core.Holder<Backend>().Get<TitleData>().value;
        data[key] = value;
        core.Holder<Backend>().Replace<TitleData>(data);
    }
};

TEST(SearchScene, TheTableCannotBeChangedDuringASearch)
{
    const FreshDevice device;
    TestServer server;
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    for (const auto* button : {"Play online", "table-1"}) {
        stage.Tap(button);
        stage.RunFor(1);
    }
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    // A touch sequence is sent when it is destroyed, at the end of the statement. Each use of
    // `touch()` below is therefore a separate event.
    const auto touch = [&] { return QTest::touchEvent(&stage.Window, screen.get()); };
    const auto placeOf = [&](const char* name) { return stage.Find(name)->mapToScene({50, 50}).toPoint(); };
    // Both places are looked up before the first touch, because starting the search changes what
    // the scene shows.
    const auto search = placeOf("Find an opponent"), otherTable = placeOf("table-3");
    touch().press(0, search);
    touch().release(0, search);
    // No frame runs since the search was tapped, so this finger goes down before the scene has had
    // time to react.
    touch().press(0, otherTable);
    stage.RunFor(0.1f);
    touch().release(0, otherTable);
    EXPECT_TRUE(core.Is<OpponentWanted>());
    EXPECT_EQ(core.Get<CurrentTable>().table->Id, 1);
}

} // namespace

TEST_F(Matchmaking, BalanceConnectionAndTableDecideHowASearchBegins)
{
    constexpr int quick = 1, forGems = 6, friends = 102;
    // Here `_` separates the entries and `|` separates a version from its value. The result is
    // `PlayerAndBot` by default and `name` for version 1.0, the one the tests run as.
    const auto mode = [](const QString& name) { SetTitleData("OnlinePvpMode_NEW", "0.0.0|PlayerAndBot_1.0|" + name); };
    const auto slow = [] { VelloranMirror::instance().AveragePing = 700; };
    const auto ridad = [] { core.Replace<GameType>(TypeOfGame::Ridad); };
    const auto tournament = [] { core.Replace<TournamentGameInProgress>(1); };
    const auto poor = [] { core.Replace<Credit>(499); };
    const auto closed = [] { core.Replace<NotAllowedGameModes>("Friend-Quick"); };
    // Combined cases show which check comes first. A player with 499 coins at a closed table only
    // learns that they lack coins. A tournament gets a room even with "BotOnly", while Ridad gets
    // the computer even with "PlayerOnly".
    const struct {
        int Table;
        std::function<void()> Arrange;
        const char* Outcome;
    } cases[] = {
        {quick, [] { core.Replace<Credit>(500); }, "room, bot"},
        {quick, [&] { poor(), closed(); }, "no coins"},
        {forGems, [] { core.Replace<Credit>(500'000), core.Replace<Gem>(0); }, "no gems"},
        {quick, closed, "Currently, this game mode is temporarily closed from the server side."},
        {quick, [] { LeaveGamePenalty::SetLeavesToday(3); }, ""},
        {quick, [&] { mode("BotOnly"), LeaveGamePenalty::SetLeavesToday(3); }, "disguise, bot"},
        {quick, [&] { ridad(), LeaveGamePenalty::SetLeavesToday(3); }, ""},
        {quick, [&] { mode("PlayerOnly"); }, "room"},
        {quick, slow, "disguise, bot"},
        {quick, [&] { slow(), mode("PlayerOnly"); }, "Warning: Very slow Internet Connection, room"},
        {quick, [&] { tournament(), mode("BotOnly"); }, "room"},
        {quick, [&] { ridad(), mode("PlayerOnly"); }, "disguise, bot"},
        {quick, [&] { ridad(), tournament(); }, "The tournament is for Charbarg only. Choose Charbarg in the menu."},
        {friends, ridad, "Currently, this game mode is temporarily closed from the server side."},
        {friends, [&] { core.Replace<Credit>(-1), mode("PlayerOnly"); }, "room, no friend"},
        {friends, [&] { mode("BotOnly"); }, "disguise, no friend"},
        {quick, [] { SetTitleData("DodgeMatchMaking", ""), Preferences::Set("IsInMatchmaking", 100); }, "dodged"},
        {quick, [this] { Rooms.Incoming = [](auto&, auto& message) { return message.keyCode != 3; }; },
            "The server isn't responding. Please try again later."},
        {quick, [] { core.Holder<Backend>().Remove<BackendAuthenticate>(); },
            "You are not connected to the backend server, please restart the game!"},
    };
    // Each case starts from the same values: enough coins, two leaves, and a ping of 699, one
    // below the value that counts as slow. The last three cases change things that aren't restored
    // here, so a new case belongs before them.
    for (int number = 0; const auto& [table, arrange, outcome] : cases) {
        core.Replace<Credit>(1000);
        core.Replace<GameType>(TypeOfGame::Charbarg);
        core.Replace<NotAllowedGameModes>("");
        LeaveGamePenalty::SetLeavesToday(2);
        if (table == friends)
            core.Replace<FriendsRoom>("500000001", FriendMatchMode::Quick, true);
        core.Destroy<TournamentGameInProgress>();
        VelloranMirror::instance().AveragePing = 699;
        mode("PlayerAndBot");
        arrange();
        EXPECT_EQ(OutcomeOfSearch(table).toStdString(), outcome) << "case " << number;
        ++number;
    }
}

TEST_F(Matchmaking, TheCreatorOpensTheRoomAfterTwoSecondsAndStartsTheMatch)
{
    NewOnlineService::instance().setProperty("firstTurnAlwaysMe", true);
    // With this seed, the opponent would get the first turn if the setting had no effect.
    Random::Seed(3);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(RunUntil([] { return core.Is<Server>(); }));
    const auto room = VelloranMirror::CurrentRoom()->Name;
    // A new room is closed at first. After 2.2 seconds it is open, and the rival joins it instead
    // of creating another one.
    EXPECT_FALSE(VelloranMirror::CurrentRoom()->IsOpen());
    RunFor(2.2f);
    Peer rival("B2", Port());
    rival.Search();
    ASSERT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 10));
    EXPECT_EQ(rival.RoomName, room);
    EXPECT_EQ(Preferences::Int("RandomSeed"), room.toInt());
    EXPECT_EQ(Seats::LocalId(), Seats::OtherId(rival.Seat));
    EXPECT_TRUE(Seats::IsLocalInTurn());
    EXPECT_FALSE(core.Has<AddOnlineBotDelay>() || VelloranMirror::CurrentRoom()->IsOpen());
}

TEST_F(Matchmaking, TheSearchContinuesAfterAFailedOpponent)
{
    // The index connects each entry with the settings of the rival in the loop below, so inserting
    // an entry shifts the numbers used there. The empty functions leave the failure to those
    // settings alone. Entry 5 has no special setting: its rival fails because their countdown of
    // 30 seconds is too long.
    const std::vector<std::function<void(Peer&)>> failures{
        [](Peer& rival) { rival.Leave(); },
        [this](Peer& rival) { RunFor(1), rival.Leave(); },
        [this](Peer& rival) { RunFor(3), rival.Vanish(); },
        // The player's countdown is over, but the rival's isn't.
        [this](Peer& rival) { RunFor(5), rival.Leave(); },
        [this](Peer&) { RunFor(5), Rooms.Links.Close(Rooms.ConnectionOf(BackendService::LocalId())); },
        [](Peer&) {},
        // The rival never sends an identity.
        [](Peer&) {},
        // The rival never starts the match.
        [](Peer&) {},
        // The rival's room has the `TableMode` of a longer match.
        [](Peer&) {},
    };
    for (std::size_t i = 0; i < failures.size(); ++i) {
        const auto before = Coins();
        Peer rival("B" + QString::number(i), Port());
        rival.StartsMatch = i != 0 && i != 7;
        rival.Countdown = 30;
        if (i == 6)
            rival.Identity.clear();
        if (i == 8)
            rival.TableMode = "OnlineStandardMatch";
        // The rival searches first, so the player joins their room and becomes the `Client`. In
        // case 8 the modes differ, and the player never joins.
        rival.Search();
        OnlinePlayer::SearchForMatch();
        ASSERT_TRUE(RunUntil([&] { return core.Is<Client>() || i == 8; }, 5)) << i;
        failures[i](rival);
        // The player becomes the `Server` once they have given up on the rival and opened a room
        // of their own.
        ASSERT_TRUE(RunUntil([] { return core.Is<Server>(); }, 20)) << i;
        EXPECT_FALSE(Preferences::Has("LeaveOnlineGame")) << i;

        // Longer than the two seconds after which the player's room opens, so the next peer can
        // find it.
        RunFor(3);
        Peer other("C" + QString::number(i), Port());
        other.Search();
        ASSERT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 15)) << i;
        EXPECT_EQ(Opponent::BackendId(), other.Id);
        // The fee of 500 is paid once, for the match that took place, and not for the failed
        // attempt.
        EXPECT_EQ(Coins(), before - 500) << i;
        other.Leave();
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu, 30));
    }
}

TEST_F(Matchmaking, AnOpponentWhoLeftDuringAStallIsIgnored)
{
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(RunUntil([] { return core.Is<Server>(); }));
    const auto link = Rooms.ConnectionOf(BackendService::LocalId());
    // Both messages are sent before another frame runs, so the player handles the arrival when
    // they have already been removed from the room.
    Rooms.Links.Send(link, {"B2∩99∩False∩True∩", "", "", "Global", VlmKeyCodes::OnPlayerEnteredRoom});
    Rooms.Links.Send(link, {"", "", "", "Global", VlmKeyCodes::OnLeftRoom});
    Step(2);
    EXPECT_TRUE(core.Is<OpponentWanted>() && !VelloranMirror::InRoom());
    EXPECT_TRUE(RunUntil(VelloranMirror::InRoom, 5));
    PhotonMatchmakingView::instance().Exit();
    RunFor(1);

    // In the next search, the player learns at the same time that their room was created and that they have left it.
    Rooms.Outgoing = [&](const QString&, const VlmNetworkMessage& message) {
        // Other messages pass unchanged. The confirmation is sent by hand, directly followed by
        // the message about leaving, and `false` then holds back the regular one.
        if (message.keyCode != VlmKeyCodes::OnCreatedRoomSuccess)
            return true;
        Rooms.Outgoing = {};
        Rooms.Links.Send(link, message);
        Rooms.Links.Send(link, {"", "", "", "Global", VlmKeyCodes::OnLeftRoom});
        return false;
    };
    OnlinePlayer::SearchForMatch();
    EXPECT_TRUE(RunUntil([] { return core.Is<Server>(); }, 5));
}

TEST_F(Matchmaking, OnlyDodgingAMatchIsPunished)
{
    SetTitleData("DodgeMatchMaking", "");
    Peer rival("B2", Port());
    // Stops at the moment when an opponent is found but the match hasn't begun. The player's fee,
    // 500, is then noted in the preferences, where it would outlast a closed application.
    const auto findOpponent = [&] {
        rival.Search();
        OnlinePlayer::SearchForMatch();
        EXPECT_TRUE(RunUntil([] { return Preferences::Int("IsInMatchmaking") == 500; }, 20));
    };
    const auto isForgiven = [] { return !Preferences::Has("IsInMatchmaking"); };
    findOpponent();
    rival.Leave();
    // If the opponent leaves, the note disappears within a second. The start of a match removes it
    // too, as checked a few lines below.
    EXPECT_TRUE(RunUntil(isForgiven, 1));
    RunFor(3);
    rival.Search();
    EXPECT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 15));
    EXPECT_TRUE(isForgiven());
    rival.Leave();
    ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu, 30));

    findOpponent();
    // Pausing the application while a match is about to begin counts as dodging. The note stays,
    // and the next search reports it.
    SceneObject::PauseAll(true);
    SceneObject::PauseAll(false);
    RunFor(1);
    EXPECT_EQ(OutcomeOfSearch(1), "dodged");
}

/// During a match, the name of the room is the seed of both players' random numbers. After the match, their random numbers must no longer
/// depend on it.
TEST_F(Matchmaking, AMatchDoesNotFixTheRandomNumbersAfterIt)
{
    // Enters and leaves a room called "7", with a frame after each change, and then draws a
    // number. If the room's seed stayed in force, both calls would draw the same number; by
    // chance, that happens about once in a billion times.
    const auto meetAndDraw = [&] {
        for (const auto isInRoom : {true, false}) {
            VelloranMirror::SetCurrentRoom(isInRoom ? std::optional(VlmRoom{.Name = "7"}) : std::nullopt);
            core.Set<InPhotonMultiplayerRoom>(isInRoom);
            Step();
        }
        return Random::Int(0, 1'000'000'000);
    };
    EXPECT_NE(meetAndDraw(), meetAndDraw());
}

TEST_F(Matchmaking, ACancelledSearchLeavesNoRoom)
{
    // Cancels after 1 to 47 frames, up to about 0.73 seconds, to hit every moment between the
    // first request and the finished room. No room may remain on the server, and no delayed
    // computer may join later.
    for (int frames = 1; frames < 48; ++frames) {
        OnlinePlayer::SearchForMatch();
        Step(frames);
        PhotonMatchmakingView::instance().Exit();
        RunFor(1);
        ASSERT_TRUE(OnlinePlayer::IsIdleAtMenu() && !core.Has<AddOnlineBotDelay>()) << frames;
        ASSERT_EQ(Rooms.CountRooms(), 0) << frames;
    }
}

TEST_F(Matchmaking, ARoomIsLeftEvenIfTheServerDoesNotAnswer)
{
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(RunUntil(VelloranMirror::InRoom));
    // From here on, the server ignores everything the player sends, including the request to leave
    // the room.
    Rooms.Incoming = [](const QString&, VlmNetworkMessage&) { return false; };
    PhotonMatchmakingView::instance().Exit();
    Step(2);
    OnlinePlayer::SearchForMatch();
    Step(2);
    // A second search right after the first must not cut the connection early; the server still
    // has time to answer.
    EXPECT_TRUE(core.Is<PhotonChatConnected>()) << "the link stands";
    PhotonMatchmakingView::instance().Exit();
    // One second more than the longest wait for an answer. By then the player has given up
    // waiting, and the room is gone.
    RunFor(VelloranMirror::AnswerTime + 1);
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
    EXPECT_EQ(Rooms.CountRooms(), 0);

    Rooms.Incoming = {};
    EXPECT_EQ(OutcomeOfSearch(1), "room, bot");
}

TEST_F(Matchmaking, TheDisguisedComputerPlaysForTheFee)
{
    const auto before = Coins();
    OnlinePlayer::SearchForMatch();
    // Just below the shortest delay of 30.5 seconds that the next test expects for Charbarg in
    // this store. The 21 seconds after it leave room for the longest delay and the start of the
    // match.
    RunFor(30);
    EXPECT_FALSE(core.Is<OnlineMatchVsBot>());
    ASSERT_TRUE(RunUntil([] { return Seats::IdInTurn() != 0; }, 21));
    EXPECT_EQ(Rooms.CountRooms(), 0);
    EXPECT_EQ(Coins(), before - 500);
    // The comma taps first and then checks for the end, once per frame.
    ASSERT_TRUE(RunUntil([] { return Players::TapRandomly(), game.Is<GameFinish>(); }, 400));
    EXPECT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
}

TEST_F(Matchmaking, TheComputersDelayDependsOnHourStoreAndGame)
{
    using enum GameController::Markets;
    using enum TypeOfGame;
    // Naming `std::tuple` in the first entry fixes the type for the others, which can then be
    // plain braces.
    for (const auto& [game, hour, market, least, most] :
        {std::tuple(Charbarg, 16, Google, 30.5f, 35.5f), {Charbarg, 18, Google, 35.5f, 45.5f}, {Charbarg, 16, Myket, 10.1f, 11.9f},
            {Ridad, 16, Google, 3.f, 8.f}, {Cassino, 16, Myket, 3.f, 8.f}}) {
        core.Replace<GameType>(game);
        // Moves the server's clock by the difference in hours. If it is 20 h and the case needs 16
        // h, it goes back by 4 * 3600 seconds. The player must then request the time, or they
        // would keep the old hour.
        server.SetClock(server.Now().addSecs(3600 * (hour - PlayfabTimeService::GetCurrentTime().Hour)));
        core.Create<GetPlayfabTime>();
        GameController::instance().CurrentMarket = market;
        OnlinePlayer::SearchForMatch();
        ASSERT_TRUE(RunUntil([] { return core.Has<AddOnlineBotDelay>(); }));
        ASSERT_EQ(PlayfabTimeService::GetCurrentTime().Hour, hour);
        const auto delay = core.Get<AddOnlineBotDelay>().delay;
        EXPECT_TRUE(delay >= least && delay <= most) << hour << " h: " << delay;
        PhotonMatchmakingView::instance().Exit();
        RunFor(0.2f);
    }
}

TEST_F(Matchmaking, TheMenuReconnectsAfterEveryLoss)
{
    const auto me = BackendService::LocalId();
    const std::vector<std::function<void()>> losses{
        [] { VelloranMirrorClientManager::instance().LeaveServer(); },
        [&] { Rooms.Links.Close(Rooms.ConnectionOf(me)); },
        [&] { Rooms.Links.Silence(Rooms.ConnectionOf(me)); },
        [] { core.Set<MatchMakingInterrupted>(); },
        [this] {
            // A pause of 20 seconds is long enough to lose the connection, and the player must not
            // reconnect before the application resumes.
            SceneObject::PauseAll(true), RunFor(20);
            EXPECT_FALSE(VelloranMirror::IsConnected());
            SceneObject::PauseAll(false);
        },
        [this] {
            Rooms.Incoming = [](const QString&, auto& message) { return message.keyCode != VlmKeyCodes::JoinRandomRoom; };
            OnlinePlayer::SearchForMatch(), RunFor(VelloranMirror::AnswerTime), Rooms.Incoming = {};
        },
        [this] {
            // The port is remembered, because the restarted server must listen where the player
            // will look for it.
            const auto port = Port();
            Rooms.Links.Stop(), RunFor(20);
            Rooms.Links.Listen(TransportType::Tcp, "127.0.0.1", port);
        },
    };
    for (std::size_t i = 0; i < losses.size(); ++i) {
        const auto links = Rooms.ConnectionOf(me);
        losses[i]();
        // A higher number proves that there is a new connection. Without this check, the test
        // could pass on the old one before its loss is noticed.
        ASSERT_TRUE(RunUntil([&] { return Rooms.ConnectionOf(me) > links && VelloranMirrorClientManager::IsIdentified(); }, 20)) << i;
        Peer companion("B2", Port());
        companion.SetFriends({me});
        RunFor(0.3f);
        // A friend who comes online gets the player's status exactly once, with the page they are
        // on. This shows that the new connection also works for others.
        EXPECT_EQ(companion.ContentsReceived(VlmKeyCodes::StatusFromServer),
            QStringList{QString::number(static_cast<int>(core.Get<WhatIsPlayerDoing>().BrowsingPage))})
            << i;
        EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu()) << i;
    }
}

TEST(SearchScene, AnOpponentLeavingDuringTheCountdownResumesTheSearch)
{
    const FreshDevice device;
    TestServer server;
    Stage stage({540, 1080});
    ASSERT_TRUE(stage.GoToMenu());
    stage.RunFor(1);
    for (const auto* name : {"Play online", "Find an opponent"}) {
        auto* button = stage.Find(name);
        ASSERT_TRUE(button) << name;
        // The first tap replaces the button with another table or with "Cancel". A second tap in the same place must have no effect.
        for (const auto pause : {0.25f, 1.f}) {
            stage.Tap(button);
            stage.RunFor(pause);
        }
        EXPECT_EQ(core.Get<CurrentTable>().table->EntryCoin, 500);
    }
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("players-in-room"); }, 5));
    // After 2.5 seconds the room is open to the rival.
    stage.RunFor(2.5f);
    stage.PressBackKey();
    ASSERT_TRUE(stage.Find("close-application"));
    Peer rival("B2", server.Port(Local::Ports::Rooms));
    rival.Search();
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("Opponent found!"); }, 5));
    // Presses the key as soon as the opponent is found and again during the countdown. Before
    // that, the same key opened "close-application".
    for (const auto pause : {0.f, 1.5f}) {
        stage.RunFor(pause);
        stage.PressBackKey();
        EXPECT_FALSE(stage.Find("close-application") || stage.Find("leave-game")) << "there is no match yet to leave";
    }
    rival.Leave();
    EXPECT_TRUE(stage.RunUntil([&] { return stage.Find("Waiting for an opponent…"); }, 1));
    ASSERT_TRUE(stage.Tap("Cancel"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("Play online"));
}

TEST(MatchmakingRules, AVersionUsesItsOwnEntryOrTheDefault)
{
    // Entries are separated by `|`, and a version from its value by `-`. In "1.0-7-b", only the
    // part up to the next `-` counts, so the value is 7. An entry for another version, such as
    // 1.4, is skipped in favour of the default, 0.0.0; without a default, there is no value.
    const auto variant = [](const QString& entries) { return MatchmakingRules::ValueForThisVersion(entries, '|', '-').value_or("none"); };
    EXPECT_EQ(variant("0.0.0-5|1.0-7-b"), "7");
    EXPECT_EQ(variant("1.4-7|0.0.0-5"), "5");
    EXPECT_EQ(variant("1.4-7"), "none");
}
