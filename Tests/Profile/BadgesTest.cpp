/*
 * Checks the comma-separated string that describes the player's own badges, and the separate set
 * of badges received from an opponent. The tests change components or the test server's data, let
 * the world run so that the services react, and then read either one field of the string or the
 * names of the opponent's badges. Both sets can hold the same badge type, but only the player's
 * own may grant rights.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Tests/Harness/MatchWorld.h"

namespace {

class Badges : public MatchWorld {
protected:
    // Fields count from 0. A number past the end gives an empty string, not an error.
    static QString Field(int number) { return BadgesService::CreateBadgesString().section(',', number, number); }

    static QString OpponentsBadges()
    {
        QStringList names;
        for (const auto badge : BadgesService::BadgesOf(BadgeOwner::Opponent))
            names += BadgesService::NameOf(badge.Get<Badge>().Type);
        return names.join(' ');
    }
};

} // namespace

TEST_F(Badges, TheStringFollowsCountersAndUserData)
{
    EXPECT_EQ(BadgesService::CreateBadgesString(), "0,0,0,0,0,0,0,0,0,0");
    QString tiers;
    // Each amount adds one digit: 2 gives 1, 3 and 4 give 2, 5 and 9 give 3, 10 and 49 give 4, 50
    // and 99 give 5, 100 and 999 give 6, and 1000 gives 7. The closing 0 shows that the tier also
    // falls again.
    for (const auto given : {2, 3, 4, 5, 9, 10, 49, 50, 99, 100, 999, 1000, 0}) {
        core.Replace<MyNumberOfGiftsToOtherPlayers>(given);
        Step();
        tiers += Field(0);
    }
    EXPECT_EQ(tiers, "1223344556670");

    QStringList styles;
    // "00" keeps both zeros while "014" loses its leading one. A value that is no number, or an
    // empty one, counts as 1.
    for (const QString value : {"00", "-1", "014", "gold", ""}) {
        core.Holder<Backend>().Replace<UserData>(QHash<QString, QString>{{"SpecialPerson", value}});
        Step();
        styles += Field(2);
    }
    EXPECT_EQ(styles.join(' '), "00 -1 14 1 1");

    // Let the device's changes reach the server before changing the data there.
    RunFor(3);
    const auto me = server.MyPlayFabId();
    server.PlayFab().SetUserData(me, {{"Moderator", ""}, {"Tester", ""}, {"SeasonsLegend", "2"}, {"ChatModerator", "6"}});
    server.PlayFab().SetStatistics(me, {{"WeeklyMMR_V3", 31}, {"GiftsGiven", 5}});
    // The data was changed on the server behind the client's back, so the client has to start
    // again to read it.
    Restart();
    RunFor(2);
    core.Replace<ChatroomLevel>(9);
    core.Create<BoughtPlusMemberShip>(40);
    RunFor(1);
    // Five gifts give tier 3 in field 0, the Moderator entry gives 1 in field 3 although its value
    // is empty, and the last field is the chatroom level itself.
    EXPECT_EQ(BadgesService::CreateBadgesString(), "3,2,0,1,1,0,1,2,1,9");
    EXPECT_TRUE(core.Is<Moderator>());
    EXPECT_TRUE(BadgesService::PresentationOf(BadgeType::ChatroomMaster, "9")["picture"].toString().endsWith("room-7.svg"));
    core.Replace<ChatroomLevel>(0);
    Step();
    EXPECT_EQ(Field(9), "0");
}

TEST_F(Badges, AMemberKeepsTheBadgeAfterAnotherPurchase)
{
    // The world is not reset between the two products, so the second purchase must leave the badge
    // of the first in place.
    for (const auto* product : {"200", "100"}) {
        ZarinpalShop::OnGeneralPurchaseSucceed(product, "AUTH");
        RunFor(1);
        EXPECT_EQ(Field(1), "1") << product;
    }
}

TEST_F(Badges, OpponentsSeeEachOthersBadgesWithoutGainingRights)
{
    BadgesService::GiveBadge(BadgeType::PlusAccount1Month);
    BadgesService::GiveBadge(BadgeType::WeeklyTop3);
    Peer rival("rival", Port());
    ASSERT_TRUE(StartMatch(rival));
    // The badges travel as names joined by '-'. Comparing the whole list also proves that they
    // were sent exactly once.
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::BadgeData), QStringList{"PlusAccount1Month-WeeklyTop3"});

    rival.SendInRoom(OpCodes::BadgeData, "SpecialPerson");
    RunFor(0.2f);
    rival.SendInRoom(OpCodes::BadgeData, "Moderator-Moderator--moderator-x-7-18");
    rival.SendInRoom(OpCodes::BadgeData, "moderator-11");
    RunFor(0.2f);
    // Repeated, empty and unknown parts such as "x" leave no entry, and SpecialPerson from the
    // first message is gone by now.
    EXPECT_EQ(OpponentsBadges(), "Moderator GiftedPlus100Times");
    EXPECT_FALSE(core.Is<Moderator>());
    EXPECT_EQ(Field(3), "0");
    // The right comes from the player's own user data, where the key alone is enough; the same
    // badge on the opponent gave nothing above.
    core.Holder<Backend>().Replace<UserData>(QHash<QString, QString>{{"Moderator", ""}});
    Step();
    EXPECT_TRUE(core.Is<Moderator>());
    EXPECT_EQ(Field(3), "1");

    core.Set<OnMainMenu>();
    Step();
    EXPECT_EQ(OpponentsBadges(), "");

    // The opponent leaves, and the computer replaces them. It must not get their badges.
    BadgesService::GiveBadge(BadgeType::Moderator, BadgeOwner::Opponent);
    core.Set<OnlineMatchVsBot>();
    Step(2);
    EXPECT_EQ(OpponentsBadges(), "");
}
