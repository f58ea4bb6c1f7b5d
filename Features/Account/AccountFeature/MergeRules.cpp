#include "Features/Account/AccountFeature/MergeRules.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

namespace {

/// A weekly rating is merged as a single number: the week number times this factor, plus the rating.
constexpr qint64 weekFactor = 1'000'000;

qint64 ThisWeekAndRating(int rating)
{
    const auto* week = core.Find<RatingWeek>();
    return weekFactor * (week ? week->value : PlayfabTimeService::ThisWeek()) + rating;
}

/// Merges a back end's value with the one on this device. `base` is the last value that both had in common, or null if it isn't known.
using Rule = Json (*)(const Json& remote, const Json& base, const Json& local);

/// Adds the change that was made on this device to the remote value. If `base` is null, returns the greater value.
Json AddLocalChange(const Json& remote, const Json& base, const Json& local)
{
    if (base.IsNull())
        return std::max(local.Long(), remote.Long());
    const auto localChange = local.Long() - base.Long();
    return std::clamp<qint64>(remote.Long() + localChange, 0, INT_MAX);
}

Json PreferLocalChoice(const Json& remote, const Json& base, const Json& local)
{
    return local == base ? remote : local;
}

Json TakeGreater(const Json& remote, const Json&, const Json& local)
{
    return std::max(remote.Long(), local.Long());
}

Json FieldOf(const Json& record, qsizetype index)
{
    return record.IsNull() ? Json() : Json(record.Text().split('-').value(index));
}

/// Merges each number in a list such as "3-0-12" separately. The value can also be a single number.
template <Rule mergeField>
Json MergeEachField(const Json& remote, const Json& base, const Json& local)
{
    QStringList merged;
    for (const auto& remoteField : remote.Text().split('-')) {
        const auto index = merged.size();
        merged << mergeField(remoteField, FieldOf(base, index), FieldOf(local, index)).Text();
    }
    return merged.join('-');
}

/// Merges lists of shop products that the player has received, such as "302-200-302", or "None" for an empty list. Returns the remote
/// list, followed by the products that were added on this device since `base`.
Json AppendGainedIds(const Json& remote, const Json& base, const Json& local)
{
    const auto& knownBase = base.IsNull() ? remote : base;
    auto gainedIds = local.Text().split('-');
    for (const auto& id : knownBase.Text().split('-'))
        gainedIds.removeOne(id);
    auto ids = remote.Text().split('-') + gainedIds;
    ids.removeAll("None");
    return ids.isEmpty() ? remote : ids.join('-');
}

Json AddRatingChangeInSameWeek(const Json& remote, const Json& base, const Json& local)
{
    const auto remoteRating = remote.Long() % weekFactor;
    const auto weekWithoutRating = remote.Long() - remoteRating;
    const auto isSameWeek = weekWithoutRating <= local.Long() && local.Long() < weekWithoutRating + weekFactor;
    if (base.IsNull() || !isSameWeek)
        return std::max(local.Long(), remote.Long());
    const auto localChange = local.Long() - std::max(weekWithoutRating, base.Long());
    return std::max(weekWithoutRating, remote.Long() + localChange);
}

/// Merges the end dates of a membership or boost. Adds the days gained on this device since `base` to `remote`. If `base` is null, returns
/// the later of `remote` and `local`. A missing or past date counts as today.
Json AddBoughtDays(const Json& remote, const Json& base, const Json& local)
{
    const auto now = VlDateTime::Now();
    const auto endOrNow = [&](const Json& date) {
        return PlayfabTimeService::TryParse(date.Text()).Parsable ? std::max(now, PlayfabTimeService::Parse(date.Text())) : now;
    };
    const auto& knownBase = base.IsNull() ? remote : base;
    const auto boughtDays = endOrNow(local).DaysBetween(endOrNow(knownBase));
    return boughtDays > 0 ? Json(endOrNow(remote).AddDays(boughtDays).ToNewString()) : remote;
}

Json PreferPaidName(const Json& remote, const Json&, const Json& local)
{
    return Preferences::Has(NameService::UnconfirmedRenameKey) ? local : remote;
}

/// The merge rules and the values that they apply to. Other numbers use `AddLocalChange`, and other strings keep the remote value. The
/// user data stores numbers as strings, so they are only added up if they have a rule.
const std::pair<Rule, QStringList> rules[] = {
    {AddRatingChangeInSameWeek, {"WeeklyMMR_V3"}},
    // The player's purchase total. The user data contains the same total ("TotalShopPurchaseIRT"), and new purchases are added when the
    // user data is merged. Adding them here too could count them twice.
    {TakeGreater, {"ShopPurchase"}},
    // These are numbers, but adding them up would make no sense.
    {PreferLocalChoice, {"PlusDays", "ChatMod", "BuildType", "GameType"}},
    {PreferPaidName, {"Name"}},
    {AddBoughtDays, {"PlusDate", "Boost"}},
    {MergeEachField<PreferLocalChoice>, {"Defaults"}},
    {AppendGainedIds, {"Purchases"}},
    {MergeEachField<AddLocalChange>,
        {"OwnedLootBoxes", "TotalShopPurchaseIRT", "DoubleTickets", "ShieldTickets", "DoubleBonus", "ShieldBonus", "HalfFeeBonus",
            "MiscStatistics", "AddedFriends"}},
};

} // namespace

Json MergeRules::MergeValue(const QString& name, const Json& remote, const Json& base, const Json& local)
{
    for (const auto& [rule, names] : rules)
        if (names.contains(name))
            return rule(remote, base, local);
    return remote.IsText() ? remote : AddLocalChange(remote, base, local);
}

Json MergeRules::ToMergeable(QHash<QString, int> statistics)
{
    auto values = Json::Object();
    if (statistics.contains("WeeklyMMR_V3"))
        values.Set("WeeklyMMR_V3", ThisWeekAndRating(std::max(0, statistics.take("WeeklyMMR_V3"))));
    if (statistics.contains("CurrentLevel") || statistics.contains("XP"))
        values.Set("Experience", statistics.take("CurrentLevel") * ExperienceService::LevelCap + statistics.take("XP"));
    for (const auto& [name, value] : statistics.asKeyValueRange())
        values.Set(name, value);
    return values;
}

QHash<QString, int> MergeRules::FromMergeable(const Json& values)
{
    QHash<QString, int> statistics;
    for (const auto& [name, value] : values.Members())
        statistics[name] = value.Int();
    if (values.Has("WeeklyMMR_V3")) {
        const auto weekAndRating = values["WeeklyMMR_V3"].Long();
        const auto rating = weekAndRating - ThisWeekAndRating(0);
        const auto isOfThisWeek = 0 <= rating && rating < weekFactor;
        statistics["WeeklyMMR_V3"] = isOfThisWeek ? rating : 0;
    }
    if (values.Has("Experience")) {
        const auto experience = statistics.take("Experience");
        statistics.insert({{"CurrentLevel", experience / ExperienceService::LevelCap}, {"XP", experience % ExperienceService::LevelCap}});
    }
    return statistics;
}
