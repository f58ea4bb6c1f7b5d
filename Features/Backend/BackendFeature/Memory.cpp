#include "Features/Backend/BackendFeature/Memory.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Gains.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Platform/Chance.h"

/// What one back end holds, as far as this installation knows.
struct MemoryOfBackEnd {
    /// What it has last told or confirmed; null until it has told.
    Json There;
    /// States that were sent without an answer. The back end may hold one of them by now.
    QList<Json> Coming;
    /// Revisions of states that had no answer when their run of the game ended. They may still arrive, and set the back end back.
    QList<Json> Late;

    // In this run

    bool IsHeard = false;
    /// The last answer has come, so `There` is what the back end holds.
    bool IsSure = false;
    /// What it lacks, if that was worked out since the last change.
    std::optional<Json> Due;
};

struct MemoryOfKind {
    /// What the player has.
    Json Own;
    /// What earlier installations have left the player, as far as this one knows.
    Json Base;
    /// What the player had at the first start after the last run in which a back end has told anything.
    Json Start;
    /// The number of the run that has written these values.
    int LastRun = 0;
    std::array<MemoryOfBackEnd, 2> BackEnds;

    // In this run

    static constexpr int MostRuns = 1000;
    int Run = static_cast<int>(Chance::Source().bounded(MostRuns));
    /// What the player had when this run began.
    Json Loaded;
    /// Where the preferences have lost something: what the profile shows instead, until a back end tells.
    Json Left = Json::Object();
};

/// By kind.
struct Memories {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<MemoryOfKind, std::size(Memory::Kinds)>> value
        = std::make_shared<std::array<MemoryOfKind, std::size(Memory::Kinds)>>();
};

namespace Memory {

namespace {

// Values

/// A missing number is the same as 0.
bool AreSame(const Json& one, const Json& other)
{
    return one == other || (one.IsNull() && other == Json(0)) || (other.IsNull() && one == Json(0));
}

/// Back ends can remove a text, but not a number.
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

Json Remembered(Json values)
{
    for (const auto& name : values.Names())
        if (!IsRemembered(name))
            values.Remove(name);
    return values;
}

// On the disk

constexpr const char* preferences[] = {"RememberedUserData", "RememberedStatistics", "RememberedLooks"};

MemoryOfKind Read(Kind kind)
{
    const auto stored = Json::Read(Preferences::Text(preferences[int(kind)]).toUtf8());
    const auto backEnd = [&](const QString& name) {
        return MemoryOfBackEnd{stored[name]["There"], stored[name]["Coming"].Items(), stored[name]["Late"].Items()};
    };
    return {stored["Own"], stored["Base"], stored["Start"], stored["Run"].Int(), {backEnd("PlayFab"), backEnd("Nakama")}};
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

void Save(Kind kind)
{
    auto& memory = Of(kind);
    auto& [ofPlayFab, ofNakama] = memory.BackEnds;
    ofPlayFab.Due = ofNakama.Due = {};
    const auto written = [](const MemoryOfBackEnd& backEnd) {
        return Json{{"There", backEnd.There}, {"Coming", Json::Array(backEnd.Coming)}, {"Late", Json::Array(backEnd.Late)}};
    };
    const Json stored{{"Own", memory.Own}, {"Base", memory.Base}, {"Start", ofPlayFab.IsHeard || ofNakama.IsHeard ? Json() : memory.Start},
        {"Run", memory.Run}, {"PlayFab", written(ofPlayFab)}, {"Nakama", written(ofNakama)}};
    Preferences::Set(preferences[int(kind)], stored.WriteText());
}

// Revisions

/// The revisions of an account that holds nothing, of a new player, and of an account that only old versions of the game have
/// written.
constexpr int ofNothing = -1, ofNewPlayer = 0, ofOldVersion = 1;

int RevisionOf(const Json& state)
{
    return state.Names().isEmpty() ? ofNothing : state[Revision].IsNull() ? ofOldVersion : state[Revision].Int();
}

/// Gives the state the next revision: the number of changes so far, and in its last digits the number of this run.
Json Stamped(Kind kind, Json state)
{
    // The back ends' profiles have no place for a revision.
    if (kind == Kind::Looks)
        return state;
    const auto& memory = Of(kind);
    const auto changes = RevisionOf(memory.Own) / MemoryOfKind::MostRuns + 1;
    const auto next = changes * MemoryOfKind::MostRuns + memory.Run;
    return state.Set(Revision, kind == Kind::UserData ? Json(QString::number(next)) : Json(next));
}

// What the player has

/// Where the profile differs from what is remembered. A membership that has ended ("-") doesn't count, as a wrong clock may have
/// ended it.
Json ChangesIn(Kind kind)
{
    auto changes = Json::Object();
    const auto known = Updated(Of(kind).Own, Of(kind).Left);
    for (const auto& [name, value] : PlayerProfile::Remembered(kind).Members())
        if (const auto had = known[name]; !AreSame(had, value) && (value != Json("-") || had.IsNull()))
            changes.Set(name, value);
    return changes;
}

/// Fills an empty memory from the profile. If an older version of the game was played here, which had no memory, nobody knows what
/// the player began with, so the base is empty.
void BeginAnew(Kind kind)
{
    auto& memory = Of(kind);
    memory.Own = PlayerProfile::Remembered(kind).Set(Revision, ofNewPlayer);
    memory.Base = Preferences::Has("Credit") ? Json{{Revision, ofNewPlayer}} : memory.Own;
    memory.Own = Stamped(kind, memory.Own);
}

/// The preferences may have lost something: notes what the profile shows instead. Values that the memory doesn't know are not lost.
/// Older versions of the game didn't remember them.
void NoteLoss(Kind kind)
{
    auto& memory = Of(kind);
    for (const auto& [name, value] : ChangesIn(kind).Members()) {
        if (memory.Own.Has(name)) {
            memory.Left.Set(name, value);
        } else {
            memory.Own.Set(name, value);
            memory.Base.Set(name, value);
        }
    }
}

/// What the player has and `there` has not.
Json Lacking(Kind kind, const Json& there)
{
    const auto& own = Of(kind).Own;
    auto lacking = Json::Object();
    for (const auto& name : Updated(there, own).Names()) {
        const auto right = own.Has(name) || CanBeRemoved(there[name]) ? own[name] : Json(0);
        if (right != there[name])
            lacking.Set(name, right);
    }
    if (kind == Kind::Looks)
        lacking.Remove(Revision);
    return lacking;
}

// What a back end tells

/// The told values that are in none of the known states. Null stands for a value that is gone.
Json NewsIn(const Json& told, const QList<Json>& known)
{
    auto news = Json::Object();
    for (const auto& name : Updated(known.first(), told).Names())
        if (name != Revision && std::ranges::none_of(known, [&](const Json& state) { return AreSame(state[name], told[name]); }))
            news.Set(name, told[name]);
    return news;
}

/// A missing number is 0, unless nothing but the revision is known of the state.
Json NumberIn(const Json& state, const QString& name)
{
    return state.Has(name) || state.Names().size() < 2 ? state[name] : Json(0);
}

/// Adds news to what the player has. If he had 1000 coins (`before`), has won 50 (`own`), and the account is told to hold 3000, he
/// has 3050.
Json Joined(Json own, const Json& before, const Json& news)
{
    for (const auto& [name, told] : news.Members()) {
        const auto isUntouched = AreSame(own[name], before[name]);
        if (!told.IsNull())
            own.Set(name, isUntouched ? told : Gains::OnTopOf(told, name, NumberIn(before, name), own[name]));
        else if (isUntouched && CanBeRemoved(own[name]))
            own.Remove(name);
    }
    return own;
}

/// Makes a base of what a back end tells. Usually that is the same. But say the player had 500 coins and has spent 400, and the
/// first back end tells 300: he has none left. The second one may tell 2000, of which he must still have spent 400. So the base
/// holds 400 coins, not 300.
Json WithDebts(Json told, const Json& before, const Json& own)
{
    for (const auto& [name, value] : told.Members()) {
        const auto spent = before[name].Long() - own[name].Long();
        const auto isCount = !value.IsText() || name == "OwnedLootBoxes";
        if (isCount && spent > value.Long())
            told.Set(name, value.IsText() ? Json(QString::number(spent)) : Json(spent));
    }
    return told;
}

/// The back end held `before`, and only the studio can have changed it since. If the studio forces its values, they replace the
/// player's.
News TakeFromStudio(Kind kind, const Json& told, const Json& before, const QList<Json>& known)
{
    auto& own = Of(kind).Own;
    const auto news = NewsIn(told, known + QList{own});
    if (news.Names().isEmpty())
        return News::None;
    const auto isForced = news.Has("ForceStats");
    own = isForced ? Updated(own, told).Set(Revision, own[Revision]) : Joined(own, before, news);
    own = Stamped(kind, own);
    return isForced ? News::Forced : News::Some;
}

/// The last state that this installation has in common with what is told. What the player has done here since is to be added.
Json LastInCommon(Kind kind, MyCurrentBackend backend, const Json& told)
{
    const auto& memory = Of(kind);
    if (Of(kind, backend).There.IsNull())
        return memory.Base;
    const auto revision = RevisionOf(told);
    const auto isOfLastRun = revision == RevisionOf(memory.Loaded) || revision % MemoryOfKind::MostRuns == memory.LastRun;
    return isOfLastRun ? memory.Loaded : memory.Start;
}

/// What is told goes further than this installation knows. It becomes the new base, and what the player has done here is added to
/// it.
News TakeBase(Kind kind, const Json& told, const Json& before)
{
    auto& memory = Of(kind);
    const auto had = memory.Own;
    memory.Base = memory.Start = memory.Loaded = WithDebts(told, before, had);
    auto& own = memory.Own = Joined(had, before, NewsIn(told, {before}));
    PlayerProfile::TakeBackRewards(Gains::HadTwice(told["Achievements"], before["Achievements"], had["Achievements"]));
    if (RevisionOf(told) > RevisionOf(own))
        own.Set(Revision, told[Revision]);
    if (!Lacking(kind, told).Names().isEmpty())
        own = Stamped(kind, own);
    return own == had ? News::None : News::Some;
}

/// Decides by the revision what becomes of what is told. The header explains the three cases.
News Take(Kind kind, MyCurrentBackend backend, const Json& told)
{
    const auto& memory = Of(kind);
    const auto& here = Of(kind, backend);
    // A new account gets its first write in parts, and the revision with a late one.
    const auto isPart = here.There == Json::Object() && told[Revision].IsNull();
    const auto revision = isPart ? ofNothing : RevisionOf(told);
    const auto isTold = [revision](const Json& state) { return RevisionOf(state) == revision; };

    // 1. The revision is known here, so only the studio can have changed anything.
    const auto known = QList{here.There} + here.Coming;
    if (const auto same = std::ranges::find_if(known, isTold); same != known.end())
        return TakeFromStudio(kind, told, *same, known);
    // If old versions of the game have written both this and the base, either may have missed something: then nobody knows what was
    // there before.
    if (backend == MyCurrentBackend::Playfab && isTold(memory.Base))
        return TakeFromStudio(kind, told, revision == ofOldVersion ? Json() : memory.Base, {memory.Base});
    // 2. The player has gone on further than this installation knows.
    if (revision > RevisionOf(memory.Base) && !here.Late.contains(revision))
        return TakeBase(kind, told, LastInCommon(kind, backend, told));
    // 3. The back end has missed something, or was set back.
    return News::None;
}

/// Goes on from the highest revision that was sent. It is used up, even if that write was given up.
void PassRevisions(Kind kind, const QList<Json>& offered)
{
    auto& own = Of(kind).Own;
    for (const auto& state : offered)
        if (state[Revision].Int() > own[Revision].Int())
            own = Stamped(kind, own.Set(Revision, state[Revision]));
}

/// Remembers what was sent before this run, and may still arrive.
void NoteLate(MemoryOfBackEnd& here)
{
    constexpr int mostLate = 20;
    for (const auto& state : std::exchange(here.Coming, {}))
        here.Late << RevisionOf(state);
    here.Late = here.Late.last(std::min<qsizetype>(here.Late.size(), mostLate));
}

} // namespace

bool IsRemembered(const QString& name)
{
    return !Orders.contains(name) && name != TimeOnline && name != "MutedMark" && name != "ForceStat";
}

Json Own(Kind kind)
{
    return Of(kind).Own;
}

void Keep(Kind kind, const Json& changes)
{
    auto& own = Of(kind).Own;
    const auto changed = Updated(own, Remembered(changes));
    if (changed == own)
        return;
    own = Stamped(kind, changed);
    Save(kind);
}

void TakeStock()
{
    for (const auto kind : Kinds) {
        auto& own = Of(kind).Own;
        auto& left = Of(kind).Left;
        auto changes = ChangesIn(kind);
        for (const auto& [name, value] : changes.Members())
            if (left.Has(name)) {
                changes.Set(name, Gains::OnTopOf(own[name], name, left[name], value));
                left.Set(name, value);
            }
        Keep(kind, changes);
    }
}

void Begin()
{
    for (const auto kind : Kinds) {
        auto& memory = Of(kind);
        // A backup has brought these preferences back. What was unsent when it was made has been sent since, or is lost.
        if (Preferences::WereRestored())
            memory.Base = memory.Start = memory.Own;
        memory.Own.Names().isEmpty() ? BeginAnew(kind) : NoteLoss(kind);
        memory.Loaded = memory.Own;
        if (memory.Start.IsNull())
            memory.Start = memory.Own;
        Save(kind);
    }
}

void Losing(const std::function<void()>& deletion)
{
    TakeStock();
    deletion();
    for (const auto kind : Kinds) {
        NoteLoss(kind);
        Save(kind);
    }
}

News Hear(Kind kind, MyCurrentBackend backend, const Json& all)
{
    const auto told = Remembered(all);
    auto& here = Of(kind, backend);
    const auto news = Take(kind, backend, told);
    PassRevisions(kind, here.Coming);
    if (!std::exchange(here.IsHeard, true))
        NoteLate(here);
    here.There = told;
    here.IsSure = true;
    Save(kind);
    const auto isGivenBack = !std::exchange(Of(kind).Left, Json::Object()).Names().isEmpty();
    return news == News::None && isGivenBack ? News::Some : news;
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
    auto due = Due(kind, backend);
    for (const auto& [name, value] : offered.Members())
        due.Set(name, value);
    return Updated(Own(kind), Remembered(offered)) == Own(kind) ? due : Stamped(kind, due);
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
    // Noted twice at most, however often the same is sent: once for the write that will be confirmed, and once for others that may
    // arrive after it.
    if (const auto sent = Updated(here.There, Remembered(values)); here.Coming.count(sent) < 2)
        here.Coming << sent;
    here.IsSure = false;
    Save(kind);
}

void NoteTaken(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& here = Of(kind, backend);
    here.There = Updated(here.There, Remembered(values));
    here.Coming.removeOne(here.There);
    here.IsSure = true;
    Save(kind);
}

} // namespace Memory
