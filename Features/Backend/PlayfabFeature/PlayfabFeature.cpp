#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static const AllFeature::Place<PlayfabFeature> place;

static void CreatePlayfabEntitySystem()
{
    core.Set<Playfab>();
}

static bool IsAuthenticated(CoreEntity)
{
    return !core.Is<LoadingFrame>() && BackendService::IsLoggedIn();
}

static bool IsUserDataWaiting(CoreEntity)
{
    return core.Is<RecievePlayfabUserData>() && BackendService::IsLoggedIn();
}

PlayfabFeature::PlayfabFeature() : Feature("PlayfabFeature")
{
    using StatisticsChanged = Added<PlayfabAuthenticate, BackendAuthenticate, OfflineGamePlayed, OnlineGamePlayed, OnlineGameWon,
        OfflineGameWon, Credit, XpBar, Gem>;
    using PlayerDataChanged = Added<Unlocked, GrantAchievment, NumberOfOwnedLootBoxes, MyEmail, MyName>;

    React<Added<UnlockAvatar, UnlockBorders, UnlockCardBack, UnlockEmoji, UnlockTitle>, SendCollectionToPlayfabSystem>(Unfiltered{});
    AtStart<CreatePlayfabEntitySystem>();
    Add(PlayfabAuthenticateFeature());
    Add(PlayfabStatisticsFeature());
    Add(UserDataFeature());
    Add(PlayfabEconomyFeature());
    Add(CloudScriptFeature());
    React<StatisticsChanged, CreateSendStatisticsToPlayfabSystem>(IsAuthenticated);
    React<Added<UserData>, CreateRecieveUserDataWithUserDataSystem>(Holding<UserData, Backend>);
    React<PlayerDataChanged, CreateSendPlayerDataWithUnlockSystem>(IsAuthenticated);
    React<Added<SendPlayfabStatistics, StatisticsTaken>, SendStatisticsToPlayfabSystem>();
    React<Added<SendPlayfabUserData, UserDataTaken>, SendPlayerDataToPlayfabSystem>();
    React<Added<RecievePlayfabUserData, BackendAuthenticate>, RecieveUserDataFromPlayfabSystem>(IsUserDataWaiting);
    React<Added<MyName, PlayfabNameLoaded>, SendPlayerNameToPlayfabSystem>();
    React<Added<PlayfabAuthenticate, MyEmail>, SendPlayerEmailToPlayfabSystem>();
    React<Added<TitleData>, RecieveTitleDataFromPlayfabSystem>(Holding<TitleData, Backend>);
    React<Added<PlayfabId>, LoadMyNameWithPlayfabAuthenticateSystem>();
    React<Added<MyNumberOfGiftsToOtherPlayers>, SaveGiftsGivenSystem>();
    React<Added<GrantedRecieved>, GiveLootWithGrantedRecievedSystem>();
    React<Added<PlayfabTime>, CreateForceMuteWhenPlayfabTime>();
}
