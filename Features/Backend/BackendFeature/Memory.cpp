#include "Features/Backend/BackendFeature/Memory.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Gains.h"
#include "Features/Backend/BackendFeature/OldMemory.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"

/// What one back end holds, as far as this installation knows.
struct MemoryOfBackEnd {
    /// What it has last told or confirmed; null until it has told.
    Json There;
    /// What may be there as well: what was sent without an answer, and what the other one has told. Until the back end speaks
    /// for the first time, also what this installation began with.
    QList<Json> Coming;

    // In this run

    bool IsHeard = false;
    /// No answer was lost since it has told or confirmed.
    bool IsSure = false;
    /// What it lacks, if that was asked since the last change.
    std::optional<Json> Due;

    QList<Json> Known() const { return There.IsNull() ? Coming : QList{There} + Coming; }
};

struct MemoryOfKind {
    Json Own;
    std::array<MemoryOfBackEnd, 2> BackEnds;
};

/// By kind.
struct Memories {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<MemoryOfKind, std::size(Memory::Kinds)>> value
        = std::make_shared<std::array<MemoryOfKind, std::size(Memory::Kinds)>>();
};

namespace Memory {

namespace {

constexpr const char* preferences[] = {"RememberedUserData", "RememberedStatistics", "RememberedLooks"};
/// Who has never stored any is older than it, and comes after a new player.
constexpr int ofNothing = -1, ofNewPlayer = 0, ofOldVersion = 1;

int RevisionOf(const Json& state)
{
    return state.Names().isEmpty() ? ofNothing : state.Has(Revision) ? state[Revision].Int() : ofOldVersion;
}

const Json& NewestOf(const QList<Json>& states)
{
    return *std::ranges::max_element(states, {}, RevisionOf);
}

/// Who has never had any of something has 0.
bool AreSame(const Json& one, const Json& other)
{
    return one == other || (one.IsNull() && other == Json(0)) || (other.IsNull() && one == Json(0));
}

/// The back ends never let a number go.
bool CanBeRemoved(const Json& value)
{
    return value.IsText();
}

/// Null stands for a value that is gone.
Json Updated(Json state, const Json& changes)
{
    for (const auto& [name, value] : changes.Members())
        value.IsNull() ? state.Remove(name) : void(state.Set(name, value));
    return state;
}

MemoryOfKind Read(Kind kind)
{
    const auto key = preferences[int(kind)];
    const auto stored = Preferences::Has(key) ? Json::Read(Preferences::Text(key).toUtf8()) : OldMemory::Translated(kind);
    const auto backEnd = [&](const QString& name) { return MemoryOfBackEnd{stored[name]["There"], stored[name]["Coming"].Items()}; };
    return {stored["Own"], {backEnd("PlayFab"), backEnd("Nakama")}};
}

MemoryOfKind& Of(Kind kind)
{
    if (!core.Has<Memories>()) {
        auto& memories = *core.Replace<Memories>().Get<Memories>().value;
        for (const auto each : Kinds)
            memories[int(each)] = Read(each);
    }
    return (*core.Get<Memories>().value)[int(kind)];
}

MemoryOfBackEnd& Of(Kind kind, MyCurrentBackend backend)
{
    return Of(kind).BackEnds[backend == MyCurrentBackend::Nakama];
}

MyCurrentBackend OtherThan(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Nakama ? MyCurrentBackend::Playfab : MyCurrentBackend::Nakama;
}

void Save(Kind kind)
{
    auto& [own, backEnds] = Of(kind);
    for (auto& backEnd : backEnds)
        backEnd.Due.reset();
    const auto written = [](const MemoryOfBackEnd& backEnd) {
        return Json{{"There", backEnd.There}, {"Coming", Json::Array(backEnd.Coming)}};
    };
    const Json stored{{"Own", own}, {"PlayFab", written(backEnds[0])}, {"Nakama", written(backEnds[1])}};
    Preferences::Set(preferences[int(kind)], stored.WriteText());
}

// What the player has

/// What the profile says otherwise. A membership that a wrong clock has ended is not gone.
Json ChangesIn(Kind kind)
{
    auto changes = Json::Object();
    const auto& own = Of(kind).Own;
    for (const auto& [name, value] : PlayerProfile::Remembered(kind).Members())
        if (const auto had = own[name]; !AreSame(had, value) && (value != Json("-") || had.IsNull()))
            changes.Set(name, value);
    return changes;
}

/// A new player has what the profile says. Of one whose game is older than the memory, nobody knows what he began with.
void BeginAnew(Kind kind)
{
    auto& [own, backEnds] = Of(kind);
    own = PlayerProfile::Remembered(kind);
    auto start = Preferences::Has("Credit") ? Json::Object() : own;
    start.Set(Revision, ofNewPlayer);
    for (auto& backEnd : backEnds)
        backEnd.Coming = {start};
    Save(kind);
}

/// The preferences have lost something. To whom it was never there, it is news.
void Forget(Kind kind)
{
    const auto lost = ChangesIn(kind);
    auto& [own, backEnds] = Of(kind);
    own = Updated(own, lost);
    for (auto& backEnd : backEnds) {
        if (!backEnd.There.IsNull())
            backEnd.There = Updated(backEnd.There, lost);
        for (auto& state : backEnd.Coming)
            state = Updated(state, lost);
    }
    Save(kind);
}

/// With the revision that they make. Profiles have no place for one.
Json Stamped(Kind kind, Json changes)
{
    if (kind == Kind::Looks)
        return changes;
    const auto& [own, backEnds] = Of(kind);
    auto last = std::max(RevisionOf(own), ofOldVersion);
    for (const auto& backEnd : backEnds)
        for (const auto& state : backEnd.Known())
            last = std::max(last, RevisionOf(state));
    return changes.Set(Revision, kind == Kind::UserData ? Json(QString::number(last + 1)) : Json(last + 1));
}

// What a back end tells

Json Remembered(Json values)
{
    for (const auto& name : values.Names())
        if (!IsRemembered(name))
            values.Remove(name);
    return values;
}

/// What was in none of these states. Null stands for a value that is gone.
Json NewsIn(const Json& told, const QList<Json>& known)
{
    auto news = Json::Object();
    for (const auto& name : Updated(known.first(), told).Names())
        if (name != Revision && std::ranges::none_of(known, [&](const Json& state) { return AreSame(state[name], told[name]); }))
            news.Set(name, told[name]);
    return news;
}

/// What the player has of something who went on from `before` to `own`, while the account went on to `told`.
Json Joined(const QString& name, const Json& before, const Json& own, const Json& told)
{
    if (told.IsNull())
        return own == before && CanBeRemoved(own) ? told : own;
    return AreSame(own, before) ? told : Gains::OnTopOf(told, name, before, own);
}

/// What the player has and `there` has not. A revision alone is nothing.
Json Lacking(Kind kind, const Json& there)
{
    const auto& own = Of(kind).Own;
    auto lacking = Json::Object();
    for (const auto& name : Updated(there, own).Names()) {
        const auto right = own.Has(name) || CanBeRemoved(there[name]) ? own[name] : Json(0);
        if (right != there[name])
            lacking.Set(name, right);
    }
    return lacking.Names() == QStringList{Revision} ? Json::Object() : lacking;
}

} // namespace

bool IsRemembered(const QString& name)
{
    return !Orders.contains(name) && name != TimeOnline && name != "MutedMark" && name != "ForceStat";
}

bool IsOrder(const Json& values)
{
    return !values.IsNull() && Remembered(values).Names().isEmpty();
}

Json Own(Kind kind)
{
    return Of(kind).Own;
}

void Keep(Kind kind, const Json& changes)
{
    if (changes.Names().isEmpty())
        return;
    auto& own = Of(kind).Own;
    own = Updated(own, Stamped(kind, Remembered(changes)));
    Save(kind);
}

void TakeStock()
{
    for (const auto kind : Kinds)
        Keep(kind, ChangesIn(kind));
}

void Begin()
{
    for (const auto kind : Kinds) {
        auto& [own, backEnds] = Of(kind);
        // What was unsent then may have been sent since.
        if (Preferences::WereRestored())
            for (auto& backEnd : backEnds)
                backEnd.Coming << own;
        own.Names().isEmpty() ? BeginAnew(kind) : Forget(kind);
    }
}

void Losing(const std::function<void()>& deletion)
{
    TakeStock();
    deletion();
    for (const auto kind : Kinds)
        Forget(kind);
}

News Hear(Kind kind, MyCurrentBackend backend, const Json& all)
{
    auto& own = Of(kind).Own;
    auto& here = Of(kind, backend);
    const auto told = Remembered(all);
    const auto known = here.Known();
    const auto& newest = NewestOf(known);
    const auto same = std::ranges::find(known, RevisionOf(told), RevisionOf);

    const auto isNewer = RevisionOf(told) > RevisionOf(newest);
    // To a new installation two may tell different things under one revision: the studio writes at PlayFab.
    const auto isUnheard = here.There.IsNull() && (backend == MyCurrentBackend::Nakama || RevisionOf(told) <= ofOldVersion);
    const auto isOutdated = !isNewer && (same == known.end() || isUnheard);
    const auto news = isNewer ? NewsIn(told, {newest}) : isOutdated ? Json::Object() : NewsIn(told, known + QList{own});
    const auto isForced = !isNewer && news.Has("ForceStats");

    const auto had = own;
    auto forOther = told;
    for (const auto& [name, value] : news.Members()) {
        const auto before = (isNewer ? newest : *same)[name];
        own = Updated(own, {{name, Joined(name, before, own[name], value)}});
        // Of what was spent here beyond that, the rest comes off what the other one may know.
        if (own[name] == Json(0))
            forOther.Set(name, before.Long() - had[name].Long());
    }
    if (isForced)
        own = Updated(own, told);
    if (isNewer)
        PlayerProfile::TakeBackRewards(Gains::HadTwice(told["Achievements"], newest["Achievements"], had["Achievements"]));
    here.There = told;
    // What was given up in this run may still arrive.
    if (!std::exchange(here.IsHeard, true))
        here.Coming.clear();
    here.IsSure = true;
    const auto hasNews = own != had;
    if (isNewer || hasNews) {
        // Each back end counts for itself: this comes after all that the other one was known to have.
        auto& other = Of(kind, OtherThan(backend));
        other.Coming << forOther.Set(Revision, std::max(RevisionOf(told), RevisionOf(NewestOf(other.Known())) + 1));
        own = Stamped(kind, own);
    }
    Save(kind);
    return isForced ? News::Forced : hasNews ? News::Some : News::None;
}

bool HasHeard(Kind kind, MyCurrentBackend backend)
{
    return Of(kind, backend).IsHeard;
}

const Json& Due(Kind kind, MyCurrentBackend backend)
{
    auto& here = Of(kind, backend);
    if (!here.Due)
        here.Due = here.There.IsNull() ? Json::Object() : Lacking(kind, here.There);
    return *here.Due;
}

Json DueWith(Kind kind, MyCurrentBackend backend, const Json& offered)
{
    return IsOrder(offered) ? offered : Stamped(kind, Updated(Due(kind, backend), offered));
}

Json There(Kind kind, MyCurrentBackend backend)
{
    return Of(kind, backend).There;
}

bool IsInDoubt(Kind kind, MyCurrentBackend backend)
{
    return !Of(kind, backend).IsSure;
}

void NoteSent(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& here = Of(kind, backend);
    here.Coming << Updated(here.There, values);
    here.IsSure = false;
    Save(kind);
}

void NoteTaken(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& here = Of(kind, backend);
    here.There = Updated(here.There, values);
    here.Coming.removeOne(here.There);
    here.IsSure = true;
    Save(kind);
}

} // namespace Memory
