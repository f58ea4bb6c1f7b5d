#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"

namespace BP2Store {

static constexpr auto questsKey = "BP2Data";
static constexpr auto claimsKey = "BP2Reward";
static constexpr auto boostKey = "BP2Boost";

using BackendUserDataService::Stored;
using LastStoredQuests = BP2DontSendToPlayfab;

static QString EventName()
{
    return BP2Service::NameOf(BP2Service::RunningEvent());
}

static QString DateKeyOf(const QString& key)
{
    return key + "Date";
}

static void WriteRecord(const QString& key, const QString& record)
{
    BackendUserDataService::UpdateUserData({{key, record}, {DateKeyOf(key), VlDateTime::Now().ToNewString()}});
    Preferences::Set(key, record);
}

static QString QuestsRecord()
{
    QStringList entries;
    for (const auto quest : core.All<BP2Quest, BP2QuestProgress>()) {
        const auto count = quest.Get<BP2QuestProgress>().value;
        const auto isCredited = quest.Is<BP2RewardClaimed>();
        entries << QString::number(count) + (isCredited ? "-1" : "-0");
    }
    const auto head = QString("%1-%2-%3-%4")
                          .arg(EventName())
                          .arg(core.Get<BP2Level>().value)
                          .arg(core.Get<BP2Progress>().value)
                          .arg(core.Get<BP2Day>().Today);
    return head + '%' + entries.join('|');
}

void SaveQuests()
{
    if (!IsRestored())
        return;
    const auto record = QuestsRecord();
    const auto isUnchanged = record == ValueOf<LastStoredQuests>();
    if (isUnchanged)
        return;
    core.Replace<LastStoredQuests>(record);
    WriteRecord(questsKey, record);
}

static QString ClaimsRecord()
{
    QStringList fields{EventName(), BP2Service::NameOf(BP2Service::PassHeld())};
    for (const auto track : {BP2UnlockType::Free, BP2UnlockType::Premium}) {
        QStringList flags;
        for (const auto reward : BP2Rewards::RewardsOn(track))
            flags << (reward.Is<BP2RewardClaimed>() ? "1" : "0");
        fields << flags.join('-');
    }
    return fields.join('|');
}

void SaveClaims()
{
    WriteRecord(claimsKey, ClaimsRecord());
}

void SaveBoost()
{
    Preferences::Set(boostKey, EventName() + '|' + QString::number(core.Get<BP2Boost>().Percent));
    Preferences::Set(DateKeyOf(boostKey), VlDateTime::Now().ToNewString());
}

bool IsOfThisSeason(const QString& dateOfRecord)
{
    if (dateOfRecord.isEmpty())
        return true;
    const auto dayNumber = [](const VlDateTime& date) { return date.Year * 365 + date.DayOfYear(); };
    const auto ageInDays = dayNumber(VlDateTime::Now()) - dayNumber(PlayfabTimeService::Parse(dateOfRecord));
    return ageInDays <= BP2Service::Today();
}

static void AddDateIfFromOldVersion(const QString& key)
{
    const auto lacksDate = Stored(DateKeyOf(key)).isEmpty() && !Stored(key).isEmpty();
    if (lacksDate)
        BackendUserDataService::UpdateUserData({{DateKeyOf(key), VlDateTime::Now().ToNewString()}});
}

/// Returns the stored record, or an empty string if it is from an earlier season.
static QString RecordOfThisSeason(const QString& key)
{
    return IsOfThisSeason(Stored(DateKeyOf(key))) ? Stored(key) : QString();
}

/// Replaces the count with the same value, which triggers the system that credits finished quests.
static void CreditIfFinished(CoreEntity quest)
{
    quest.Replace<BP2QuestProgress>(ValueOf<BP2QuestProgress>(quest));
}

/// Restores the counts of today's quests from the stored entries. A quest without a valid entry keeps its current count. The player then
/// gets the experience points for each finished quest that hasn't been credited yet.
static void RestoreQuestCounts(const QStringList& entries)
{
    for (const auto quest : core.All<BP2Quest>()) {
        Fields entry(entries.value(quest.Get<BP2Quest>().Id));
        const auto count = entry.Number(0);
        const auto isCredited = entry.Text(1) == "1";
        if (entry.AreValid())
            quest.Replace<BP2QuestProgress>(count).Set<BP2RewardClaimed>(isCredited);
        else
            CreditIfFinished(quest);
    }
}

static void ReplaceLocalQuestsBy(const QString& record)
{
    enum { Event, Level, Progress, Day };
    const auto headAndCounts = record.split('%');
    Fields head(headAndCounts.value(0));
    const auto level = head.Number(Level), progress = head.Number(Progress), day = head.Number(Day);
    const auto isOfRunningEvent = head.AreValid() && head.Text(Event) == EventName();
    core.Replace<BP2Level>(isOfRunningEvent ? level : 0);
    core.Replace<BP2Progress>(isOfRunningEvent ? progress : 0);
    const auto areCountsFromToday = isOfRunningEvent && day == core.Get<BP2Day>().Today;
    RestoreQuestCounts(areCountsFromToday ? headAndCounts.value(1).split('|') : QStringList());
    core.Replace<LastStoredQuests>(QuestsRecord());
}

/// Sets `BP2RewardClaimed` on the rewards that the player has claimed. Cosmetic items are also granted again, because an update may have
/// put a new item at a claimed level.
static void RestoreTrackClaims(BP2UnlockType track, const QString& claims)
{
    const auto flags = claims.split('-');
    for (const auto entity : BP2Rewards::RewardsOn(track)) {
        const auto& reward = entity.Get<BP2Reward>();
        const auto wasClaimed = flags.value(reward.AvailableAtLevel) == "1";
        if (!wasClaimed)
            continue;
        entity.Set<BP2RewardClaimed>();
        const auto mayBeNewSinceUpdate = BP2Rewards::ItemKindOf(reward.RewardType) || BP2Rewards::CardPartOf(reward.RewardType);
        const auto isStoredOnlyOnDevice = reward.RewardType == BP2RewardType::BP2Boost;
        if (mayBeNewSinceUpdate || isStoredOnlyOnDevice)
            BP2Rewards::Grant(reward);
    }
}

static void AddPassIfFromOldVersion(QStringList& fields)
{
    enum OldFields { Event, FreeClaims, PremiumClaims, OldFieldCount };
    if (fields.size() != OldFieldCount)
        return;
    const auto hasUsedPremiumPass = fields[PremiumClaims].split('-').first() == "1";
    fields.insert(FreeClaims, hasUsedPremiumPass ? "Premium" : "Free");
}

static void AddClaimsFrom(const QString& record)
{
    auto fields = record.split('|');
    AddPassIfFromOldVersion(fields);
    const auto isOfRunningEvent = fields.size() == 4 && fields[0] == EventName();
    if (!isOfRunningEvent)
        return;
    const auto &pass = fields[1], &freeClaims = fields[2], &premiumClaims = fields[3];
    if (pass == "Premium")
        core.Holder<BP2>().Replace<BP2Type>(BP2UnlockType::Premium);
    RestoreTrackClaims(BP2UnlockType::Free, freeClaims);
    RestoreTrackClaims(BP2UnlockType::Premium, premiumClaims);
}

bool IsRestored()
{
    return core.Has<BP2Level>();
}

/// Returns false if the level and quests must be loaded from the stored record, for example because a back end has reported changes or the
/// date has changed. If the old date was wrong, the record may already contain quest counts for the new date.
static bool AreQuestsUpToDate()
{
    const auto record = Stored(questsKey);
    return core.Has<LastStoredQuests>() && (record.isEmpty() || record == ValueOf<LastStoredQuests>());
}

static void AddStoredClaimsToLocal()
{
    AddDateIfFromOldVersion(claimsKey);
    AddClaimsFrom(RecordOfThisSeason(claimsKey));
    const auto merged = ClaimsRecord();
    const auto hasClaims = merged.contains('1');
    if (hasClaims && merged != Stored(claimsKey))
        WriteRecord(claimsKey, merged);
}

void Restore()
{
    AddStoredClaimsToLocal();
    // Restoring the quests also creates `BP2Level`, so that `IsRestored` returns true.
    if (!AreQuestsUpToDate()) {
        AddDateIfFromOldVersion(questsKey);
        ReplaceLocalQuestsBy(RecordOfThisSeason(questsKey));
    }
}

void RestoreBoost()
{
    Fields record(Preferences::Text(boostKey), '|');
    const auto percent = record.Number(1);
    const auto isOfRunningEvent = record.AreValid() && record.Text(0) == EventName();
    if (isOfRunningEvent && IsOfThisSeason(Preferences::Text(DateKeyOf(boostKey))))
        core.Replace<BP2Boost>(percent);
    else
        Preferences::Delete(boostKey);
}

} // namespace BP2Store
