/*
 * Plays up to a thousand matches for each listed type of game with random taps, and expects one
 * winner in each. A match is stepped until a Winner exists, then the world goes back to the main
 * menu before the next begins. The first match that ends otherwise stops the run.
 */
#include "Features/CardsFeature/Cards.h"
#include "Features/IngameScoringFeature/Components.h"
#include "Features/PlayersFeature/Seats.h"
#include "Features/RoundAndGameFinishFeature/Components.h"
#include "Features/RoundAndHandFeature/Components.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Tests/Players.h"
#include "Tests/World.h"

#include <iostream>

namespace {

class WholeGames : public World, public testing::WithParamInterface<TypeOfGame> {
};

TEST_P(WholeGames, End)
{
    Step(120);
    int longest = 0; long total = 0; int bad = 0;
    for (int g = 0; g < 1000; ++g) {
    Players::StartGame(GetParam());
    core.Set<OnMainMenu>(false);
    int frames = 0;
    int idle = 0;
    // A match counts as stuck after 200 steps in a row without a successful tap; the frame limit
    // ends one that keeps moving but never finishes.
    while (game.Count<Winner>() == 0 && frames < 400000 && idle < 200) {
        Step();
        ++frames;
        if (game.Is<OnRoundFinishScoreScreen>())
            core.Create<OnNextRoundClicked>();
        idle = Players::TapAtRandom() ? 0 : idle + 1;
    }
    longest = std::max(longest, frames); total += frames;
    if (game.Count<Winner>() != 1) { ++bad; std::cout << "game " << g << " idle " << idle << " frames " << frames << "\n"; 
       // Cards neither won nor in the deck show where the match got stuck.
       for (auto c : game.All<Card>()) if (!c.Has<WonByPlayerCard>() && !c.Has<InDeckCard>())
            std::cout << Cards::Describe(c).toStdString() << " hand " << (c.Has<InHandCard>() ? c.Get<InHandCard>().PlayerId : 0) << " table " << c.Has<AtTableCard>() << "\n";
       break; }
    Pass(15);
    core.Set<OnMainMenu>();
    Step();
    }
    std::cout << "longest " << longest << " mean " << total / 1000 << "\n";
    EXPECT_EQ(bad, 0);
}

INSTANTIATE_TEST_SUITE_P(Of, WholeGames, testing::Values(TypeOfGame::Charbarg, TypeOfGame::Ridad, TypeOfGame::Cassino));

} // namespace
