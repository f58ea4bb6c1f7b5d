#include "Features/Backend/BackendFeature/Memory.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Disputes.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"

struct MemoryEntry {
    /// What the player has.
    Json Own;
    /// What a new installation begins with, and what was told since: all beyond the last was done here. A back end that tells
    /// one of the others for the first time has only missed something.
    QList<Json> Bases{Json()};
    /// A back end has told it.
    bool IsTold = false;
    /// By back end: the value last read or confirmed there, then those that may have come there since. Empty until it has told.
    std::array<QList<Json>, 2> Heard;
    /// By back end: what was sent and given up before another value was taken. It may still arrive, and is no news in the next run.
    std::array<QList<Json>, 2> Late;
};

struct MemoryBook {
    QMap<QString, MemoryEntry> Entries;
    /// By back end: it has told in this run. What was missing then is not there.
    std::array<bool, 2> IsHeard{};
    /// By back end: nothing has changed since it lacked nothing.
    std::array<bool, 2> IsEven{};
};

/// By kind.
struct MemoryBooks {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<MemoryBook, 2>> value = std::make_shared<std::array<MemoryBook, 2>>();
};

namespace Memory {

namespace {

constexpr Kind kinds[] = {Kind::UserData, Kind::Statistics};
constexpr const char* preferences[] = {"MemoryOfUserData", "MemoryOfStatistics"};

int PlaceOf(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Nakama ? 1 : 0;
}

/// As [own, bases, is told, heard on PlayFab, heard on Nakama, late at PlayFab, late at Nakama].
Json Written(const MemoryEntry& entry)
{
    const auto& [own, bases, isTold, heard, late] = entry;
    return Json::Array(
        {own, Json::Array(bases), isTold, Json::Array(heard[0]), Json::Array(heard[1]), Json::Array(late[0]), Json::Array(late[1])});
}

MemoryEntry EntryIn(const QList<Json>& fields)
{
    // It was a single one once.
    const auto bases = fields.value(1).IsArray() ? fields[1].Items() : QList{fields.value(1)};
    const auto list = [&](int place) { return fields.value(place).Items(); };
    return {fields.value(0), bases, fields.value(2).Bool(), {list(3), list(4)}, {list(5), list(6)}};
}

MemoryBook& BookOf(Kind kind)
{
    if (!core.Has<MemoryBooks>()) {
        auto& books = *core.Replace<MemoryBooks>().Get<MemoryBooks>().value;
        for (const auto each : kinds)
            for (const auto& [name, entry] : Json::Read(Preferences::Text(preferences[int(each)]).toUtf8()).Members())
                books[int(each)].Entries.insert(name, EntryIn(entry.Items()));
    }
    return (*core.Get<MemoryBooks>().value)[int(kind)];
}

MemoryEntry& EntryOf(Kind kind, const QString& name)
{
    auto& book = BookOf(kind);
    const auto isNew = !book.Entries.contains(name);
    auto& entry = book.Entries[name];
    for (int place = 0; isNew && place < 2; ++place)
        if (book.IsHeard[place])
            entry.Heard[place] = {Json()};
    return entry;
}

void Save(Kind kind)
{
    BookOf(kind).IsEven = {};
    auto entries = Json::Object();
    for (const auto& [name, entry] : BookOf(kind).Entries.asKeyValueRange())
        entries.Set(name, Written(entry));
    Preferences::Set(preferences[int(kind)], entries.WriteText());
}

template <class Act>
void ForEach(Kind kind, const Json& values, Act act)
{
    for (const auto& [name, value] : values.Members())
        if (IsRemembered(name))
            act(EntryOf(kind, name), value);
    Save(kind);
}

/// Calls `act` with what the profile says otherwise. A membership that a wrong clock has ended is not gone.
template <class Act>
void Compare(Kind kind, Act act)
{
    auto differing = Json::Object();
    for (const auto& [name, value] : PlayerProfile::Remembered(kind).Members())
        if (const auto& own = EntryOf(kind, name).Own; own != value && (value != Json("-") || own.IsNull()))
            differing.Set(name, value);
    if (!differing.Names().isEmpty())
        ForEach(kind, differing, act);
}

/// Who has never had any of something has 0.
bool HasTold(const QList<Json>& heard, const Json& told)
{
    return heard.contains(told) || (told == Json(0) && heard.contains(Json()));
}

void Learn(const QString& name, MemoryEntry& entry, Source source, const Json& told)
{
    constexpr int mostBases = 8;
    auto& here = entry.Heard[PlaceOf(source.Backend)];
    auto& there = entry.Heard[1 - PlaceOf(source.Backend)];
    const auto& late = entry.Late[PlaceOf(source.Backend)];
    const auto heard = std::exchange(here, {told});
    // What was sent after it may still arrive.
    here << heard.mid(std::max<qsizetype>(heard.indexOf(told), 0) + 1);
    const auto isFirst = heard.isEmpty();
    const auto isOrder = source.IsForced && !told.IsNull();
    // A number can't be removed. What the other one has told before is no news.
    const auto saysNothing = told.IsNull() ? isFirst || !entry.Own.IsText() : isFirst && entry.IsTold && entry.Bases.contains(told);
    // Of two that differ at the first hearing, the current one is right, but for what only grows: there each may lack something.
    const auto areBothRight = isFirst && entry.IsTold && Disputes::OnlyGrows(name);
    const auto isOutvoted = isFirst && entry.IsTold && !source.IsCurrent && !areBothRight;
    if (entry.Own != told && !isOrder && (saysNothing || isOutvoted || HasTold(heard + late, told) || HasTold(there, told)))
        return;

    const auto before = (isFirst ? entry.Bases : heard).last();
    const auto isUnchanged = (entry.Own == before && !areBothRight) || entry.Own == told;
    entry.Own = isUnchanged || isOrder ? told : Disputes::Settle(name, before, entry.Own, told);
    entry.Bases.removeAll(told);
    entry.Bases << told;
    if (entry.Bases.size() > mostBases)
        entry.Bases.removeFirst();
    entry.IsTold = !told.IsNull();
    if (!there.isEmpty() && !there.contains(told))
        there << told;
}

} // namespace

bool IsRemembered(const QString& name)
{
    return !Orders.contains(name) && name != TimeOnline && name != "MutedMark";
}

void Keep(Kind kind, const Json& values)
{
    ForEach(kind, values, [](MemoryEntry& entry, const Json& value) { entry.Own = value; });
}

Json Own(Kind kind)
{
    auto values = Json::Object();
    for (const auto& [name, entry] : BookOf(kind).Entries.asKeyValueRange())
        if (!entry.Own.IsNull())
            values.Set(name, entry.Own);
    return values;
}

void Begin()
{
    const auto isUpdate = !Preferences::Has(preferences[0]) && Preferences::Has("Credit");
    for (const auto kind : kinds)
        Compare(kind, [isUpdate](MemoryEntry& entry, const Json& value) { entry = {.Own = value, .Bases = {isUpdate ? Json() : value}}; });
}

void TakeStock()
{
    for (const auto kind : kinds)
        Compare(kind, [](MemoryEntry& entry, const Json& value) {
            // Somebody else may have what was never here.
            if (!entry.Own.IsNull() || value != Json(0))
                entry.Own = value;
        });
}

void Losing(const std::function<void()>& deletion)
{
    TakeStock();
    deletion();
    for (const auto kind : kinds) {
        Compare(kind, [](MemoryEntry& entry, const Json& value) { entry = {.Own = value, .Bases = {value}}; });
        Save(kind);
    }
}

bool Hear(Kind kind, Source source, const Json& told)
{
    const auto before = Own(kind);
    const auto place = PlaceOf(source.Backend);
    ForEach(kind, told, [](auto&...) {});
    auto& book = BookOf(kind);
    for (auto [name, entry] : book.Entries.asKeyValueRange()) {
        // An account that holds nothing at all begins anew.
        if (told.Names().isEmpty())
            entry.Heard[place].clear();
        Learn(name, entry, source, told[name]);
        if (!book.IsHeard[place])
            entry.Late[place].clear();
    }
    book.IsHeard[place] = true;
    Save(kind);
    return Own(kind) != before;
}

bool HasHeard(Kind kind, MyCurrentBackend backend)
{
    return BookOf(kind).IsHeard[PlaceOf(backend)];
}

Json Completed(Kind kind, MyCurrentBackend backend, const Json& told)
{
    auto completed = told;
    for (const auto& [name, entry] : BookOf(kind).Entries.asKeyValueRange()) {
        auto learnt = entry;
        Learn(name, learnt, {backend}, told[name]);
        learnt.Own.IsNull() ? completed.Remove(name) : void(completed.Set(name, learnt.Own));
    }
    return completed;
}

Json Due(Kind kind, MyCurrentBackend backend)
{
    auto values = Json::Object();
    for (const auto& [name, entry] : BookOf(kind).Entries.asKeyValueRange())
        if (const auto& heard = entry.Heard[PlaceOf(backend)]; heard.size() > 1 || (heard.size() == 1 && heard[0] != entry.Own))
            values.Set(name, entry.Own);
    return values;
}

bool Owes(Kind kind, MyCurrentBackend backend)
{
    auto& isEven = BookOf(kind).IsEven[PlaceOf(backend)];
    isEven = isEven || Due(kind, backend).Names().isEmpty();
    return !isEven;
}

void NoteSent(Kind kind, MyCurrentBackend backend, const Json& values)
{
    ForEach(kind, values, [backend](MemoryEntry& entry, const Json& value) {
        // Of a value that is sent again, one may come late.
        if (auto& heard = entry.Heard[PlaceOf(backend)]; !heard.isEmpty() && (heard.last() != value || heard.count(value) < 2))
            heard << value;
    });
}

void NoteTaken(Kind kind, MyCurrentBackend backend, const Json& values)
{
    const auto place = PlaceOf(backend);
    const auto mayTellOldValues = !BookOf(kind).IsHeard[1 - place];
    ForEach(kind, values, [=](MemoryEntry& entry, const Json& value) {
        auto& there = entry.Heard[1 - place];
        const auto heard = std::exchange(entry.Heard[place], {value});
        entry.Late[place] << heard.mid(1);
        entry.Late[place].removeOne(value);
        // Another device may have carried there what was replaced here.
        for (const auto& old : heard)
            if (mayTellOldValues && !there.isEmpty() && !there.contains(old))
                there.prepend(old);
    });
}

} // namespace Memory
