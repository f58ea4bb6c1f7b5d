/*
 * Tracks which values of the player's belongings are acceptable while a simulation acts, loses the
 * device's data and checks the result. All methods work on `_accepted`: `Set` and an online
 * `CheckAndAdopt` reduce a thing to one value, `AlsoAccept` and `FallBackTo` can leave several,
 * and `ApplyChange` moves each of them along with the player's actions. A thing without an entry
 * isn't checked until an online check has adopted a value for it.
 */
#include "Tests/Harness/Simulation/ExpectedBelongings.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

namespace {

/// Returns whether the player can have this thing only once, and no later action takes it away.
bool IsForGood(const QString& thing)
{
    static const QStringList kinds{
        "avatar ", "title ", "border ", "card ", "sticker ", "achievement ", "bundle ", "code ", "free ", "premium "};
    return StartsWithAny(kinds, thing);
}

// These values are numbers that stand for a choice or a state. The latest one counts, whatever was
// accepted before.
bool IsChosen(const QString& thing)
{
    return StartsWithAny({"name", "worn ", "tournament", "group"}, thing);
}

/// Returns the correct value after an action that changed the visible value from `before` to `after`. `accepted` is the correct value
/// before the action.
int AcceptedAfter(const QString& thing, int accepted, int before, int after)
{
    if (after == before)
        return accepted;
    if (IsChosen(thing))
        return after;
    // After a reinstallation, the device can show 0 for an item that the account already has.
    // Getting it again must leave the accepted value at 1, not raise it to 2.
    if (IsForGood(thing))
        return std::max(accepted, after);
    // Counts move by the visible difference. If 4000 is accepted and the device goes from 5000 to
    // 5500, then 4500 is accepted, so an earlier deviation isn't hidden.
    if (!thing.endsWith(" until"))
        return accepted + after - before;
    // The days gained by the action are added to the remaining days.
    const auto today = DayNumber(VlDateTime::Now().ToNewString());
    // Both dates are raised to today first, so expired days neither reduce the gain nor count as
    // remaining. With today = 100, accepted = 95, before = 0 and after = 130, the result is 100 +
    // 130 - 100 = 130.
    return std::max(accepted, today) + after - std::max(before, today);
}

} // namespace

bool ExpectedBelongings::Accepts(const QString& thing, int value) const
{
    const auto mayBeMore = _mayGrow.contains(thing);
    const auto matches = [&](int accepted) { return std::max(0, accepted) == value || (mayBeMore && accepted < value); };
    return !_accepted.contains(thing) || std::ranges::any_of(_accepted[thing], matches);
}

void ExpectedBelongings::ApplyChange(const Belongings& before, const Belongings& after)
{
    // Things that are missing from `after` keep their accepted values, and things that aren't
    // tracked don't become tracked here.
    for (const auto& [thing, valueAfter] : after.asKeyValueRange())
        if (_accepted.contains(thing))
            for (auto& accepted : _accepted[thing])
                accepted = AcceptedAfter(thing, accepted, before.value(thing), valueAfter);
}

void ExpectedBelongings::Set(const Belongings& things)
{
    for (const auto& [thing, value] : things.asKeyValueRange())
        _accepted[thing] = {value};
}

void ExpectedBelongings::AlsoAccept(const ExpectedBelongings& others)
{
    for (auto&& [thing, values] : _accepted.asKeyValueRange())
        values << others._accepted.value(thing);
}

void ExpectedBelongings::AcceptAny(const QStringList& beginnings)
{
    // Without an entry, `Accepts` returns true for any value.
    _accepted.removeIf([&](std::pair<const QString&, QList<int>&> entry) { return StartsWithAny(beginnings, entry.first); });
}

void ExpectedBelongings::FallBackTo(const Belongings& atPlayFab, const Belongings& atNakama, bool mayMatchByChance)
{
    // The debts on the device are lost too, so negative values become 0.
    for (auto& values : _accepted)
        for (auto& value : values)
            value = std::max(0, value);
    // This uses `Accepts`, so the negative values must have become 0 before, and a thing in
    // `_mayGrow` may also have more in the back end.
    const auto hasAll = [this](const Belongings& stored) {
        return std::ranges::all_of(
            _accepted.keys(), [&](const auto& thing) { return thing == "group" || Accepts(thing, stored.value(thing)); });
    };
    if (!mayMatchByChance && (hasAll(atPlayFab) || hasAll(atNakama)))
        return;
    for (auto&& [thing, values] : _accepted.asKeyValueRange())
        if (thing != "group")
            values = {atPlayFab.value(thing), atNakama.value(thing)};
    // A tournament stage without a result counts as lost if the player has left it.
    constexpr int lostStage = 20;
    // If either back end has 0 for the stage, 20 is accepted in addition to both stored values.
    for (auto&& [thing, values] : _accepted.asKeyValueRange())
        if (thing.startsWith("tournament stage") && values.contains(0))
            values << lostStage;
}

bool ExpectedBelongings::IsPartOfPass(const QString& thing)
{
    return StartsWithAny({"pass", "free ", "premium "}, thing);
}

QStringList ExpectedBelongings::CheckAndAdopt(const Belongings& found, bool isOnline)
{
    static const QStringList unknownOffline{
        "pass", "free ", "premium ", "boost until", "weekly rating", "renames", "tournament", "room ", "code ", "group", "challenges"};
    auto things = found;
    // Expected things that weren't found are checked as 0. Otherwise, a lost item would go
    // unnoticed.
    for (const auto& thing : _accepted.keys())
        things.insert(thing, found.value(thing));
    QStringList faults;
    for (const auto& [thing, value] : things.asKeyValueRange()) {
        if (!isOnline && StartsWithAny(unknownOffline, thing))
            continue;
        if (!Accepts(thing, value))
            faults << Differences({{thing, _accepted[thing].first()}}, {{thing, value}}, "on the device");
        // This also starts tracking things that were found for the first time.
        if (isOnline)
            _accepted[thing] = {value};
    }
    if (isOnline)
        _mayGrow.clear();
    return faults;
}

QStringList Differences(const Belongings& expected, const Belongings& found, const QString& where)
{
    QStringList faults;
    // The merged map serves only for its keys. The values are read from the two originals, where a
    // missing thing equals 0.
    auto things = expected;
    things.insert(found);
    for (const auto& thing : things.keys())
        if (expected.value(thing) != found.value(thing))
            faults << QString("%1: %2 %3, not %4").arg(thing).arg(found.value(thing)).arg(where).arg(expected.value(thing));
    return faults;
}
