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

/// Whether grants have to wait for the user data: on a new device only they tell what was paid before.
static bool MustWaitForUserData()
{
    const auto backend = core.Holder<Backend>();
    return backend.Has<BackendAuthenticate>() && !backend.Has<UserData>() && !core.Is<UserDataOverdue>();
}

/// A grant of this frame isn't stored yet.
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

/// Reports the two achievements that count the others.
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

/// Gives the reward: an item, coins or gems. There is nothing to give for a badge, which follows from the gifts themselves.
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

/// Reports a gain of nothing, so that the achievements for collected coins look at the total once after the start.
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

/// Counts the arrival once the user data are read: on a new device only they tell of the days before.
static void NumberOfConsecutiveArrivalDaysSystem()
{
    GameController::DoActionWithDelay(BackendUserDataService::IsUserDataRead, [] { PlayfabTimeService::WhenClockIsSet(CountArrivalDay); });
}

/// If the game is left open, the player arrives again when he is on the menu on another day.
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
