#include "Features/AllFeature.h"

#include <map>

const std::vector<std::string_view> AllFeature::Order = {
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
    "CardChancesFeature",
    "ChatroomLevelFeature",
    "DailyReward_ConsecutiveFeature",
    "BoostedDailyRewardFeature",
    "PlusMembershipFeature",
    "LootboxFeature",
    "AvatarFeature",
    "BordersFeature",
    "TitleFeature",
    "StickerFeature",
    "CardBackFeature",
    "ProfileFeature",
    "PlayfabFriendsFeature",
    "NakamaFriends",
    "PlayfabFeature",
    "PlayfabLeaderboardFeature",
    "PlayfabTimeFeature",
    "PhotonSelfHostedServerMiniFeature",
    "OnlinePvpStatFeature",
    "PhotonCallBacksFeature",
    "PhotonAuthenticateFeature",
    "PhotonMatchMakingFeature",
    "PhotonChatFeature",
    "IngameChatFeature",
    "PhotonSendAndReceiveFeature",
    "DisconnectFeature",
    "ForceDcFeature",
    "OnlineBotFeature",
    "ChatroomLicenseFeature",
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
    "NewAnalyticsFeature",
    "GlobalPopUpsFeature",
    "CoreEventSystems",
    "GameEventSystems",
    "GameCleanupSystems",
    "CoreCleanupSystems",
};

namespace {

std::map<std::string_view, Feature (*)()>& Built()
{
    static std::map<std::string_view, Feature (*)()> built;
    return built;
}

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

const AllFeature::Place<CoreEventSystems> coreEvents;
const AllFeature::Place<GameEventSystems> gameEvents;
const AllFeature::Place<GameCleanupSystems> gameCleanup;
const AllFeature::Place<CoreCleanupSystems> coreCleanup;

} // namespace

AllFeature::AllFeature() : Feature("AllFeature")
{
    for (const auto name : Order)
        if (const auto feature = Built().find(name); feature != Built().end())
            Add(feature->second());
}

void AllFeature::Enter(std::string_view name, Feature (*make)())
{
    Built()[name] = make;
}
