/*
 * Feeds opponent data, a string of fields joined by hyphens, into `core` and checks what the view
 * and `Opponent` make of it. Meet stores the data and runs one frame, after which the view must
 * show the new opponent. The last two tests leave it to the game to invent the opponent.
 */
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Table/PlayersFeature/OpponentMetaDataView.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Tests/Harness/World.h"

namespace {

class OpponentTest : public World {
protected:
    OpponentTest()
    {
        // The result isn't needed: the call makes sure that the view exists before the first
        // frame.
        OpponentMetaDataView::instance();
        Step();
    }

    void Meet(const QString& data)
    {
        core.Replace<OpponentMetaData>(data);
        Step();
    }
};

TEST_F(OpponentTest, ShowsTheNameDivisionAndTeamThatItSent)
{
    // The identifier contains hyphens itself, so everything behind the eighth hyphen belongs to
    // it. The escape takes four digits, so the 0 behind 0651 is a character of its own.
    Meet("1003\u06510-1000-2-1500-34-<b>Omid</b>-Gold-3-8c5e21f0-11aa-4b1e");
    core.Holder<OpponentMetaData>().Replace<OpponentTeamName>("Lions");
    Step();
    EXPECT_EQ(OpponentMetaDataView::instance().Name, "<b>Omid</b>");
    EXPECT_EQ(OpponentMetaDataView::instance().Division, "III");
    EXPECT_EQ(OpponentMetaDataView::instance().Team, "<Lions>");
    EXPECT_EQ(Opponent::BackendId(), "8c5e21f0-11aa-4b1e");
}

TEST_F(OpponentTest, DoesNotInheritTheRankOfThePreviousOne)
{
    Meet("1003\u06510-1000-2-1500-34-Omid-AllStars-17-id");
    EXPECT_EQ(OpponentMetaDataView::instance().Division, "#17");
    // Gold comes with a division rather than a rank, so "#17" must not stay.
    Meet("1003\u06510-1000-2-1500-34-Sara-Gold-9-id");
    EXPECT_EQ(OpponentMetaDataView::instance().Division, "");
}

TEST_F(OpponentTest, KeepsItsImagesIfTheDataIsInvalid)
{
    auto& view = OpponentMetaDataView::instance();
    Meet("1003\u06511-1000-2-1500-34-Omid-Gold-3-id");
    const auto avatar = view.Avatar;
    const auto border = view.Border;
    // The texts follow one another in the same world, so the images have to survive all four; the
    // last has nine fields, just like valid data.
    for (const auto* data : {"", "-", "x\u0651y-z", "7\u065199-7-7-7-7-7-Wood-77-7"}) {
        Meet(data);
        EXPECT_EQ(view.Avatar, avatar) << data;
        EXPECT_EQ(view.Border, border) << data;
    }
}

TEST_F(OpponentTest, IsARobotWithoutAGroupInOfflineMatches)
{
    core.Holder<OpponentMetaData>().Replace<OpponentTeamName>("Lions");
    core.Create<OnStartOfflineGameClicked>();
    Step();
    EXPECT_TRUE(Opponent::Name().startsWith("ربات"));
    EXPECT_EQ(OpponentMetaDataView::instance().Team, "<Not In a Team>");
    EXPECT_EQ(OpponentMetaDataView::instance().Division, "");
}

TEST_F(OpponentTest, MayBeTheComputerDisguisedAsAPlayerOfTheSameLeague)
{
    struct Case {
        RankMode League;
        int LowestRating, HighestRating;
        QString Shown;
    };
    // At a rating of 2700, a Gold player meets someone with exactly the same rating, an AllStars
    // player a Diamond of 2000 to 2499.
    for (const auto& [league, lowest, highest, shown] :
        {Case{RankMode::Gold, 2700, 2700, "Gold"}, Case{RankMode::AllStars, 2000, 2499, "Diamond"}}) {
        core.Replace<MyRankMode>(league, 1);
        core.Replace<MMRS5>(2700);
        // Cleared first, so that setting it is a change in the second case too.
        core.Set<OnlineMatchVsBot>(false);
        core.Set<OnlineMatchVsBot>();
        Step();
        const auto person = Opponent::Identity::Read(core.Get<OpponentMetaData>().Data);
        EXPECT_EQ(person.League, shown);
        EXPECT_TRUE(lowest <= person.Rating && person.Rating <= highest) << person.Rating;
        EXPECT_FALSE(person.Name.isEmpty());
    }
}

} // namespace
