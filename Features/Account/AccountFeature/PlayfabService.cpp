/*
 * Writes received statistics to the components and preferences on this device.
 * `ApplyStatisticsFromPlayfab` goes through the `corrections` table, which links each name to the
 * function that applies it, and passes `isForced` on. These functions differ in whether they may
 * lower a value and whether they heed `isForced`. The level and its points form one value
 * together, so `ApplyExperience` handles them separately at the end. `IsNewSerial` is independent
 * of this and only reads a preference.
 */
#include "Features/Account/AccountFeature/PlayfabService.h"

#include "Engine/Preferences.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

namespace PlayfabService {

namespace {

// Takes the received value in both modes, even if it is lower. The unnamed parameter is there to
// fit `Correction::Apply`.
template <class Component>
void Set(int value, bool)
{
    core.Replace<Component>(value);
}

// With a current value of 500, a received 300 is ignored if unforced and applied if forced. An
// equal value never replaces the component.
template <class Component>
void Raise(int value, bool isForced)
{
    const auto current = ValueOf<Component>();
    if (value > current || (isForced && value < current))
        core.Replace<Component>(value);
}

template <class Counter>
void RaiseMatchCounter(int value, bool isForced)
{
    // Makes sure that something holds `Statistic` before `Holder` looks for it, since the counters
    // are stored on that holder.
    core.Set<Statistic>();
    const auto matchCounters = core.Holder<Statistic>();
    if (isForced || value > ValueOf<Counter>(matchCounters))
        matchCounters.Replace<Counter>(value);
}

// Only ever raises the preference, even if forced.
template <const auto& key>
void RaiseStored(int value, bool)
{
    if (value > Preferences::Int(key))
        Preferences::Set(key, value);
}

/// Raises the total of collected coins to `value`, and makes the coin achievements recheck the total.
void RaiseCollectedCredit(int value, bool isForced)
{
    // The total must be stored before the request below is created, so that the recheck uses the
    // new total.
    RaiseStored<PrefsKeys::CollectedCreditKey>(value, isForced);
    constexpr int noGain = 0;
    core.Create<IncreaseCreditAch>(noGain);
}

void SetWeeklyRating(int value, bool isForced)
{
    // An unforced negative rating becomes 0, while a forced one is kept: -20 is stored as 0 or
    // -20.
    core.Replace<WeeklyMMR>(isForced ? value : std::max(0, value));
}

void RaiseGems(int value, bool isForced)
{
    DebugService::Log("Backend_Gem : " + QString::number(value));
    Raise<Gem>(value, isForced);
}

void SetSwitchFromBazar(int value, bool)
{
    // A 0 removes the preference instead of storing 0, so that `Preferences::Has` is false
    // afterwards.
    if (value != 0)
        Preferences::Set(PrefsKeys::SwitchFromBazarKey, value);
    else
        Preferences::Delete(PrefsKeys::SwitchFromBazarKey);
}

struct Correction {
    const char* Name;
    void (*Apply)(int value, bool isForced);
    // If true, a forced update leaves the value on this device untouched.
    bool IsSkippedWhenForced = false;
};

// The names must match those in the received data exactly. "XP" and "CurrentLevel" are absent
// because `ApplyExperience` needs both at once.
constexpr Correction corrections[] = {
    {"SwitchFromBazar", SetSwitchFromBazar},
    {"MMRS5", Set<MMRS5>},
    {"MMRS4", Set<MMRS4>},
    {"MMRS3", Set<MMRS3>},
    {"NewMMR", Set<NewMMR>},
    {"MMR", Set<OldMMR>},
    {"WeeklyMMR_V3", SetWeeklyRating},
    {"Credit", Raise<Credit>},
    {"Gem", RaiseGems},
    {"ChatroomLevel", Set<ChatroomLevel>},
    {"ChatroomXp", Set<ChatroomXp>},
    {"Offline_GamePlayed", RaiseMatchCounter<OfflineGamePlayed>},
    {"Offline_GameWon", RaiseMatchCounter<OfflineGameWon>},
    {"Online_GamePlayed", RaiseMatchCounter<OnlineGamePlayed>},
    {"Online_GameWon", RaiseMatchCounter<OnlineGameWon>},
    {.Name = "ShopPurchase", .Apply = Raise<TotalShopPurchasesInIRT>, .IsSkippedWhenForced = true},
    {.Name = "TournamentInvest", .Apply = RaiseStored<PrefsKeys::CreditInvestedInTournamentKey>, .IsSkippedWhenForced = true},
    {.Name = "TournamentWithdraw", .Apply = RaiseStored<PrefsKeys::CreditWithdrawFromTournamentKey>, .IsSkippedWhenForced = true},
    {"CollectedCredit", RaiseCollectedCredit},
    {"CreditFromVideo", RaiseStored<PrefsKeys::CreditFromVideoOfferingKey>},
    {"ProblemSolver", Set<ProblemSolver>},
    {"TotalChatRoomMiniGameWon", Set<TotalChatRoomMiniGameWon>},
};

/// Computes `Xp` from the received level and the points in that level. Keeps the current level if the received one is 0 or missing.
void ApplyExperience(const QHash<QString, int>& values)
{
    // A missing name reads as 0 here, so `contains` is needed below to tell missing points from 0
    // points.
    const auto receivedLevel = values.value("CurrentLevel");
    const auto receivedPoints = values.value("XP");
    const auto isNothingReceived = receivedLevel == 0 && receivedPoints == 0;
    if (isNothingReceived)
        return;
    // The 64-bit type keeps the multiplication below from overflowing before the result is limited
    // to the range of `int`.
    const qint64 level = receivedLevel != 0 ? receivedLevel : ValueOf<Level>(core.Holder<Xp>());
    // Points of 0 that were really received are used, while missing points keep the current ones.
    // If `LevelCap` were 1000, level 5 with 300 points would give 5300.
    const auto pointsInLevel = values.contains("XP") ? receivedPoints : ValueOf<XpBar>();
    const auto totalPoints = level * ExperienceService::LevelCap + pointsInLevel;
    const auto xp = static_cast<int>(std::clamp<qint64>(totalPoints, 0, INT_MAX));
    // Remove `PreviousLevel`, so that the player gets no loot boxes for reaching the new level. They normally received these boxes in an
    // earlier installation.
    if (xp != ValueOf<Xp>())
        core.Replace<Xp>(xp).Remove<PreviousLevel>();
}

} // namespace

void ApplyStatisticsFromPlayfab(bool isForced, const QHash<QString, int>& valueList)
{
    // The names follow the order of the fields in `Correction`. Statistics that weren't received
    // keep their current values.
    for (const auto& [name, apply, isSkippedWhenForced] : corrections)
        if (valueList.contains(name) && !(isForced && isSkippedWhenForced))
            apply(valueList[name], isForced);
    ApplyExperience(valueList);
}

bool IsNewSerial(const QString& preference, int serial)
{
    // A missing preference counts as new, even for serial 0. So does a lower serial, because only
    // equality is checked.
    return !Preferences::Has(preference) || Preferences::Int(preference) != serial;
}

} // namespace PlayfabService
