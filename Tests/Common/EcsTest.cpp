#include "Features/AllFeature.h"

#include <gtest/gtest.h>

namespace {

struct Number {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    int Value = 0;
};
struct Marked {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct Request {
    using Kind = Core<DestroyedAfterFrame>;
};
/// An event whose listeners run before those of `Number`, because listeners run in the alphabetical order of their components.
struct EarlyNews {
    using Kind = Core<DestroyedAfterFrame, AnyEvent>;
};
struct Blink {
    using Kind = Core<RemovedAfterFrame, EntityEvent>;
};

std::vector<std::string> said;

void CountDownSystem(CoreEntity entity)
{
    const auto value = entity.Get<Number>().Value;
    said.push_back(std::to_string(value));
    if (value > 0)
        entity.Replace<Number>(value - 1);
}

void SeeGoneSystem(const std::vector<CoreEntity>& entities)
{
    said.push_back("gone " + std::to_string(entities.size()));
}

void SeeMarkSystem()
{
    said.push_back("mark");
}

struct TestFeature : Feature {
    TestFeature() : Feature("TestFeature")
    {
        React<Added<Number>, CountDownSystem>();
        React<Removed<Number>, SeeGoneSystem>(Unfiltered{});
        React<Changed<Marked>, SeeMarkSystem>();
        AddEventSystems<CoreTag>();
        AddCleanupSystems<CoreTag>();
    }
};

class EcsTest : public testing::Test {
protected:
    EcsTest() { said.clear(); }
    ~EcsTest() override { core.Clear(); }

    std::vector<std::string> Frame()
    {
        feature.Execute();
        feature.Cleanup();
        return std::exchange(said, {});
    }

    TestFeature feature;
    using Said = std::vector<std::string>;
};

TEST_F(EcsTest, ASystemsOwnChangesTriggerItInTheNextFrame)
{
    core.Create<Number>(1).Replace<Number>(2);
    EXPECT_EQ(Frame(), Said{"2"});
    EXPECT_EQ(Frame(), Said{"1"});
    EXPECT_EQ(Frame(), Said{"0"});
    EXPECT_EQ(Frame(), Said{});
}

TEST_F(EcsTest, UnfilteredSystemsSeeDestroyedEntities)
{
    core.Create<Number>().Destroy();
    EXPECT_EQ(Frame(), Said{"gone 1"});
}

TEST_F(EcsTest, AHandleOfADestroyedEntityFindsAndChangesNothing)
{
    const auto old = core.Create<Number>(5);
    old.Destroy();
    const auto next = core.Create();
    old.Replace<Number>(7).Set<Marked>();
    EXPECT_FALSE(old.Has<Number>());
    EXPECT_FALSE(next.Has<Number>() || next.Is<Marked>());
}

TEST_F(EcsTest, ListenersSeeTheStateAtTheEndOfTheFrame)
{
    const auto added = core.Listen<Added<Marked>>([] { said.push_back("added"); });
    const auto removed = core.Listen<Removed<Marked>>([] { said.push_back("removed"); });
    core.Set<Marked>();
    core.Set<Marked>();
    EXPECT_EQ(Frame(), (Said{"mark", "added"}));
    core.Set<Marked>(false);
    EXPECT_EQ(Frame(), (Said{"mark", "removed"}));
    core.Set<Marked>();
    core.Set<Marked>(false);
    EXPECT_EQ(Frame(), (Said{"mark", "removed"}));
}

TEST_F(EcsTest, AListenerOfOneEntityIgnoresOthers)
{
    const auto one = core.Create();
    auto listener = core.Listen<Added<Blink>>(one, [] { said.push_back("blink"); });
    core.Create<Blink>();
    EXPECT_EQ(Frame(), Said{});
    one.Set<Blink>();
    EXPECT_EQ(Frame(), Said{"blink"});
    listener.reset();
    one.Set<Blink>();
    EXPECT_EQ(Frame(), Said{});
}

TEST_F(EcsTest, OneFrameComponentsEndWithTheirFrame)
{
    const auto request = core.Create<Request>();
    const auto blinking = core.Create<Blink>();
    Frame();
    EXPECT_FALSE(request.IsAlive());
    EXPECT_TRUE(blinking.IsAlive() && !blinking.Is<Blink>());
}

TEST_F(EcsTest, AnEventCreatedByAListenerIsDeliveredOnce)
{
    const auto maker = core.Listen<Added<Number>>([] { core.Create<EarlyNews>(); });
    const auto listener = core.Listen<Added<EarlyNews>>([] { said.push_back("news"); });
    core.Create<Number>();
    EXPECT_EQ(Frame(), (Said{"0", "news"}));
    EXPECT_EQ(Frame(), Said{});
}

TEST_F(EcsTest, AnEventThatRecreatesItselfDoesNotBlockTheFrame)
{
    const auto echo = core.Listen<Added<EarlyNews>>([] { core.Create<EarlyNews>(); });
    core.Create<EarlyNews>();
    Frame();
    EXPECT_EQ(core.Count<EarlyNews>(), 1);
}

TEST_F(EcsTest, GroupsKeepTheOrderOfCreation)
{
    const auto first = core.Create();
    const auto second = core.Create<Number>(2);
    first.Add<Number>(1);
    EXPECT_EQ((core.All<Number>()), (std::vector{first, second}));
}

} // namespace

/// The order decides whether a feature sees another feature's changes in the same frame or in the next one.
TEST(AllFeatureTest, FeaturesRunInTheirOrder)
{
    const std::vector<std::string> expected = {
        "DestroyFeature",
        "TransferToMirrorFeature",
        "OnlineBakhiehFeature",
        "TimerFeature",
        "LifeCycleFeature",
        "BazarFeature",
        "PlayfabGroupsFeature",
        "NakamaFeature",
        "BackendFeature",
        "FirstTimesFeature",
        "CosmeticCardsFeature",
        "BundlesFeature",
        "LeaveGamePenaltyFeature",
        "NameFeature",
        "PatchNotesAndForceUpdateFeature",
        "ModeratorFeature",
        "GameVariantFeature",
        "GiftsFeature",
        "BadgesFeature",
        "GameModesFeature",
        "TournamentFeature",
        "TurnTimerFeature",
        "StartGameFeature",
        "SelfFeature",
        "PlayersFeature",
        "RoundAndHandFeature",
        "CardsFeature",
        "TurnFeature",
        "PossibleToDropFeature",
        "DroppingFeature",
        "PossibleToPickFeature",
        "CollectFeature",
        "SoorsFeature",
        "IngameScoringFeature",
        "RoundAndGameFinishFeature",
        "NextMatchCountDownFeature",
        "BoosterFeature",
        "RidadBotActionFeature",
        "CassinoBotActionFeature",
        "BotArtificialIntelligenceFeature",
        "OpponentMetaDataFeature",
        "CreditFeature",
        "GemFeature",
        "ExperienceFeature",
        "MMRFeature",
        "BattlePass_V2Feature",
        "WeeklyMMR_V2Feature",
        "LeaveGameFeature",
        "RateUsFeature",
        "AutoCollectFeature",
        "ShopFeature",
        "DailyChallengesFeature",
        "VideoOfferingFeature",
        "PanelsPasswordFeature",
        "BounsFeature",
        "WeeklyOfferFeature",
        "SendProfileToFireBaseFeature",
        "LanguageFeature",
        "ChatRoomFeature",
        "ChatRoomMiniGamesFeature",
        "CardChancesFeature",
        "ChatroomLevelFeature",
        "DailyReward_ConsecutiveFeature",
        "BoostedDailyRewardFeature",
        "PlusMembershipFeature",
        "FestivalsFeature",
        "LootboxFeature",
        "CatalogueFeature",
        "StickerFeature",
        "ProfileFeature",
        "PlayfabFriendsFeature",
        "PresenceFeature",
        "NakamaFriends",
        "PlayfabFeature",
        "AccountFeature",
        "PlayfabLeaderboardFeature",
        "PlayfabTimeFeature",
        "OnlineFeatures",
        "MirrorOnlineFeature",
        "StatisticFeature",
        "GivingGiftsToNewPlayerForInvitingToChatroomFeature",
        "MetaGameStatesFeature",
        "CreateResetGameWithResetOnNextFrameSystem",
        "ResetTableFeature",
        "SettingsFeature",
        "SoundFeature",
        "VelloranGamesNewSelfPromotionFeature",
        "AdFeature",
        "AchievementFeature",
        "TipsFeature",
        "AnalyticsFeature",
        "GlobalPopUpsFeature",
        "CoreEventSystems",
        "GameEventSystems",
        "GameCleanupSystems",
        "CoreCleanupSystems",
    };
    const auto features = AllFeature().Children();
    for (const auto& feature : features)
        EXPECT_EQ(std::ranges::count(expected, feature), 1) << feature << " has no line in the list above, which keeps the order";
    if (HasFailure())
        return;
    const auto [missing, present] = std::ranges::mismatch(expected, features);
    EXPECT_TRUE(missing == expected.end()) << *missing << " doesn't run in its place";
}
