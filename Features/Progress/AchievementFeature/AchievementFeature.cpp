#include "Features/Progress/AchievementFeature/AchievementFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Progress/AchievementFeature/AchievementRewards.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"

static const AllFeature::Registration<AchievementFeature> registration;

static void LimitWaitForUserDataSystem()
{
    GameController::DoActionWithDelay(10, [] { core.Set<UserDataOverdue>(); });
}

/// Returns whether new grants must wait for the user data. After a reinstallation, only the user data shows which achievements the player
/// already has. Without it, an achievement could be rewarded twice.
static bool MustWaitForUserData()
{
    const auto backend = core.Holder<Backend>();
    return backend.Has<BackendAuthenticate>() && !backend.Has<UserData>() && !core.Is<UserDataOverdue>();
}

/// Returns whether the achievement is already being granted in this frame. `AchievementService::IsGranted` only returns true once the
/// grant is stored.
static bool IsBeingGranted(int index)
{
    return std::ranges::any_of(core.All<GrantAchievment>(), [=](CoreEntity grant) { return grant.Get<GrantAchievment>().index == index; });
}

static void GrantAchievementWithAchievementRequestSystem()
{
    if (MustWaitForUserData())
        return;
    for (const auto request : core.All<RequestAchievment>()) {
        const auto index = request.Get<RequestAchievment>().index;
        if (!AchievementService::IsGranted(index) && !IsBeingGranted(index))
            core.Create<GrantAchievment>(index);
        request.Destroy();
    }
}

/// Updates the two achievements for earning other achievements.
static void RecountGrantedAchievementsSystem()
{
    constexpr int trophyShelf = 71, hallOfFame = 72;
    for (const auto index : {trophyShelf, hallOfFame})
        AchievementService::ReportProgress(index, AchievementService::CountGranted());
}

static void SaveGrantedAchSystem(CoreEntity grant)
{
    Preferences::Set(PrefsKeys::GetGrantedAchKey(grant.Get<GrantAchievment>().index), VlDateTime::Now().ToNewString());
}

/// Gives the player the achievement's reward. If the achievement was restored from the user data, coins and gems aren't paid, because the
/// restored balance already includes them. Badges aren't given here: `BadgesFeature` gives a badge when the player has sent enough gifts.
static void GiveAchievementRewardWithGrantedSystem(CoreEntity grant)
{
    const auto* achievement = AchievementService::Find(grant.Get<GrantAchievment>().index);
    if (!achievement)
        return;
    const auto wasPaidOnAnotherInstallation = grant.Is<NoReward>();
    if (const auto itemKind = AchievementRewards::ItemKindOf(achievement->RewardType))
        Catalogue::Grant(*itemKind, achievement->RewardIndex);
    else if (!wasPaidOnAnotherInstallation)
        AchievementRewards::PayCoinsOrGems(*achievement);
}

/// Reports a gain of 0 coins at startup, which makes the coin achievements check the stored total.
static void InitializeIncreaseCreditAchSystem()
{
    core.Create<IncreaseCreditAch>(0);
}

static int DaysInARow(int daysSinceLastArrival)
{
    const auto daysBefore = Preferences::Int(PrefsKeys::NumberOfConsecutiveArrivalDaysKey, 1);
    const auto isRowUnbroken = daysSinceLastArrival == 0 || daysSinceLastArrival == 1;
    return isRowUnbroken ? daysBefore + daysSinceLastArrival : 1;
}

static void CountArrivalDay()
{
    const auto now = VlDateTime::Now();
    const auto thisArrival = now.ToNewString();
    const auto lastArrival = Preferences::Text(PrefsKeys::LastLoginTimeKey, thisArrival);
    const auto daysSinceLastArrival = now.DaysBetween(PlayfabTimeService::Parse(lastArrival));
    const auto isTodayAlreadyCounted = daysSinceLastArrival == 0 && core.Has<NumberOfConsecutiveArrivalDays>();
    if (isTodayAlreadyCounted)
        return;
    const auto daysInARow = DaysInARow(daysSinceLastArrival);
    core.Replace<NumberOfConsecutiveArrivalDays>(daysInARow);
    Preferences::Set(PrefsKeys::LastLoginTimeKey, thisArrival);
    Preferences::Set(PrefsKeys::NumberOfConsecutiveArrivalDaysKey, daysInARow);
}

/// Counts today's login after the user data has been read. After a reinstallation, only the user data shows the earlier login days.
static void NumberOfConsecutiveArrivalDaysSystem()
{
    GameController::DoActionWithDelay(BackendUserDataService::IsUserDataRead, [] { PlayfabTimeService::WhenClockIsSet(CountArrivalDay); });
}

/// Counts another login day if the date has changed while the application was running. Waits until the player is on the main menu.
static void CountArrivalOnNewDaySystem()
{
    const auto isTodayCounted = Preferences::Text(PrefsKeys::LastLoginTimeKey).startsWith(VlDateTime::Now().DateOnly());
    if (core.Has<NumberOfConsecutiveArrivalDays>() && core.Is<OnMainMenu>() && !isTodayCounted)
        CountArrivalDay();
}

AchievementFeature::AchievementFeature() : Feature("AchievementFeature")
{
    React<Added<BackendAuthenticate>, LimitWaitForUserDataSystem>();
    React<Added<RequestAchievment, UserData, UserDataOverdue>, GrantAchievementWithAchievementRequestSystem>();
    AtStart<RecountGrantedAchievementsSystem>();
    React<Added<GrantAchievment>, SaveGrantedAchSystem>();
    React<Added<GrantAchievment>, GiveAchievementRewardWithGrantedSystem>();
    React<Added<GrantAchievment>, RecountGrantedAchievementsSystem>();
    AtStart<InitializeIncreaseCreditAchSystem>();
    React<Added<PlayfabAuthenticate, NakamaAuthenticate>, NumberOfConsecutiveArrivalDaysSystem>();
    React<Added<PlayfabTime>, CountArrivalOnNewDaySystem>();
    Add(AchievementConditionsFeature());
}
