/*
 * Checks how wins at a table become progress, levels and medal colours, and how a dropped card
 * extends the turn timer. The fixture puts one table in the shared service and plays as player 1.
 * Tests then create entities or change components, advance the world so that its systems react,
 * and read the results from the table's tile or the timer. Wins are checked after the table is
 * chosen again or the panel is opened.
 */
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModesDetailsView.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"
#include "Tests/Harness/World.h"

namespace {

/// Returns a letter for the colour of each medal: bronze, silver, gold, purple or cyan. A medal that isn't won yet is a "-".
std::string MedalsAt(int level)
{
    const QHash<QRgb, char> letters{{qRgb(184, 115, 51), 'b'}, {qRgb(216, 216, 216), 's'}, {qRgb(255, 215, 0), 'g'},
        {qRgb(179, 136, 255), 'p'}, {qRgb(138, 255, 255), 'c'}};
    std::string medals;
    // The lookup compares the exact shade and alpha, so any colour missing from the map also reads
    // as "-".
    for (const auto& color : TableMedals::ColorsAtLevel(level))
        medals += letters.value(color.rgba(), '-');
    return medals;
}

TEST(TableMedalsTest, EveryFifthLevelStartsABetterColour)
{
    // The cases sit on both sides of each change: level 5 completes bronze, and level 6 turns only
    // the first medal silver. Levels outside 0 to 25 show no medals.
    const std::pair<int, const char*> cases[] = {{0, "-----"}, {1, "b----"}, {5, "bbbbb"}, {6, "sbbbb"}, {7, "ssbbb"}, {11, "gssss"},
        {20, "ppppp"}, {21, "cpppp"}, {25, "ccccc"}, {26, "-----"}, {-1, "-----"}};
    for (const auto& [level, medals] : cases)
        EXPECT_EQ(MedalsAt(level), medals) << "level " << level;
}

/// A test fixture with an online table. Its first level takes two wins, and its second level three.
class Tables : public World {
protected:
    Tables()
    {
        tile->Id = 1;
        tile->MyMode = GameMode::OnlineQuickMatch;
        tile->levelUpCaps = {2, 3};
        TablesSevice::instance().table = {tile};
        Step();
        game.Replace<Self>(1);
    }

    void Win()
    {
        // The number matches `Self` in the constructor, so the winner is the local player.
        const auto seat = game.Create<Player>(1).Set<Winner>();
        Step(2);
        // Remove the winner so that the next call starts without one left over.
        seat.Destroy();
    }

    void WinAndChooseAgain()
    {
        Win();
        tile->ChoseMe();
        Step();
    }

    GameModeVeiw* tile = new GameModeVeiw;
};

TEST_F(Tables, ADropAddsTimeButLessInTurbo)
{
    core.Replace<CurrentTable>(tile);
    const auto card = game.Create<Card>();
    for (const auto& [mode, more] : {std::pair(GameMode::OnlineQuickMatch, 3.f), {GameMode::OnlineTurbo, 1.f}}) {
        tile->MyMode = mode;
        game.Set<Player1TurnTimer>();
        // Start from 5 again in each pass, or the time added online would carry over into turbo.
        // The expected values are 8 and 6.
        game.Holder<Player1TurnTimer>().Replace<DecreasingTimer>(5.f);
        card.Replace<DroppedCard>(1);
        Step();
        EXPECT_NEAR(game.Holder<Player1TurnTimer>().Get<DecreasingTimer>().Value, 5 + more, 0.1);
    }
}

TEST_F(Tables, AWinIsShownWhenTheTableIsChosenAgain)
{
    int levels = 0;
    QObject::connect(tile, &GameModeVeiw::levelReached, [&levels] { ++levels; });
    const auto expect = [&](float progress, int levelsReached, const QList<QColor>& medals) {
        EXPECT_FLOAT_EQ(tile->Progress, progress);
        EXPECT_EQ(levels, levelsReached);
        EXPECT_EQ(tile->Medals, medals);
    };
    // The first win fills half of the two-win level. The second completes it, so progress returns
    // to 0 and the signal count becomes 1. The third is one of the three wins that the next level
    // needs.
    WinAndChooseAgain();
    expect(1 / 2.f, 0, TableMedals::ColorsAtLevel(0));
    WinAndChooseAgain();
    expect(0, 1, TableMedals::ColorsAtLevel(1));
    WinAndChooseAgain();
    expect(1 / 3.f, 1, TableMedals::ColorsAtLevel(1));
}

TEST_F(Tables, OpeningThePanelShowsNewWins)
{
    MyCustomPanel panel;
    GameModesDetailsView::instance().ChoseOfflineOrOnlinePanel = &panel;
    tile->ChoseMe();
    Step();
    for (const auto& [progress, level] : {std::pair(1 / 2.f, 0), {0.f, 1}}) {
        // The table isn't chosen again here, so the update has to come from opening the panel.
        Win();
        panel.OpenPanel();
        RunFor(1);
        EXPECT_FLOAT_EQ(tile->Progress, progress);
        EXPECT_EQ(tile->Medals, TableMedals::ColorsAtLevel(level));
    }
}

} // namespace
