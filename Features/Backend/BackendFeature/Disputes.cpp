/*
 * Decides what one record becomes when the device and a back end may both have changed it.
 * `Settle` gets the last state known to both (`before`), the device's value (`own`) and the back
 * end's answer (`told`), and picks a rule by the record's name: add up both changes, unite lists,
 * or keep the further progress. The functions hold no state and only return the result.
 */
#include "Features/Backend/BackendFeature/Disputes.h"

#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

namespace {

// Ids joined by '-'. A name added here is both united by `Settle` and reported by `OnlyGrows`.
const QStringList lists{
    "Avatars", "Borders", "CardBacks", "Stickers", "Titles", "Achievements", "UnlockedCosmeticCardPieces", "Purchases", "GiftCodes"};

/// Both changes count.
qint64 Sum(const Json& before, const Json& own, const Json& told)
{
    // From 100, the device went to 130 and the back end to 90: 90 + 130 - 100 = 120. Without a
    // common state the changes are unknown, so the higher value stands, as adding could count the
    // same gain twice.
    return before.IsNull() ? std::max(own.Long(), told.Long()) : std::clamp<qint64>(told.Long() + own.Long() - before.Long(), 0, INT_MAX);
}

QString SumOfEach(const Json& before, const Json& own, const Json& told)
{
    // The back end's record sets the number of fields. "1-2" before, "3-2" here and "1-5" there
    // give "3-5".
    const auto count = told.Text().split('-').size();
    const auto field
        = [](const Json& record, qsizetype place) { return record.IsNull() ? Json() : Json(record.Text().split('-').value(place)); };
    QStringList sums;
    for (qsizetype place = 0; place < count; ++place)
        sums << QString::number(Sum(field(before, place), field(own, place), field(told, place)));
    return sums.join('-');
}

QString Union(const Json& own, const Json& told, QChar separator)
{
    // "None" stands only when it is the sole id: "None-b" here and "a-b" there give "a-b".
    auto ids = (told.Text() + separator + own.Text()).split(separator, Qt::SkipEmptyParts);
    ids.removeDuplicates();
    if (ids.size() > 1)
        ids.removeAll("None");
    return ids.join(separator);
}

/// "Nowruz|Free|1-1-0|0-0-0": the better pass, and what was claimed on either side.
QString BothClaims(const QString& own, const QString& told)
{
    auto record = told;
    if (own.section('|', 0, 0) != told.section('|', 0, 0) || own.section('|', 2).size() != told.section('|', 2).size())
        return told;
    if (own.section('|', 1, 1) == "Premium")
        record = told.section('|', 0, 0) + "|Premium|" + told.section('|', 2);
    // Both claims have the same length, so only the word for the pass can shift them: "Premium"
    // against "Free" gives 3. From the second bar on, each '1' here is carried over.
    const auto shift = record.size() - own.size();
    for (auto place = record.indexOf('|', record.indexOf('|') + 1); place < record.size(); ++place)
        if (own[place - shift] == '1')
            record[place] = '1';
    return record;
}

/// "Summer-4-35-12%…": the higher level.
QString HigherPass(const QString& own, const QString& told)
{
    // Compared as numbers, the level first: 5 and 0 beat 4 and 90. On a tie or for another season,
    // the back end's record stays.
    const auto reached
        = [](const QString& record) { return std::pair(record.section('-', 1, 1).toInt(), record.section('-', 2, 2).toInt()); };
    return own.section('-', 0, 0) == told.section('-', 0, 0) && reached(own) > reached(told) ? own : told;
}

/// The days that were bought here come on top.
QString Extended(const Json& before, const Json& own, const Json& told)
{
    // Ended or unreadable dates count as now, so past days are never added. If it ended in 5 days
    // before, in 35 here and in 10 there, the result is 40 days from now.
    const auto now = VlDateTime::Now();
    const auto endOf = [&](const Json& date) {
        return PlayfabTimeService::TryParse(date.Text()).Parsable ? std::max(now, PlayfabTimeService::Parse(date.Text())) : now;
    };
    return endOf(told).AddDays(std::max(0, endOf(own).DaysBetween(endOf(before)))).ToNewString();
}

/// Each week's rating begins anew.
qint64 OfThisWeek(const Json& before, const Json& own, const Json& told)
{
    // If a week had 1000 points, 5200 there would start at 5000. With 5150 here and 4800 before,
    // which is last week's, only 150 is added: 5350. A value of another week isn't added; the
    // higher one wins.
    const auto start = told.Long() - told.Long() % Translation::PointsOfAWeek;
    if (own.Long() < start || own.Long() - start >= Translation::PointsOfAWeek)
        return std::max(own.Long(), told.Long());
    return std::max(start, told.Long() + own.Long() - std::max(start, before.Long()));
}

} // namespace

// These are the names for which `Settle` unites lists, joins claims or takes the higher level, so
// both must be changed together.
bool Disputes::OnlyGrows(const QString& name)
{
    return lists.contains(name) || name == "UnlockedBundles" || name == "BP2Reward" || name == "BP2Data";
}

Json Disputes::Settle(const QString& name, const Json& before, const Json& own, const Json& told)
{
    static const QStringList sums{"Credit", "Gem", "Experience", "MMRS5", "MMRS5_V3", "GiftsStock", "GiftsGiven", "GiftsReceived",
        "Offline_GamePlayed", "Offline_GameWon", "Online_GamePlayed", "Online_GameWon", "CollectedCredit", "CreditFromVideo",
        "TournamentInvest", "TournamentWithdraw"};
    // With a value missing on one side and no common state, the existing one is taken. With a
    // common state, the device decides, so a removal made here stands.
    if (told.IsNull() || own.IsNull())
        return before.IsNull() ? (told.IsNull() ? own : told) : own;
    if (sums.contains(name))
        return Sum(before, own, told);
    // The user data has it too, and has added up both changes.
    if (name == "ShopPurchase")
        return std::max(own.Int(), told.Int());
    if (name == "WeeklyMMR_V3")
        return OfThisWeek(before, own, told);
    if (name == "OwnedLootBoxes" || name == "TotalShopPurchaseIRT")
        return QString::number(Sum(before, own, told));
    if (name == "MiscStatistics")
        return SumOfEach(before, own, told);
    if (name == "BP2Reward")
        return BothClaims(own.Text(), told.Text());
    if (name == "BP2Data")
        return HigherPass(own.Text(), told.Text());
    if (name == "PlusDate")
        return Extended(before, own, told);
    if (name == "UnlockedBundles")
        return Union(own, told, '_');
    if (lists.contains(name))
        return Union(own, told, '-');
    // For all other names, the device wins only if there is no common state.
    return before.IsNull() ? own : told;
}
