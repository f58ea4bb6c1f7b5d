/*
 * Collects the registered features in a map keyed by name and assembles them into one tree with a
 * fixed order. Registration objects fill the map through Register, so they must be constructed
 * before AllFeature is. Its base constructor walks order, calls the stored factory for each name
 * it finds and adds the result; the OnlineFeatures entry does the same with onlineOrder. A listed
 * name without a registration and a registered name without a list entry are both reported through
 * Ecs::OnFault.
 */
#include "Features/AllFeature.h"

#include <map>

// The names are looked up as map keys, so they must match Ecs::NameOf of the registered type
// exactly. The event and cleanup entries stay last: listeners would hear the changes of a feature
// placed below them a frame late.
static const std::vector<std::string_view> order = {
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

// These run together at the place of "OnlineFeatures" in the list above, after PlayfabTimeFeature
// and before MirrorOnlineFeature.
static const std::vector<std::string_view> onlineOrder = {
    "OnlinePvpStatFeature",
    "PhotonCallBacksFeature",
    "PhotonAuthenticateFeature",
    "PhotonMatchMakingFeature",
    "PhotonChatFeature",
    "FriendsChatMiniFeature",
    "IngameChatFeature",
    "PhotonSendAndReceiveFeature",
    "DisconnectFeature",
    "ForceDcFeature",
    "OnlineBotFeature",
    "ChatroomLicenseFeature",
};

namespace {

// The map is a local static, created on the first call, because registration objects in other
// source files may run before this file's globals are initialised. The keys are views, so the text
// of a name must outlive the map.
std::map<std::string_view, Feature (*)()>& RegisteredFeatures()
{
    static std::map<std::string_view, Feature (*)()> features;
    return features;
}

struct OnlineFeatures : FeatureList {
    OnlineFeatures() : FeatureList("OnlineFeatures", onlineOrder) { }
};

/// A placeholder. The back end can request a report of the player's profile (`SendProfileToFireBase`), but there is no service to send it
/// to.
struct SendProfileToFireBaseFeature : Feature {
    SendProfileToFireBaseFeature() : Feature("SendProfileToFireBaseFeature") { }
};

struct CoreEventSystems : Feature {
    CoreEventSystems() : Feature("CoreEventSystems") { AddEventSystems<CoreTag>(); }
};

struct GameEventSystems : Feature {
    GameEventSystems() : Feature("GameEventSystems") { AddEventSystems<GameTag>(); }
};

struct GameCleanupSystems : Feature {
    GameCleanupSystems() : Feature("GameCleanupSystems") { AddCleanupSystems<GameTag>(); }
};

struct CoreCleanupSystems : Feature {
    CoreCleanupSystems() : Feature("CoreCleanupSystems") { AddCleanupSystems<CoreTag>(); }
};

// These objects exist for their constructors, which register the structs above. Their sequence
// here has no effect on the run order.
const AllFeature::Registration<OnlineFeatures> online;
const AllFeature::Registration<SendProfileToFireBaseFeature> profileReport;
const AllFeature::Registration<CoreEventSystems> coreEvents;
const AllFeature::Registration<GameEventSystems> gameEvents;
const AllFeature::Registration<GameCleanupSystems> gameCleanup;
const AllFeature::Registration<CoreCleanupSystems> coreCleanup;

} // namespace

FeatureList::FeatureList(const char* name, const std::vector<std::string_view>& children) : Feature(name)
{
    const auto& features = RegisteredFeatures();
    for (const auto child : children) {
        const auto feature = features.find(child);
        // The factory returns a Feature by value, so only the base part of the member is kept. A
        // derived struct must therefore do its setup in its constructor, not in fields of its own.
        if (feature != features.end())
            Add(feature->second());
        else
            Ecs::OnFault(std::string(child) + " has not taken its place");
    }
}

AllFeature::AllFeature() : FeatureList("AllFeature", order)
{
    for (const auto& [name, create] : RegisteredFeatures()) {
        // Both lists are searched, because the names in onlineOrder do not appear in order.
        const auto isListed = std::ranges::count(order, name) > 0 || std::ranges::count(onlineOrder, name) > 0;
        if (!isListed)
            Ecs::OnFault(std::string(name) + " has no line in AllFeature.cpp, so it never runs");
    }
}

void AllFeature::Register(std::string_view name, Feature (*create)())
{
    // A second registration under the same name replaces the first.
    RegisteredFeatures()[name] = create;
}
