#include "Features/Account/AccountFeature/AccountFeature.h"

#include "Features/Account/AccountFeature/Components.h"
#include "Features/Account/AccountFeature/MergeRules.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void ApplyStatistics(bool isForced)
{
    auto statistics = MergeRules::FromMergeable(SyncState::LocalValues(SyncState::Kind::Statistics));
    statistics.remove("ShopPurchase");
    // `SyncState` has already merged this device's balances with the back end's. Apply the result with `Forced`, because it can be lower
    // than the current balance.
    PlayfabService::ApplyStatisticsFromPlayfab(PlayfabService::Forced, {{"Credit", statistics["Credit"]}, {"Gem", statistics["Gem"]}});
    PlayfabService::ApplyStatisticsFromPlayfab(isForced, statistics);
}

/// Raises the player's purchase total to the one in the merged statistics. Does nothing until both back ends have reported their user
/// data, which also contain the total. If the total were raised earlier, the merge of the user data would count the increase as new
/// purchases.
static void ApplyPurchaseTotal()
{
    const auto hasUserDataOf = [](MyCurrentBackend backend) { return SyncState::HasReported(SyncState::Kind::UserData, backend); };
    if (!hasUserDataOf(MyCurrentBackend::Playfab) || !hasUserDataOf(MyCurrentBackend::Nakama))
        return;
    const auto total = SyncState::LocalValues(SyncState::Kind::Statistics)["ShopPurchase"].Int();
    PlayfabService::ApplyStatisticsFromPlayfab(PlayfabService::Unforced, {{"ShopPurchase", total}});
}

static const SyncHooks::Registration playerSyncHooks({
    .ProfileValues = PlayerProfile::ValuesToSync,
    .HasUnsettledChanges = PlayerProfile::HasUnsettledChanges,
    .ApplyUserData = ApplyPurchaseTotal,
    .ApplyStatistics = ApplyStatistics,
    .ApplyLooks = PlayerProfile::ApplyLooks,
    .RevokeDoubleRewards = PlayerProfile::RevokeDoubleRewards,
    .MergeValue = MergeRules::MergeValue,
    .ToMergeable = MergeRules::ToMergeable,
    .FromMergeable = MergeRules::FromMergeable,
});

static bool HasUnreadUserData(CoreEntity)
{
    return core.Is<RecievePlayfabUserData>() && BackendService::IsLoggedIn();
}

static void SendPlayerEmailToPlayfabSystem()
{
    const auto address = ValueOf<MyEmail>();
    if (core.Is<LoadingFrame>() || address.isEmpty() || !BackendService::IsPlayFabUp())
        return;
    const auto logSuccess = [](const auto&) { DebugService::Log("MailSentSuccessful"); };
    const auto logFailure = [](const PlayFabError& error) { DebugService::Log("MailSentFailed " + error.ErrorMessage); };
    PlayFabClientAPI::Client().AddOrUpdateContactEmail({address}, logSuccess, logFailure);
}

AccountFeature::AccountFeature() : Feature("AccountFeature")
{
    React<Added<UserData>, CreateRecieveUserDataWithUserDataSystem>(Holding<UserData, Backend>);
    React<Added<RecievePlayfabUserData, BackendAuthenticate>, RecieveUserDataFromPlayfabSystem>(HasUnreadUserData);
    React<Added<PlayfabAuthenticate, MyEmail>, SendPlayerEmailToPlayfabSystem>();
    React<Added<TitleData>, RecieveTitleDataFromPlayfabSystem>(Holding<TitleData, Backend>);
    React<Added<GrantedRecieved>, GiveLootWithGrantedRecievedSystem>();
    React<Added<PlayfabTime>, CreateForceMuteWhenPlayfabTime>();
}

static const AllFeature::Registration<AccountFeature> registration;
