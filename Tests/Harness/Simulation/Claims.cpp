#include "Tests/Harness/Simulation/Claims.h"

namespace {

/// No back end has it, and the other devices don't either.
bool IsOwn(const QString& record)
{
    return record.startsWith("own ");
}

/// Most things are stored by themselves.
QString RecordOf(int device, const QString& thing)
{
    if (IsOwn(thing))
        return thing + " of " + QString::number(device);
    constexpr std::pair<const char*, const char*> records[] = {{"premium ", "pass and rewards"}, {"free ", "pass and rewards"},
        {"pass ", "pass"}, {"counter ", "counters"}, {"worn ", "worn things"}, {"tournament", "tournament"}};
    for (const auto& [kind, record] : records)
        if (thing.startsWith(kind))
            return record;
    return thing;
}

QMap<QString, Belongings> ByRecord(int device, const Belongings& things)
{
    QMap<QString, Belongings> records;
    for (const auto& [thing, value] : things.asKeyValueRange())
        records[RecordOf(device, thing)][thing] = value;
    return records;
}

/// It is got once, and never goes, whatever other devices say.
bool IsForGood(const QString& record)
{
    static const QStringList kinds{"avatar ", "title ", "border ", "card ", "sticker ", "achievement ", "bundle ", "code "};
    return std::ranges::any_of(kinds, [&](const auto& kind) { return record.startsWith(kind); });
}

/// The device learns of these from the back ends only.
bool IsUnknownOffline(const QString& record)
{
    static const QStringList kinds{"pass", "boost until", "weekly rating", "renames", "tournament", "room ", "code ", "own challenges"};
    return std::ranges::any_of(kinds, [&](const auto& kind) { return record.startsWith(kind); });
}

} // namespace

void Claims::Note(int device, const Belongings& changes)
{
    const auto records = ByRecord(device, changes);
    for (const auto& [record, values] : records.asKeyValueRange()) {
        auto& claim = _claims[record];
        const auto hasHeard = HasHeard(device, claim);
        claim.IsContested |= !IsForGood(record) && (!hasHeard || !(claim.Unshared - QSet{device}).isEmpty());
        claim.IsHalfLost = false;
        claim.Values.insert(values);
        ++claim.Version;
        if (hasHeard)
            claim.Heard[device] = claim.Version;
        claim.Unshared.insert(device);
    }
}

void Claims::NoteElsewhere(const Belongings& changes)
{
    const auto records = ByRecord({}, changes);
    for (const auto& [record, values] : records.asKeyValueRange()) {
        auto& claim = _claims[record];
        claim.IsContested |= !claim.Unshared.isEmpty();
        claim.Values.insert(values);
        ++claim.Version;
    }
}

void Claims::Reopen(const QStringList& things)
{
    for (auto&& [record, claim] : _claims.asKeyValueRange())
        claim.IsContested |= std::ranges::any_of(things, [&](const auto& thing) { return record.startsWith(thing); });
}

void Claims::Forget(int device)
{
    _wiped.insert(device);
    for (auto&& [record, claim] : _claims.asKeyValueRange())
        if (claim.Unshared.remove(device) || (IsOwn(record) && record.endsWith(QString::number(device))))
            claim.IsContested = claim.IsHalfLost = true;
}

bool Claims::IsOfPass(const QString& thing)
{
    return RecordOf({}, thing).startsWith("pass");
}

bool Claims::HasHeard(int device, const QString& thing) const
{
    return HasHeard(device, _claims.value(RecordOf(device, thing)));
}

bool Claims::IsShown(int device, const QString& thing, const Belongings& shown) const
{
    return HasHeard(device, thing) && shown.value(thing) == _claims.value(RecordOf(device, thing)).Values.value(thing);
}

bool Claims::HasHeard(int device, const Claim& claim) const
{
    return !_wiped.contains(device) && claim.Heard.value(device) == claim.Version;
}

bool Claims::MayDiffer(int device, const QString& thing) const
{
    const auto claim = _claims.value(RecordOf(device, thing));
    return claim.IsHalfLost || !(claim.Unshared - QSet{device}).isEmpty();
}

QStringList Claims::Judge(int device, const Belongings& found, Line line)
{
    QStringList faults;
    const auto records = ByRecord(device, found);
    for (const auto& record : records.keys())
        _claims[record];
    for (auto&& [record, claim] : _claims.asKeyValueRange())
        if (IsOwn(record) && !records.contains(record))
            continue;
        else if (line != Line::None || (HasHeard(device, claim) && !IsUnknownOffline(record)))
            faults += Judge(device, claim, records.value(record), line);
    if (line != Line::None)
        _wiped.remove(device);
    return faults;
}

QStringList Claims::Judge(int device, Claim& claim, const Belongings& found, Line line)
{
    if (line == Line::Both)
        claim.Unshared.remove(device);
    if (claim.IsHalfLost || !(claim.Unshared - QSet{device}).isEmpty())
        return {};
    QStringList faults;
    if (!claim.IsContested && claim.Version > 0) {
        faults = Differences(claim.Values, found, "on the device");
    } else if (line == Line::Both) {
        // From now on this is right.
        claim.IsContested = false;
        claim.Values = found;
        ++claim.Version;
    } else {
        return {};
    }
    claim.Heard[device] = claim.Version;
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
