#include "Features/Account/AccountFeature/MergeRules.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

namespace {

constexpr qint64 pointsOfAWeek = 1'000'000;

qint64 StartOfWeek()
{
    const auto* week = core.Find<RatingWeek>();
    return pointsOfAWeek * (week ? week->value : PlayfabTimeService::ThisWeek());
}

using Rule = Json (*)(const Json& told, const Json& before, const Json& own);

/// If nobody knows what it was before, nothing is taken away.
Json Sum(const Json& told, const Json& before, const Json& own)
{
    return before.IsNull() ? std::max(own.Long(), told.Long()) : std::clamp<qint64>(told.Long() + own.Long() - before.Long(), 0, INT_MAX);
}

/// A choice that was made here is newer than what is told.
Json Choice(const Json& told, const Json& before, const Json& own)
{
    return own == before ? told : own;
}

Json Greater(const Json& told, const Json&, const Json& own)
{
    return std::max(told.Long(), own.Long());
}

/// "3-0-12", or a single number.
template <Rule rule>
Json Each(const Json& told, const Json& before, const Json& own)
{
    QStringList fields;
    for (const auto& number : told.Text().split('-')) {
        const auto field
            = [&](const Json& record) { return record.IsNull() ? Json() : Json(record.Text().split('-').value(fields.size())); };
        fields << rule(number, field(before), field(own)).Text();
    }
    return fields.join('-');
}

/// "302-200-302", or "None". What came here stands behind the rest.
Json Joined(const Json& told, const Json& before, const Json& own)
{
    auto ids = told.Text().split('-'), gained = own.Text().split('-');
    for (const auto& id : (before.IsNull() ? told : before).Text().split('-'))
        gained.removeOne(id);
    ids += gained;
    ids.removeAll("None");
    return ids.isEmpty() ? told : ids.join('-');
}

/// Each week's rating begins anew.
Json SumOfWeek(const Json& told, const Json& before, const Json& own)
{
    const auto start = told.Long() - told.Long() % pointsOfAWeek;
    if (before.IsNull() || own.Long() < start || own.Long() - start >= pointsOfAWeek)
        return std::max(own.Long(), told.Long());
    return std::max(start, told.Long() + own.Long() - std::max(start, before.Long()));
}

/// The days that were bought here come on top. If nobody knows what it was before, the later end counts.
Json Extended(const Json& told, const Json& before, const Json& own)
{
    const auto now = VlDateTime::Now();
    const auto endOf = [&](const Json& date) {
        return PlayfabTimeService::TryParse(date.Text()).Parsable ? std::max(now, PlayfabTimeService::Parse(date.Text())) : now;
    };
    const auto days = endOf(own).DaysBetween(endOf(before.IsNull() ? told : before));
    return days > 0 ? Json(endOf(told).AddDays(days).ToNewString()) : told;
}

Json PaidName(const Json& told, const Json&, const Json& own)
{
    return Preferences::Has(NameService::UnconfirmedRenameKey) ? own : told;
}

/// How each value joins. In the user data, numbers that aren't named here are ids.
const std::pair<Rule, QStringList> rules[] = {
    {SumOfWeek, {"WeeklyMMR_V3"}},
    // The user data have this total too, and there both changes have been added up.
    {Greater, {"ShopPurchase"}},
    // These are states, not counts.
    {Choice, {"PlusDays", "ChatMod", "BuildType", "GameType"}},
    {PaidName, {"Name"}},
    {Extended, {"PlusDate", "Boost"}},
    // What is worn.
    {Each<Choice>, {"Defaults"}},
    {Joined, {"Purchases"}},
    {Each<Sum>,
        {"OwnedLootBoxes", "TotalShopPurchaseIRT", "DoubleTickets", "ShieldTickets", "DoubleBonus", "ShieldBonus", "HalfFeeBonus",
            "MiscStatistics", "AddedFriends"}},
};

} // namespace

Json MergeRules::MergeValue(const Json& told, const QString& name, const Json& before, const Json& own)
{
    for (const auto& [rule, names] : rules)
        if (names.contains(name))
            return rule(told, before, own);
    return told.IsText() ? told : Sum(told, before, own);
}

Json MergeRules::ToMergeable(QHash<QString, int> statistics)
{
    auto values = Json::Object();
    if (statistics.contains("WeeklyMMR_V3"))
        values.Set("WeeklyMMR_V3", StartOfWeek() + std::max(0, statistics.take("WeeklyMMR_V3")));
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
    if (const auto points = values["WeeklyMMR_V3"].Long() - StartOfWeek(); values.Has("WeeklyMMR_V3"))
        statistics["WeeklyMMR_V3"] = points >= 0 && points < pointsOfAWeek ? points : 0;
    if (const auto points = statistics.take("Experience"); values.Has("Experience"))
        statistics.insert({{"CurrentLevel", points / ExperienceService::LevelCap}, {"XP", points % ExperienceService::LevelCap}});
    return statistics;
}
