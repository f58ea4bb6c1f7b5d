/*
 * Keeps a list of right numbers for each tracked thing and compares it with what is found. `Note`
 * applies the player's own actions to each of these numbers, `Forget` takes over the back ends'
 * numbers if neither back end has everything, and `Judge` reports what is wrong. Online, `Judge`
 * then takes what it found as the new right, so the next call starts from there and doesn't report
 * the same fault again.
 */
#include "Tests/Harness/Simulation/Claims.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

namespace {

/// It is got once, and never goes.
bool IsForGood(const QString& thing)
{
    static const QStringList kinds{
        "avatar ", "title ", "border ", "card ", "sticker ", "achievement ", "bundle ", "code ", "free ", "premium "};
    return IsAnyOf(kinds, thing);
}

// The new number of such a thing replaces the old one, because the difference between two names or
// two worn items means nothing.
bool IsChosen(const QString& thing)
{
    return IsAnyOf({"name", "worn ", "tournament", "group"}, thing);
}

/// What somebody has by right who has that and goes from `before` to `after`.
int RightAfter(const QString& thing, int right, int before, int after)
{
    if (after == before)
        return right;
    if (IsChosen(thing))
        return after;
    // The device may not show yet what he already has by right. If it goes from 0 to 1, a right of
    // 1 stays 1 and doesn't become 2.
    if (IsForGood(thing))
        return std::max(right, after);
    if (!thing.endsWith(" until"))
        return right + after - before;
    // Days that are bought come on top of those that are left.
    const auto today = DayOf(VlDateTime::Now().ToNewString());
    // If today is 100, the right is 110 and the device goes from 90 to 107, this gives 110 + 107 -
    // 100 = 117. The seven new days count from today, not from the day that has passed.
    return std::max(right, today) + after - std::max(before, today);
}

} // namespace

bool Claims::IsRight(const QString& thing, int value) const
{
    // A debt counts as 0 here, so a right of -5 agrees with a value of 0.
    const auto isIt = [&](int right) { return std::max(0, right) == value || (right < value && _growing.contains(thing)); };
    return !_rights.contains(thing) || std::ranges::any_of(_rights[thing], isIt);
}

void Claims::Note(const Belongings& before, const Belongings& after)
{
    for (const auto& [thing, value] : after.asKeyValueRange())
        if (_rights.contains(thing))
            for (auto& right : _rights[thing])
                right = RightAfter(thing, right, before.value(thing), value);
}

void Claims::Set(const Belongings& things)
{
    for (const auto& [thing, value] : things.asKeyValueRange())
        _rights[thing] = {value};
}

void Claims::Allow(const Claims& others)
{
    // A thing that `others` doesn't track adds an empty list, which changes nothing.
    for (auto&& [thing, right] : _rights.asKeyValueRange())
        right << others._rights.value(thing);
}

void Claims::Reopen(const QStringList& beginnings)
{
    _rights.removeIf([&](std::pair<const QString&, QList<int>&> right) { return IsAnyOf(beginnings, right.first); });
}

void Claims::Forget(const Belongings& atPlayFab, const Belongings& atNakama, bool isChance)
{
    // With it go its debts.
    for (auto& rights : _rights)
        std::ranges::transform(rights, rights.begin(), [](int right) { return std::max(0, right); });
    // A thing that a back end lacks counts as 0, so it fails here unless 0 is right. The group has
    // no say in this and keeps its rights below.
    const auto hasAll = [this](const Belongings& kept) {
        return std::ranges::all_of(
            _rights.keys(), [&](const auto& thing) { return thing == "group" || IsRight(thing, kept.value(thing)); });
    };
    if (!isChance && (hasAll(atPlayFab) || hasAll(atNakama)))
        return;
    for (auto&& [thing, right] : _rights.asKeyValueRange())
        if (thing != "group")
            right = {atPlayFab.value(thing), atNakama.value(thing)};
    // A stage whose end neither has heard was left, and is lost.
    constexpr int lostStage = 20;
    for (auto&& [thing, right] : _rights.asKeyValueRange())
        if (thing.startsWith("tournament stage") && right.contains(0))
            right << lostStage;
}

bool Claims::IsOfPass(const QString& thing)
{
    return IsAnyOf({"pass", "free ", "premium "}, thing);
}

QStringList Claims::Judge(const Belongings& found, bool isOnline)
{
    static const QStringList unknownOffline{
        "pass", "free ", "premium ", "boost until", "weekly rating", "renames", "tournament", "room ", "code ", "group", "challenges"};
    auto things = found;
    // The lookup adds a missing thing as 0, so that something that has vanished is judged too.
    for (const auto& thing : _rights.keys())
        things[thing];
    QStringList faults;
    for (const auto& [thing, value] : things.asKeyValueRange()) {
        if (!isOnline && IsAnyOf(unknownOffline, thing))
            continue;
        // `first()` needs a list that isn't empty. `Set` and `Judge` store one number and `Forget`
        // two.
        if (!IsRight(thing, value))
            faults << Differences({{thing, _rights[thing].first()}}, {{thing, value}}, "on the device");
        if (isOnline)
            _rights[thing] = {value};
    }
    if (isOnline)
        _growing.clear();
    return faults;
}

QStringList Differences(const Belongings& right, const Belongings& found, const QString& where)
{
    QStringList faults;
    auto things = right;
    things.insert(found);
    for (const auto& thing : things.keys())
        if (right.value(thing) != found.value(thing))
            faults << QString("%1: %2 %3, not %4").arg(thing).arg(found.value(thing)).arg(where).arg(right.value(thing));
    return faults;
}
