#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/OnlineFeatures/VelloranMirror.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/World.h"

namespace {

constexpr auto Charbarg = TypeOfGame::Charbarg;
constexpr auto Ridad = TypeOfGame::Ridad;
constexpr auto Cassino = TypeOfGame::Cassino;

// The ids of the suits follow each other: `Hearts + 3` is the three of hearts.
enum { Clubs = 0, Diamonds = 13, Hearts = 26, Spades = 39 };

const std::string Silence, Took = "took ", Asks = "asks ", NoWay = "no way ";

/// A match in which the local player is in turn and has the robot.
class AutoCollect : public World {
protected:
    void Begin(TypeOfGame type)
    {
        Step();
        core.Set<AutoCollectMode>();
        Players::StartGame(type);
        Step();
        game.Replace<Self>(1);
        Seats::Of(1).Remove<Bot>();
        Seats::Of(2).Remove<Bot>();
        Step(3);
    }

    static void LayOut(const std::vector<int>& ids)
    {
        for (const auto card : game.All<AtTableCard>())
            card.Remove<AtTableCard>();
        for (int slot = 0; const auto id : ids)
            Cards::WithId(id).Remove<InHandCard>().Remove<InDeckCard>().Replace<AtTableCard>(slot++);
    }

    static void Drop(int id) { Cards::WithId(id).Remove<InDeckCard>().Replace<ShouldGetDroppedOnProperFrame>(Seats::InTurn()); }

    /// What the robot has said so far.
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

struct Position {
    TypeOfGame Type;
    int Dropped;
    std::vector<int> Table;
    std::string Said;
    std::vector<int> Taken;
};

class AutoCollectPositions : public AutoCollect, public testing::WithParamInterface<Position> { };

TEST_P(AutoCollectPositions, AreJudged)
{
    const auto& [type, dropped, table, said, taken] = GetParam();
    Begin(type);
    LayOut(table);
    Drop(dropped);
    Pass(0.8f);
    EXPECT_EQ(Said, said);
    auto won = Cards::IdsOf(Cards::WonBy(1));
    std::erase(won, dropped);
    EXPECT_EQ(won, taken);
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
}

const Position positions[] = {
    {Charbarg, Clubs + 10, {Diamonds + 1, Hearts + 13}, Took, {Diamonds + 1}},
    {Charbarg, Clubs + 5, {Diamonds + 3, Hearts + 3, Spades + 6}, Asks, {}},
    {Charbarg, Clubs + 12, {Diamonds + 4, Hearts + 12}, Took, {Hearts + 12}},
    {Charbarg, Clubs + 12, {Diamonds + 12, Hearts + 12}, Asks, {}},
    {Charbarg, Clubs + 11, {Diamonds + 4}, Silence, {}},
    // All groups are taken together.
    {Ridad, Clubs + 5, {Diamonds + 5, Hearts + 2, Spades + 3}, Took, {Diamonds + 5, Hearts + 2, Spades + 3}},
    {Ridad, Spades + 5, {Clubs + 2, Diamonds + 5, Hearts + 3, Spades + 8}, Took, {Clubs + 2, Diamonds + 5, Hearts + 3}},
    // Either move leaves a three to sweep.
    {Ridad, Clubs + 5, {Diamonds + 2, Hearts + 3, Spades + 3}, Asks, {}},
    // The only move is taken whatever it leaves.
    {Ridad, Clubs + 5, {Diamonds + 5, Hearts + 3}, Took, {Diamonds + 5}},
    // The two of clubs is worth more than that of hearts.
    {Ridad, Hearts + 3, {Clubs + 2, Diamonds + 1, Hearts + 2, Spades + 10}, Took, {Clubs + 2, Diamonds + 1}},
    {Ridad, Clubs + 12, {Diamonds + 4, Hearts + 12}, Took, {Hearts + 12}},
    {Ridad, Clubs + 13, {Diamonds + 4}, NoWay, {}},
    {Ridad, Clubs + 4, {Diamonds + 9, Hearts + 13}, Silence, {}},
    {Ridad, Diamonds + 7, {Clubs + 7}, Silence, {}},
    {Cassino, Clubs + 13, {Diamonds + 4}, NoWay, {}},
    {Cassino, Clubs + 11, {Diamonds + 11, Hearts + 11}, Asks, {}},
    {Cassino, Clubs + 4, {Diamonds + 4}, Silence, {}},
};

INSTANTIATE_TEST_SUITE_P(Of, AutoCollectPositions, testing::ValuesIn(positions));

TEST_F(AutoCollect, ComesWithPlusAndKeepsItsSounds)
{
    Preferences::Set(PrefsKeys::GetAutoCollectKey, "False");
    Step();
    EXPECT_FALSE(core.Is<AutoCollectMode>());
    EXPECT_TRUE(core.Is<AutoCollectSfx>());

    core.Set<PlusAccount>();
    core.Set<AutoCollectSfx>(false);
    Step();
    EXPECT_TRUE(core.Is<AutoCollectMode>());
    EXPECT_EQ(Preferences::Text(PrefsKeys::GetAutoCollectKey), "True");
    EXPECT_EQ(Preferences::Text(PrefsKeys::GetAutoCollectSfxKey), "False");
}

TEST_F(AutoCollect, LocksTheCardsOnlyWhileItThinks)
{
    Begin(Charbarg);
    LayOut({Diamonds + 3, Hearts + 3, Spades + 6});
    Drop(Clubs + 5);
    Step();
    EXPECT_TRUE(game.Is<MakeCardsUnclickableForAutoCollect>());
    core.Set<AutoCollectMode>(false);
    Step();
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
    Pass(1);
    EXPECT_EQ(Said, Silence);
}

TEST_F(AutoCollect, LeavesTheOpponentAlone)
{
    Begin(Charbarg);
    game.Replace<Self>(2);
    LayOut({Diamonds + 6});
    Drop(Clubs + 5);
    Step();
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
    Pass(1);
    EXPECT_EQ(Said, Silence);
}

TEST_F(AutoCollect, IsSilentWhenThePlayerWasFaster)
{
    Begin(Ridad);
    LayOut({Diamonds + 5, Hearts + 9});
    Drop(Clubs + 5);
    Step();
    Cards::WithId(Diamonds + 5).Set<Clicked>();
    Pass(1);
    EXPECT_EQ(Cards::WonBy(1).size(), 2);
    EXPECT_EQ(Said, Silence);
}

/// The player has tapped all that it takes, and one card too many.
TEST_F(AutoCollect, MendsTheChoiceOfThePlayer)
{
    Begin(Ridad);
    LayOut({Diamonds + 5, Hearts + 9});
    Drop(Clubs + 5);
    Step();
    Cards::WithId(Hearts + 9).Set<Clicked>();
    Step();
    Cards::WithId(Diamonds + 5).Set<Clicked>();
    Pass(1);
    EXPECT_EQ(Said, Took);
    EXPECT_EQ(Cards::IdsOf(Cards::WonBy(1)), std::vector({Clubs + 5, Diamonds + 5}));
}

TEST_F(AutoCollect, FollowsTheServerAgainstAPerson)
{
    Begin(Charbarg);
    core.Remove<CurrentTable>();
    LayOut({Diamonds + 6, Hearts + 9, Clubs + 5, Clubs + 7});
    const auto dropInRoom = [&](int id) {
        VelloranMirror::SetCurrentRoom(VlmRoom{.customProperties = {{"DropedId", QString::number(id)}, {"Turn", "1"}}});
        core.Create<OnRoomPropertiesUpdated>(QVariantHash{{"DropedId", id}});
        Step();
        EXPECT_TRUE(game.Is<MakeCardsUnclickableForAutoCollect>());
    };
    dropInRoom(Clubs + 5);
    Pass(0.8f);
    EXPECT_EQ(Cards::IdsOf(Cards::Chosen()), std::vector({Diamonds + 6}));
    dropInRoom(Clubs + 7);
    Pass(0.8f);
    EXPECT_EQ(Said, Took + NoWay);
    dropInRoom(Clubs + 5);
    VelloranMirror::SetCurrentRoom({});
    Pass(0.8f);
    EXPECT_FALSE(game.Is<MakeCardsUnclickableForAutoCollect>());
}

class AutoCollectMatch : public AutoCollect, public testing::WithParamInterface<TypeOfGame> {
protected:
    /// One touch of the player in turn, who finds captures by chance. But for Cassino the local player leaves
    /// them to the robot until it asks.
    void Touch()
    {
        const auto hand = game.All<PossibleToDrop, InHandCard>();
        const auto table = Cards::OnTable();
        const auto isCassino = GetParam() == Cassino;
        if (!Cards::Dropped()) {
            Said.clear();
            if (!hand.empty() && game.Count<ChangeTurn>() == 0)
                Random::Pick(hand).Set<Clicked>();
        } else if (isCassino && (game.Is<CassinoCollectable>() || Random::Int(0, 99) == 0)) {
            game.Replace<CassionoChangeTurn>(game.Is<CassinoCollectable>() ? ChangeTurnMode::Collect : ChangeTurnMode::Discard);
        } else if (!table.empty() && (isCassino || !Seats::IsLocalInTurn() || Said == Asks)) {
            const auto card = Random::Pick(table);
            card.Set<ChosenForCollect>(!card.Is<ChosenForCollect>());
        }
    }
};

TEST_P(AutoCollectMatch, Ends)
{
    Begin(GetParam());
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
    EXPECT_EQ(taken > 5, GetParam() != Cassino);
}

INSTANTIATE_TEST_SUITE_P(Of, AutoCollectMatch, testing::Values(Charbarg, Ridad, Cassino));

} // namespace
