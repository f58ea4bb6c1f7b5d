#include "Features/Backend/BackendFeature/Gains.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Profile/NameFeature/NameService.h"

namespace {

/// If nobody knows what it was before, nothing is taken away.
qint64 Sum(const Json& told, const Json& before, const Json& own)
{
    return before.IsNull() ? std::max(own.Long(), told.Long()) : std::clamp<qint64>(told.Long() + own.Long() - before.Long(), 0, INT_MAX);
}

/// What was chosen here is newer.
qint64 Choice(const Json& told, const Json& before, const Json& own)
{
    return own == before ? told.Long() : own.Long();
}

/// Of the user data. Any other number is an id.
const QStringList counts{"OwnedLootBoxes", "TotalShopPurchaseIRT", "DoubleTickets", "ShieldTickets", "DoubleBonus", "ShieldBonus",
    "HalfFeeBonus", "MiscStatistics", "AddedFriends"};

/// "3-0-12", or a single number.
QString Each(qint64 (*rule)(const Json&, const Json&, const Json&), const Json& told, const Json& before, const Json& own)
{
    QStringList fields;
    for (const auto& number : told.Text().split('-')) {
        const auto field
            = [&](const Json& record) { return record.IsNull() ? Json() : Json(record.Text().split('-').value(fields.size())); };
        fields << QString::number(rule(number, field(before), field(own)));
    }
    return fields.join('-');
}

/// "302-200-302", or "None". What came here stands behind the rest.
QString Joined(const Json& told, const Json& before, const Json& own)
{
    auto ids = told.Text().split('-'), gained = own.Text().split('-');
    for (const auto& id : (before.IsNull() ? told : before).Text().split('-'))
        gained.removeOne(id);
    ids += gained;
    ids.removeAll("None");
    return ids.isEmpty() ? told.Text() : ids.join('-');
}

/// Each week's rating begins anew.
qint64 SumOfWeek(const Json& told, const Json& before, const Json& own)
{
    const auto start = told.Long() - told.Long() % Translation::PointsOfAWeek;
    if (own.Long() < start || own.Long() - start >= Translation::PointsOfAWeek)
        return std::max(own.Long(), told.Long());
    return std::max(start, told.Long() + own.Long() - std::max(start, before.Long()));
}

/// The days that were bought here come on top.
QString Extended(const Json& told, const Json& before, const Json& own)
{
    const auto now = VlDateTime::Now();
    const auto endOf = [&](const Json& date) {
        return PlayfabTimeService::TryParse(date.Text()).Parsable ? std::max(now, PlayfabTimeService::Parse(date.Text())) : now;
    };
    return endOf(told).AddDays(std::max(0, endOf(own).DaysBetween(endOf(before)))).ToNewString();
}

} // namespace

Json Gains::OnTopOf(const Json& told, const QString& name, const Json& before, const Json& own)
{
    if (name == "WeeklyMMR_V3")
        return SumOfWeek(told, before, own);
    // The user data has it too, and has added up both changes.
    if (name == "ShopPurchase")
        return std::max(told.Long(), own.Long());
    if (!told.IsText())
        return Sum(told, before, own);
    if (name == "Name" && Preferences::Has(NameService::RenamePaid))
        return own;
    if (name == "PlusDate" || name == "Boost")
        return Extended(told, before, own);
    // What is worn.
    if (name == "Defaults")
        return Each(Choice, told, before, own);
    if (name == "Purchases")
        return Joined(told, before, own);
    return counts.contains(name) ? Json(Each(Sum, told, before, own)) : told;
}

QStringList Gains::HadTwice(const Json& told, const Json& before, const Json& own)
{
    const auto account = told.Text().split('-'), start = before.Text().split('-');
    auto twice = own.Text().split('-', Qt::SkipEmptyParts);
    twice.removeIf([&](const QString& entry) { return !account.contains(entry) || start.contains(entry); });
    return before.IsNull() ? QStringList() : twice;
}
