/*
 * Plays online matches between the local player and a scripted opponent in a simulated world, and
 * checks scores, winners, counters and notices. A test sets up the deck and the opponent, calls
 * StartMatch, and lets PlayUntil, RunUntil or RunFor advance the frames until the moment of
 * interest. Faults come from the simulated server: its Links delay, silence or close a connection,
 * and its Outgoing and Incoming hooks watch or withhold messages. Tests with several matches
 * return to the idle menu before they start the next one.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/DisconnectFeature/DisconnectView.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/TurnHint.h"
#include "Features/Table/TurnTimerFeature/Components.h"
#include "Features/Table/TurnTimerFeature/MatchClocksView.h"
#include "Tests/Harness/MatchWorld.h"

namespace {

// True as soon as either side has won, so tests that care who it was also check WinnerSeats.
bool HasWinner()
{
    return game.Count<Winner>() > 0;
}

class OnlineMatch : public MatchWorld {
protected:
    // The expected scores depend on this fixed deck: 18-7 after the first round, whichever seat
    // the opponent takes.
    OnlineMatch() { DealTheReferenceMatch(); }

    /// Puts chosen cards first in the deck: the player's hand (Ace, six, Jack, Queen), the opponent's hand (five, Jack, Queen, King) and
    /// the table. With the default table, the Ace captures the other three Aces and the seven. The player's other cards can capture the
    /// opponent's five, Jack and Queen.
    void DealManyCaptures(const std::vector<int>& table = {14, 27, 40, 7})
    {
        // Ids run through the suits in steps of 13, so 1, 14, 27 and 40 are Aces and 24 is a Jack
        // (13 + 11). A capture adds up to 11: four Aces and the seven, or the six and the five.
        std::vector firstCards{1, 6, 11, 12, 5, 24, 25, 26};
        firstCards.insert(firstCards.end(), table.begin(), table.end());
        // The chosen cards leave their old places first, or the deck would hold them twice. This
        // also makes repeated calls harmless.
        std::erase_if(Rooms.FixedDeck, [&](int card) { return std::ranges::count(firstCards, card) > 0; });
        Rooms.FixedDeck.insert(Rooms.FixedDeck.begin(), firstCards.begin(), firstCards.end());
        // The first four cards go to seat 1, so the opponent has to sit in seat 2 for the player
        // to get the Ace.
        rival.WantedSeat = 2;
    }

    /// The opponent. They have seat 1 unless a test changes this.
    Peer rival{"B2", Port()};
};

} // namespace

TEST_F(OnlineMatch, TheTableMatchesTheServersAfterEveryPush)
{
    const auto before = Coins();
    ASSERT_TRUE(StartMatch(rival, 3));
    QSet<QString> tables;
    QStringList totals;
    const auto rounds = game.Listen<Added<OnRoundFinishScoreScreen>>([&] { totals += OnlinePlayer::Totals(); });
    QString last;
    ASSERT_TRUE(PlayUntil(
        [&] {
            // The device applies an update in the frame after its arrival. The last update of a round is skipped, because the table is
            // cleared when all cards are won.
            const auto pushed = VelloranMirror::CurrentRoom()->customProperties["cardsData"].toString();
            // The exchange stores the new text and compares it with the one from the previous
            // check, so a text is compared once it has stayed for a frame. The pattern needs an
            // entry that ends in -0, -1 or -2.
            if (std::exchange(last, pushed) == pushed && pushed.contains(QRegularExpression("-[012](\\||$)"))) {
                EXPECT_EQ(OnlinePlayer::CardsData().toStdString(), pushed.toStdString());
                tables += pushed;
            }
            // Stopping at the first mismatch keeps one error from being reported again for the
            // rest of the match.
            return HasWinner() || HasFailure();
        },
        400));
    // Shows that the comparison above really ran, because the set counts different tables and not
    // frames.
    EXPECT_GT(tables.size(), 120);
    EXPECT_EQ(totals.join(' '), "18-7 34-11 52-18 68-22");
    EXPECT_EQ(OnlinePlayer::WinnerSeats(), "1");
    // CurrentScore holds the points of the last round alone: 68 - 52 = 16.
    EXPECT_EQ(Seats::SeatOf(1).Get<CurrentScore>().Score, 16);

    ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    EXPECT_EQ(Coins(), before - 2500);
    EXPECT_EQ(Rooms.CountRooms(), 0);
    EXPECT_EQ(game.Count<CreateDeck>(), 0);
    EXPECT_EQ(DisconnectView::instance().Shown, DisconnectView::None);
    EXPECT_NE(Players::PlayMatch(TypeOfGame::Charbarg, Players::LeaveToComputer), 0) << "offline afterwards";
}

TEST_F(OnlineMatch, TheRobotCapturesInOnlineMatches)
{
    core.Set<AutoCollectMode>();
    // Every second request to capture arrives late, after the robot's timer has expired.
    int questions = 0;
    // Returning false withholds a message. The counter comes last in the condition, so it counts
    // just the requests to the player in their own turn: the first passes, the second is held back
    // and sent again a second later.
    Rooms.Outgoing = [&](const QString& id, const VlmNetworkMessage& message) {
        const auto isLate = id != rival.Id && Seats::IsLocalInTurn() && message.content.contains("ShouldPick") && ++questions % 2 == 0;
        if (isLate)
            Rooms.Links.After(1, [=, this] { Rooms.Links.Send(Rooms.ConnectionOf(id), message); });
        return !isLate;
    };
    const TurnHint hint;
    ASSERT_TRUE(StartMatch(rival));
    // The player only drops cards. The robot has to capture.
    ASSERT_TRUE(RunUntil(
        [&] {
            const auto sum = hint.property("sum").toString();
            EXPECT_TRUE(sum.isEmpty() || sum.endsWith("= 11")) << sum.toStdString();
            if (RoomTable::WaitsForDrop())
                OnlinePlayer::TapTowardsMove();
            return HasWinner();
        },
        120));
    // The same result as in the reference match, so the late requests have cost the robot no
    // capture.
    EXPECT_EQ(OnlinePlayer::Totals(), "18-7");
}

TEST_F(OnlineMatch, CardsTouchedBeforeTheRoomAsksForThemAreTaken)
{
    // The Ace (1) takes 14, 27, 40 and 7. A card that is touched before the Ace must be touched again. The Ace may be touched twice.
    for (const auto& touches : {std::vector{1, 14, 27, 40, 7}, {7, 1, 14, 27, 40, 7}, {1, 1, 14, 27, 40, 7}}) {
        DealManyCaptures();
        ASSERT_TRUE(StartMatch(rival));
        RunFor(0.1f);
        for (const auto id : touches) {
            Cards::WithId(id).Set<Clicked>();
            Step();
        }
        // The touches must all come before the room's request, or the loop would test ordinary
        // picking.
        ASSERT_FALSE(RoomTable::WaitsForPick());
        RunFor(0.5f);
        // The Ace itself and the four cards it takes.
        EXPECT_EQ(Cards::WonBy(1).size(), 5) << touches.size() << " touches";
        rival.Leave();
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    }
}

TEST_F(OnlineMatch, TheRobotRespectsAnImmediateChoice)
{
    core.Set<AutoCollectMode>();
    // The Ace can take either of two tens.
    DealManyCaptures({10, 23, 13, 39});
    int questions = 0;
    const auto robot = core.Listen<Added<MoreThanOneOptionAvailableForAutoCollect>>([&] { ++questions; });
    ASSERT_TRUE(StartMatch(rival));
    RunFor(0.1f);
    // 1 + 10 = 11, so the Ace and one ten are a complete capture. The other ten and the two Kings
    // must stay on the table.
    for (const auto id : {1, 23}) {
        Cards::WithId(id).Set<Clicked>();
        Step();
    }
    RunFor(1);
    EXPECT_EQ(Cards::IdsOf(Cards::WonBy(1)), (std::vector{1, 23}));
    EXPECT_EQ(questions, 0);
}

TEST_F(OnlineMatch, OnlineMatchesCountForStatisticsAndChallenges)
{
    using enum DailyChallengeMode;
    QSet<DailyChallengeMode> done;
    const auto challenges = core.Listen<Added<RequestChallenge>>([&](CoreEntity request) { done += request.Get<RequestChallenge>().Mode; });
    rival.WantedSeat = 2;
    ASSERT_TRUE(StartMatch(rival));
    ASSERT_TRUE(PlayUntil(HasWinner));
    EXPECT_EQ(OnlinePlayer::Totals(), "18-7");
    EXPECT_EQ(Counters::ValueOf<MiscStatisticSoors>(), 1);
    EXPECT_TRUE(done.contains(Make7KhajInOnlineQuickMatch));
    ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));

    DealManyCaptures();
    done.clear();
    ASSERT_TRUE(StartMatch(rival));
    ASSERT_TRUE(PlayUntil([] { return RoomTable::Number("RoundHand") == 2; }));
    RunFor(0.2f);
    // The sets must be equal, so a challenge requested by mistake fails the test as well.
    EXPECT_EQ(done,
        (QSet{Win4AcesInOneOnlineQuickMatch, Win4CardsWithOneDropInQuickMatchOrOffline, TwoSoorsInOneOnlineQuickMatch,
            Win1JackWithOtherJackInQuickMatchOrOffline}));
    // The counters carry over from the first match: 1 sweep there and 3 in this hand make 4.
    EXPECT_EQ(Counters::ValueOf<MiscStatisticSoors>(), 4);
    EXPECT_EQ(Counters::ValueOf<MiscStatisticSarbazSoors>(), 1);
}

TEST_F(OnlineMatch, AnOpponentCannotForgeTheirIdOrMoveCardsByMessage)
{
    // The name is taken from this text, but the id at its end must lose against the id of the
    // opponent's connection, B2.
    rival.Identity = "1000\u06510-1000-0-120-3-Roya-Bronze-4-SOMEBODY-ELSE";
    // With an idle opponent, a change on the table could only come from the forged messages below.
    rival.MakesMoves = false;
    ASSERT_TRUE(StartMatch(rival));
    EXPECT_TRUE(Seats::SeatOf(1).Has<CurrentScore>()) << "from the first card on";
    EXPECT_EQ(Opponent::Name(), "Roya");
    EXPECT_EQ(Opponent::BackendId(), "B2");

    const auto table = OnlinePlayer::CardsData();
    rival.SendInRoom(OpCodes::Drop, "4-1");
    rival.SendInRoom(OpCodes::Collect, "1-8-15");
    rival.SendInRoom(OpCodes::MetaData, "once more");
    core.Create<SendEmoji>(7);
    core.Create<SendOnlineMessage>(OpCodes::TeamName, "Aces");
    RunFor(1);
    EXPECT_EQ(OnlinePlayer::CardsData(), table);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::Sticker), QStringList{"7"});
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::TeamName), QStringList{"Aces"});
    // The repeated request for MetaData gets no second answer.
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::MetaData).size(), 1);
}

/// Each answer to another player counts towards the player's own rate limit, and the server disconnects players who exceed it.
TEST_F(OnlineMatch, OthersCannotProvokeManyAnswers)
{
    rival.MakesMoves = false;
    ASSERT_TRUE(StartMatch(rival));
    core.Set<SettingCanReceiveFriendRequest>(false);
    const auto me = BackendService::LocalId();
    const auto link = Rooms.ConnectionOf(me);
    int answers = 0;
    // Counts what the server receives from the player. The value after the comma is the result, so
    // the message is still let through.
    Rooms.Incoming = [&](const QString& id, VlmNetworkMessage&) { return answers += id == me, true; };
    for (int number = 0; number < 100; ++number, Step()) {
        const auto stranger = "S" + QString::number(number);
        for (int opCode = OpCodes::MetaData; opCode <= OpCodes::TeamName; ++opCode)
            Rooms.Links.Send(link, {QString("%1Æ%2").arg(opCode).arg(rival.Id), "", rival.Id, "InRoom", VlmKeyCodes::InRoomMessage});
        // The sender changes with each pass, so a limit per sender would not be enough to keep the
        // answers few.
        for (const auto* text : {"RemoveMeRequest", "GameInvitation/Q/Charbarg", "AcceptedYourGameRequest/Q", "GiftRequestSent",
                 "GiftRequestAccepted", "SentActualGift"})
            Rooms.Links.Send(link, {text + ('|' + stranger), "", stranger, me, VlmKeyCodes::Whisper});
    }
    EXPECT_LT(answers, 20);
}

TEST_F(OnlineMatch, APlayerWhoRunsOutOfTimeLoses)
{
    struct Case {
        bool RivalPlays;
        // When the time is up. The opponent has the first turn: 20 + 5 + 5 = 30 s. The player's
        // turn comes second and lasts 20 s, and the other 0.5 s leaves room for the opponent's
        // move. The loop looks one second before and one second after this moment.
        float Seconds;
        const char* Winner;
        DisconnectView::Reason Notice;
    };
    QString said;
    const auto popUps = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { said += popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    // The first turn of each hand is 5 s longer than the others, and an opponent who runs out of time gets another 5 s.
    for (const auto& [rivalPlays, seconds, winner, notice] :
        {Case{false, 30, "2", DisconnectView::OpponentTimeout}, Case{true, 20.5f, "1", DisconnectView::Timeout}}) {
        rival.MakesMoves = rivalPlays;
        ASSERT_TRUE(StartMatch(rival));
        RunFor(seconds - 1);
        EXPECT_FALSE(HasWinner());
        RunFor(2);
        EXPECT_EQ(OnlinePlayer::WinnerSeats(), winner);
        EXPECT_EQ(DisconnectView::instance().Shown, notice);
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    }
    EXPECT_EQ(said, "") << "nothing has failed";

    rival.MakesMoves = false;
    ASSERT_TRUE(StartMatch(rival));
    // The first turn ends after 25 s and the extra time after 30 s, so 27 s lies between them. The
    // winner must be known within 2 s, before the extra time would have run out.
    RunFor(27);
    rival.Leave();
    ASSERT_TRUE(RunUntil(HasWinner, 2));
    EXPECT_EQ(DisconnectView::instance().Shown, DisconnectView::OpponentTimeout) << "his game leaves during the grace";
}

TEST_F(OnlineMatch, ALostConnectionDoesNotWinTheMatch)
{
    rival.ThinkingTime = 24;
    ASSERT_TRUE(StartMatch(rival));
    // The opponent moves after 24 s, within their 25 s, but the player's silent connection no
    // longer shows it. To the player it looks as if the opponent ran out of time, yet seat 1, the
    // opponent, must win.
    RunFor(23);
    Rooms.Links.Silence(Rooms.ConnectionOf(BackendService::LocalId()));
    ASSERT_TRUE(RunUntil(HasWinner, 15));
    EXPECT_EQ(OnlinePlayer::WinnerSeats(), "1");
}

TEST_F(OnlineMatch, ALostConnectionAfterTheLastCardKeepsTheResult)
{
    ASSERT_TRUE(StartMatch(rival));
    // Waits for the short time in which the room already has the final score and the player has
    // not left it.
    ASSERT_TRUE(PlayUntil([] { return VelloranMirror::InRoom() && !RoomTable::Text("FinalScore").isEmpty(); }));
    Rooms.Links.Close(Rooms.ConnectionOf(BackendService::LocalId()));
    ASSERT_TRUE(RunUntil(HasWinner));
    RunFor(0.5f);
    EXPECT_EQ(OnlinePlayer::Totals(), "18-7");
    EXPECT_EQ(DisconnectView::instance().Shown, DisconnectView::None);
}

TEST_F(OnlineMatch, ASweepCountsEvenIfTheRoomClosesAtOnce)
{
    ASSERT_TRUE(StartMatch(rival));
    const auto link = Rooms.ConnectionOf(BackendService::LocalId());
    // The scores and the order to leave follow each other directly, so the game gets no frame of
    // its own for the scores. Both halves are equal, so the seat does not matter.
    Rooms.Links.Send(link, {"scores¶0-0-0-0-0-1-5|0-0-0-0-0-1-5", "", "", "Global", VlmKeyCodes::OnRoomPropertiesUpdate});
    Rooms.Links.Send(link, {"", "", "", "Global", VlmKeyCodes::OnLeftRoom});
    ASSERT_TRUE(RunUntil(HasWinner, 2));
    EXPECT_EQ(Counters::ValueOf<MiscStatisticSoors>(), 1);
}

TEST_F(OnlineMatch, TheCountdownToTheNextRoundEndsWithTheMatch)
{
    ASSERT_TRUE(StartMatch(rival, 3));
    ASSERT_TRUE(PlayUntil([] { return game.Is<NextMatchCountdown>(); }));
    rival.Vanish();
    RunFor(1);
    EXPECT_EQ(OnlinePlayer::WinnerSeats(), "2");
    EXPECT_FALSE(game.Is<NextMatchCountdown>());
}

TEST_F(OnlineMatch, TheClockAndTheHintEndWithTheLastCardOfASet)
{
    const MatchClocksView clocks;
    const TurnHint hint;
    const auto isClockShown = [&] { return clocks.property("clock").toInt() != MatchClocksView::None; };
    ASSERT_TRUE(StartMatch(rival, 3));
    // The condition below also holds before the clock appears, so the match gets a moment to
    // begin.
    RunFor(0.1f);
    ASSERT_TRUE(PlayUntil([&] { return !isClockShown() || game.Count<InHandCard>() + game.Count<InDeckCard>() == 0; }));
    EXPECT_TRUE(isClockShown()) << "the last card may still take others";
    RunFor(0.5f);
    // The result is ignored on purpose. If the clock or the hint returns first, the wait ends
    // without a countdown and the next check fails.
    RunUntil([&] { return game.Is<NextMatchCountdown>() || isClockShown() || hint.property("step").toInt() != TurnHint::Nothing; });
    EXPECT_TRUE(game.Is<NextMatchCountdown>());
}

TEST_F(OnlineMatch, ADropJustInTimeLeavesTimeToCapture)
{
    const auto me = BackendService::LocalId();
    for (const auto& [late, pause] : {std::pair("DropedId", 0), {"DropedId", 4}, {"ShouldPick", 4}}) {
        DealManyCaptures();
        ASSERT_TRUE(StartMatch(rival));
        RunFor(0.1f);
        // The opponent sits in seat 2, so this timer is the player's own. The drop is made with
        // less than two frames left.
        ASSERT_TRUE(RunUntil([] { return game.Holder<Player1TurnTimer>().Get<DecreasingTimer>().Value < 2 * frame; }, 30));
        OnlinePlayer::TapTowardsMove();
        // The connection stalls just before the message `late`. After the pause, all delayed messages arrive at once.
        const auto end = Rooms.Links.Now() + pause;
        // Once a message contains `late`, those that follow to the player are held as well, each
        // for the time still left. One sent 1 s into a pause of 4 s waits 3 s, so they all fall
        // due at `end`. With a pause of 0 nothing is held.
        Rooms.Outgoing = [=, this, isLate = false](const QString& id, const VlmNetworkMessage& message) mutable {
            const auto left = end - Rooms.Links.Now();
            isLate = left > 0 && (isLate || message.content.contains(late));
            if (id != me || !isLate)
                return true;
            Rooms.Links.After(left, [=, this] { Rooms.Links.Send(Rooms.ConnectionOf(me), message); });
            return false;
        };
        // Pings are slowed down together with the messages, by less and less as the end of the
        // stall comes closer. Otherwise they would suggest a healthy connection.
        RunUntil([&] {
            Rooms.Links.PingDelay = std::max(0.0, end - frame - Rooms.Links.Now());
            return Rooms.Links.PingDelay == 0;
        });
        RunFor(2.5f);
        ASSERT_FALSE(HasWinner()) << late << pause;
        ASSERT_TRUE(RoomTable::WaitsForPick());
        // The turn passes to seat 2 once the capture is made, which shows that there was still
        // time for it.
        EXPECT_TRUE(PlayUntil([] { return RoomTable::Number("Turn") == 2; }, 2));
        rival.Leave();
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
    }
}
