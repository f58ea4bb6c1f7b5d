#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/CassinoButtons.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Table/OfflineTable.h"

namespace {

using enum TypeOfGame;

const std::string Silence, Took = "took ", Asks = "asks ", NoWay = "no way ";

/// A test fixture for the robot, which captures cards for the local player while `AutoCollectMode` is set. The local player has the first
/// turn.
class AutoCollect : public OfflineTable {
protected:
    void Begin(TypeOfGame type)
    {
        Start(type);
        core.Set<AutoCollectMode>();
    }

    /// Lays out these cards and drops the first card of the hand. Returns the dropped card.
    GameEntity DropOn(const QString& table, const QString& hand)
    {
        Players::LayOutCards({.FirstHand = hand, .SecondHand = "KS", .Table = table});
        const auto name = hand.section(' ', 0, 0).section('/', 0, 0);
        Drop(name);
        return Players::CardCalled(name);
    }

    /// The robot's reactions so far, such as "took ".
    std::string Said;

private:
    template <class Message>
    Ecs::Listener Hear(const std::string& words)
    {
        return core.Listen<Added<Message>>([this, words] { Said += words; });
    }

    Ecs::Listener _ears[3]
        = {Hear<AutoCollectHappened>(Took), Hear<MoreThanOneOptionAvailableForAutoCollect>(Asks), Hear<NoWayForAutoCollect>(NoWay)};
};

struct Case {
    TypeOfGame Type;
    /// The cards in the hand. The first one is dropped.
    const char* Hand;
    const char* Table;
    std::string Said;
    const char* Taken;
};

void PrintTo(const Case& position, std::ostream* out)
{
    *out << Describe(position.Type, position.Hand, position.Table);
}

class AutoCollectPositions : public AutoCollect, public testing::WithParamInterface<Case> { };

TEST_P(AutoCollectPositions, LeadToTheExpectedMove)
{
    const auto& [type, hand, table, said, taken] = GetParam();
    Begin(type);
    const auto dropped = DropOn(table, hand);
    RunFor(0.8f);
    EXPECT_EQ(Said, said);
    EXPECT_EQ(Players::NamesOf(Cards::Without(Cards::WonBy(1), {dropped})), taken);
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
}

const Case positions[] = {
    {Charbarg, "10C", "AD KH", Took, "AD"},
    {Charbarg, "5C", "3D 3H 6S", Asks, ""},
    {Charbarg, "QC", "4D QH", Took, "QH"},
    {Charbarg, "QC", "QD QH", Asks, ""},
    {Charbarg, "JC", "4D", Silence, ""},
    // The robot captures all groups with the sum 5 at once.
    {Ridad, "5C", "5D 2H 3S", Took, "2H 3S 5D"},
    {Ridad, "5S", "2C 5D 3H 8S", Took, "2C 3H 5D"},
    // Either capture leaves a single three, which the opponent could sweep.
    {Ridad, "5C", "2D 3H 3S", Asks, ""},
    // The robot makes the only possible capture, although the opponent could then sweep the three of hearts.
    {Ridad, "5C", "5D 3H", Took, "5D"},
    // In Ridad, the two of clubs is worth more than the two of hearts.
    {Ridad, "3H", "2C AD 2H 10S", Took, "2C AD"},
    {Ridad, "QC", "4D QH", Took, "QH"},
    {Ridad, "KC", "4D", NoWay, ""},
    {Ridad, "4C", "9D KH", Silence, ""},
    {Ridad, "7D", "7C", Silence, ""},
    {Cassino, "KC", "4D", NoWay, ""},
    {Cassino, "KC", "4D KH", Took, "KH"},
    {Cassino, "JC", "JD JH", Asks, ""},
    {Cassino, "4C", "9D KH", Silence, ""},
    {Cassino, "5C", "5D 2H 3S", Took, "2H 3S 5D"},
    // In Cassino, the two of spades is worth more than the two of clubs.
    {Cassino, "3H", "2C 2S AD KH JH", Took, "2S AD"},
    // The robot values both threes equally.
    {Cassino, "5C", "2D 3H 3S KH QH", Asks, ""},
    // If the card can build a seven, the robot leaves the decision to the player, whether or not the card can also capture.
    {Cassino, "3C 7S", "3D 4H 9H", Asks, ""},
    {Cassino, "3C 7S", "4H 9H", Asks, ""},
    // The robot captures a build as a whole or not at all.
    {Cassino, "8H/8", "3C/8 5D/8 8S KH", Took, "3C 5D 8S"},
    {Cassino, "5H", "2H/9 7D/9 3S 2D", Took, "2D 3S"},
    {Cassino, "8H/8 8D/8", "3C/8 5D/8 KH", Asks, ""},
};

INSTANTIATE_TEST_SUITE_P(, AutoCollectPositions, testing::ValuesIn(positions), NamedByParameter);

TEST_F(AutoCollect, ComesWithPlusAndKeepsTheMembersSetting)
{
    Step();
    EXPECT_FALSE(core.Is<AutoCollectMode>());
    EXPECT_TRUE(core.Is<AutoCollectSfx>());

    // The player gets the robot for a while, and then loses it again.
    for (const auto isLent : {true, false}) {
        core.Set<AutoCollectMode>(isLent);
        Step();
    }
    core.Set<PlusAccount>();
    core.Set<AutoCollectSfx>(false);
    Step();
    EXPECT_TRUE(core.Is<AutoCollectMode>());
    for (const auto isOn : {false, true}) {
        InputService::OnSettingAutoCollectClickedAction();
        Step();
        Restart();
        Step();
        core.Set<PlusAccount>();
        Step();
        EXPECT_EQ(core.Is<AutoCollectMode>(), isOn);
        EXPECT_FALSE(core.Is<AutoCollectSfx>());
    }
}

TEST_F(AutoCollect, SaysNothingWhileItIsOff)
{
    for (const auto type : {Ridad, Cassino}) {
        Start(type);
        DropOn("4D", "KC");
        RunFor(1);
        EXPECT_EQ(Said, Silence);
        Reset();
    }
}

TEST_F(AutoCollect, LocksTheCardsOnlyWhileItThinks)
{
    Begin(Charbarg);
    DropOn("3D 3H 6S", "5C");
    EXPECT_TRUE(game.Is<MakeCardsUnclickableForAutoCollect>());
    core.Set<AutoCollectMode>(false);
    Step();
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
    RunFor(1);
    EXPECT_EQ(Said, Silence);
}

TEST_F(AutoCollect, UnlocksTheCardsAfterItsCapture)
{
    Begin(Charbarg);
    DropOn("3H 6D", "5C");
    ASSERT_TRUE(RunUntil([] { return !game.Is<MakeCardsUnclickableForAutoCollect>(); }));
    Tap("6D");
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "5C 6D");
}

TEST_F(AutoCollect, IgnoresTheOpponentsTurn)
{
    Begin(Charbarg);
    game.Replace<Self>(2);
    DropOn("6D", "5C");
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
    RunFor(1);
    EXPECT_EQ(Said, Silence);
}

/// Taps after each delay from 0 to 63 frames, so that one tap comes just before the robot finishes thinking.
TEST_F(AutoCollect, IsSilentWhenThePlayerWasFaster)
{
    for (int frames = 0; frames < 64; ++frames) {
        Begin(Ridad);
        DropOn("QD QH", "QC");
        Said.clear();
        Step(frames);
        Tap("QD");
        RunFor(1);
        EXPECT_EQ(Cards::WonBy(1).size(), 2);
        EXPECT_EQ(Said, Silence) << frames << " frames";
        Reset();
    }
}

/// The player selects the right card and a wrong one. They deselect the wrong card only after the robot has made its choice.
TEST_F(AutoCollect, CorrectsThePlayersChoice)
{
    Begin(Ridad);
    DropOn("5D 9H", "5C");
    Tap("9H 5D");
    ASSERT_TRUE(RunUntil([this] { return Said == Took; }));
    Tap("9H");
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "5C 5D");
    EXPECT_EQ(game.Count<SendWonByPlayerMessage>(), 1);
}

TEST_F(AutoCollect, IgnoresCassinosButtonsAfterItsChoice)
{
    CassinoButtons buttons;
    for (const auto press : {&CassinoButtons::ClickOnDiscard, &CassinoButtons::ClickOnCollect})
        for (const auto frames : {0, 1}) {
            Begin(Cassino);
            DropOn("2C 2S AD KH JH", "3H 9S");
            Tap("2C AD");
            ASSERT_TRUE(RunUntil([this] { return Said == Took; }));
            Step(frames);
            (buttons.*press)();
            RunFor(2.5f);
            EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "2S 3H AD");
            EXPECT_EQ(Seats::IdInTurn(), 2);
            Said.clear();
            Reset();
        }
}

TEST_F(AutoCollect, FollowsTheServerInOnlineMatches)
{
    Begin(Charbarg);
    core.Destroy<CurrentTable>();
    Players::LayOutCards({.SecondHand = "10S", .Table = "6D 9H 5C 7C"});
    const auto dropInRoom = [&](const QString& name, bool isOwn = true) {
        const auto id = Cards::IdOf(Players::CardCalled(name));
        VelloranMirror::SetCurrentRoom(VlmRoom{.customProperties = {{"DropedId", QString::number(id)}, {"Turn", "1"}}});
        core.Create<OnRoomPropertiesUpdated>(QVariantHash{{"DropedId", id}});
        Step();
        EXPECT_EQ(game.Is<MakeCardsUnclickableForAutoCollect>(), isOwn);
    };
    dropInRoom("10S", false);
    dropInRoom("5C");
    RunFor(0.8f);
    EXPECT_EQ(Players::NamesOf(Cards::Chosen()), "6D");
    dropInRoom("7C");
    RunFor(0.8f);
    EXPECT_EQ(Said, Took + NoWay);
    dropInRoom("5C");
    VelloranMirror::SetCurrentRoom({});
    RunFor(0.8f);
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
}

/// Plays against the computer. The local player leaves captures to the robot until it asks.
class AutoCollectMatch : public AutoCollect, public testing::WithParamInterface<TypeOfGame> {
protected:
    void Touch()
    {
        if (!Cards::Dropped())
            Said.clear();
        if (!Cards::Dropped() || Said == Asks)
            Players::TapRandomly();
    }
};

TEST_P(AutoCollectMatch, Ends)
{
    Begin(GetParam());
    Seats::SeatOf(2).Replace<Bot>();
    int taken = 0;
    const auto counter = core.Listen<Added<AutoCollectHappened>>([&] { ++taken; });
    for (int frames = 0; frames < 400000 && game.Count<Winner>() == 0; ++frames) {
        if (game.Is<OnRoundFinishScoreScreen>())
            core.Create<OnNextRoundClicked>();
        else
            Touch();
        Step();
    }
    EXPECT_EQ(game.Count<Winner>(), 1);
    EXPECT_GT(taken, 5);
}

INSTANTIATE_TEST_SUITE_P(, AutoCollectMatch, testing::Values(Charbarg, Ridad, Cassino), NamedByParameter);

} // namespace
