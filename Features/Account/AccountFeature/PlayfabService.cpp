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

template <class Component>
void Set(int value, bool)
{
    core.Replace<Component>(value);
}

template <class Component>
void Raise(int value, bool isForced)
{
    if (const auto current = ValueOf<Component>(); value > current || (isForced && value < current))
        core.Replace<Component>(value);
}

template <class Counter>
void RaiseResult(int value, bool isForced)
{
    core.Set<Statistic>();
    const auto results = core.Holder<Statistic>();
    if (isForced || value > ValueOf<Counter>(results))
        results.Replace<Counter>(value);
}

void RaisePreference(const char* key, int value)
{
    if (value > Preferences::Int(key))
        Preferences::Set(key, value);
}

/// The gain of nothing lets the achievements for collected coins look at the total.
void RaiseCollectedCredit(int value, bool)
{
    RaisePreference(PrefsKeys::CollectedCreditKey, value);
    core.Create<IncreaseCreditAch>(0);
}

void SetWeeklyRating(int value, bool isForced)
{
    core.Replace<WeeklyMMR>(isForced ? value : std::max(0, value));
}

void RaiseGems(int value, bool isForced)
{
    DebugService::Log("Backend_Gem : " + QString::number(value));
    Raise<Gem>(value, isForced);
}

void SetSwitchFromBazar(int value, bool)
{
    if (value != 0)
        Preferences::Set(PrefsKeys::SwitchFromBazarKey, value);
    else
        Preferences::Delete(PrefsKeys::SwitchFromBazarKey);
}

struct Correction {
    const char* Name;
    void (*Apply)(int value, bool isForced);
    bool IsSkippedWhenForced = false;
};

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
    {"Offline_GamePlayed", RaiseResult<OfflineGamePlayed>},
    {"Offline_GameWon", RaiseResult<OfflineGameWon>},
    {"Online_GamePlayed", RaiseResult<OnlineGamePlayed>},
    {"Online_GameWon", RaiseResult<OnlineGameWon>},
    {"ShopPurchase", Raise<TotalShopPurchasesInIRT>, true},
    {"TournamentInvest", [](int value, bool) { RaisePreference(PrefsKeys::CreditInvestedInTournamentKey, value); }, true},
    {"TournamentWithdraw", [](int value, bool) { RaisePreference(PrefsKeys::CreditWithdrawFromTournamentKey, value); }, true},
    {"CollectedCredit", RaiseCollectedCredit},
    {"CreditFromVideo", [](int value, bool) { RaisePreference(PrefsKeys::CreditFromVideoOfferingKey, value); }},
    {"ProblemSolver", Set<ProblemSolver>},
    {"TotalChatRoomMiniGameWon", Set<TotalChatRoomMiniGameWon>},
};

/// Makes `Xp` of the told level and the points in it, from which both follow later in the frame. Level 0 means that the device's
/// level stays.
void RebuildXp(const QHash<QString, int>& values)
{
    const auto level = values.value("CurrentLevel");
    const auto hasBoth = values.contains("CurrentLevel") && values.contains("XP");
    const auto bar = hasBoth || level == 0 ? values.value("XP") : ValueOf<XpBar>();
    if (level == 0 && bar == 0)
        return;
    const qint64 levels = level != 0 ? level : ValueOf<Level>(core.Holder<Xp>());
    const auto points = static_cast<int>(std::clamp<qint64>(bar + levels * ExperienceService::LevelCap, 0, INT_MAX));
    if (points != ValueOf<Xp>())
        core.Replace<Xp>(points).Remove<PreviousLevel>();
}

} // namespace

void ApplyStatisticsFromPlayfab(bool isForced, const QHash<QString, int>& valueList)
{
    for (const auto& [name, apply, isSkippedWhenForced] : corrections)
        if (valueList.contains(name) && !(isForced && isSkippedWhenForced))
            apply(valueList[name], isForced);
    RebuildXp(valueList);
}

bool IsNewSerial(const QString& preference, int serial)
{
    return !Preferences::Has(preference) || Preferences::Int(preference) != serial;
}

bool TakeSerial(const QString& preference, int serial)
{
    const auto isNew = IsNewSerial(preference, serial);
    Preferences::Set(preference, serial);
    return isNew;
}

} // namespace PlayfabService
