#include "Features/Progress/DailyChallengesFeature/DailyChallengesFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"

static const AllFeature::Place<DailyChallengesFeature> place;

static bool IsMember()
{
    return core.Has<PlusMembershipExpirationTime>();
}

static int DayOfMonth()
{
    return VlDateTime::Now().Day;
}

static DailyChallengeMode CurrentChallenge()
{
    return core.Get<CurrentDailyChallengeMode>().CurrentMode;
}

static QString CurrentName()
{
    return DailyChallengeModeNames[static_cast<std::size_t>(CurrentChallenge())];
}

/// There from the completion of the current challenge until the next one takes its place.
static QString CompletedKey()
{
    return "Daily Challenge: " + CurrentName();
}

/// The date of the stored count. The count's own key has only the day of the year.
static constexpr auto countDateKey = "DailyChallengeDate";

static QString Today()
{
    return VlDateTime::Now().ToNewString().section(' ', 0, 0);
}

static QString CountKeyOf(int dayOfYear)
{
    return "DailyChallengeStep" + QString::number(dayOfYear);
}

static bool Completes(DailyChallengeMode mode)
{
    const auto mayGoOn = !core.Is<DailyChallengeAlreadyDone>() || (IsMember() && !core.Is<DailyChallengeAlreadyDoneForPlusMembers>());
    return mayGoOn && DailyChallenges::IsAllowanceLeft() && core.Has<CurrentDailyChallengeMode>() && mode == CurrentChallenge();
}

static void OperateTheDailyChallengeRequestSystem(CoreEntity request)
{
    if (Completes(request.Get<RequestChallenge>().Mode)) {
        core.Create<ChallengeComplete>();
        Preferences::Set(PrefsKeys::GetCurrentDailyChallengeCompleteStateKey, DayOfMonth());
        Preferences::Set(CompletedKey(), 1);
    }
    request.Destroy();
}

static void EndTheDayIfAllAreDone()
{
    if (DailyChallenges::IsAllowanceLeft())
        return;
    core.Set<GotNewDailyChallenge>(false);
    if (IsMember())
        core.Set<DailyChallengeAlreadyDoneForPlusMembers>();
    else
        core.Set<DailyChallengeAlreadyDone>();
}

static void GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem(CoreEntity)
{
    if (!core.Has<CurrentDailyChallengeMode>())
        return;
    LootBoxService::AddBoxes(1);
    core.Create<IncreaseGem>(DailyChallenges::RewardGems);
    GameController::DoActionWithDelay(0.1f, EndTheDayIfAllAreDone);
}

static void CreateNextDailyChallengeForPlusUsersSystem()
{
    DailyChallenges::DrawNew();
    core.Set<DailyChallengeAlreadyDone>(false);
}

static void ReplaceCompletedChallenge()
{
    if (Preferences::Int(CompletedKey()) != 1)
        return;
    Preferences::Delete(CompletedKey());
    DailyChallenges::DrawNew(CurrentChallenge());
    core.Set<DailyChallengeAlreadyDone>(false);
}

static void CreateNextDailyChallengeWithDailyChallengeStepForPlusUsersSystem()
{
    if (DailyChallenges::IsAllowanceLeft())
        GameController::DoActionWithDelay([] { return core.Has<CurrentDailyChallengeMode>(); }, ReplaceCompletedChallenge);
}

static void IncreaseDailyChallengeStepWithCompleteSystem()
{
    if (const auto* done = core.Find<CurrentDailyChallengeStep>())
        core.Replace<CurrentDailyChallengeStep>(done->Step + 1);
    core.Set<ShowDailyChallengeOnMenu>();
}

static void RestoreOrDrawTodaysChallenge()
{
    const auto stored = DailyChallenges::Stored();
    if (!stored || Preferences::Text(PrefsKeys::GetCurrentDailyChallengeKey).section('_', 1).toInt() != DayOfMonth())
        return DailyChallenges::DrawNew(stored);
    core.Replace<CurrentDailyChallengeMode>(*stored);
    if (Preferences::Int(PrefsKeys::GetCurrentDailyChallengeCompleteStateKey) == DayOfMonth())
        core.Set<DailyChallengeAlreadyDone>();
    else
        core.Set<GotNewDailyChallenge>();
}

/// At the login the clock is still the device's, and that may show another day.
static void LoadCurrentDailyChallengeSystem()
{
    GameController::DoActionWithDelay([] { return core.Has<PlayfabTime>(); }, RestoreOrDrawTodaysChallenge);
}

static void LoadTodaysCountOnce()
{
    if (core.Has<CurrentDailyChallengeStep>())
        return;
    core.Replace<CurrentDailyChallengeCap>(IsMember() ? 3 : 1);
    if (Preferences::Text(countDateKey) != Today())
        for (int day = 1; day <= 365; ++day)
            Preferences::Delete(CountKeyOf(day));
    core.Replace<CurrentDailyChallengeStep>(Preferences::Int(CountKeyOf(VlDateTime::Now().DayOfYear())));
}

static void LoadDailyChallengeStepSystem()
{
    if (!core.Has<CurrentDailyChallengeStep>())
        GameController::DoActionWithDelay(0.2f, LoadTodaysCountOnce);
}

static void SaveCurrentDailyChallengeSystem()
{
    Preferences::Set(PrefsKeys::GetCurrentDailyChallengeKey, CurrentName() + '_' + QString::number(DayOfMonth()));
}

static void SaveDailyChallengeStepSystem()
{
    Preferences::Set(countDateKey, Today());
    Preferences::Set(CountKeyOf(VlDateTime::Now().DayOfYear()), core.Get<CurrentDailyChallengeStep>().Step);
}

DailyChallengesFeature::DailyChallengesFeature() : Feature("DailyChallengesFeature")
{
    React<Added<RequestChallenge>, OperateTheDailyChallengeRequestSystem>();
    React<Added<ChallengeComplete>, GiveRewardOfTheDailyChallengeWithChallengeCompleteSystem>();
    React<Added<OnNewDailyChallengeRequestedForPlusUsers>, CreateNextDailyChallengeForPlusUsersSystem>();
    React<Added<CurrentDailyChallengeStep>, CreateNextDailyChallengeWithDailyChallengeStepForPlusUsersSystem>();
    React<Added<ChallengeComplete>, IncreaseDailyChallengeStepWithCompleteSystem>();
    React<Added<PlayfabAuthenticate>, LoadCurrentDailyChallengeSystem>();
    React<Added<PlayfabTime>, LoadDailyChallengeStepSystem>();
    React<Added<CurrentDailyChallengeMode>, SaveCurrentDailyChallengeSystem>();
    React<Added<CurrentDailyChallengeStep>, SaveDailyChallengeStepSystem>();
}
