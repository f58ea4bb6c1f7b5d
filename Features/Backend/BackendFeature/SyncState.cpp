#include "Features/Backend/BackendFeature/SyncState.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Platform/Chance.h"

/// What one back end holds, as far as this installation knows.
struct MemoryOfBackEnd {
    /// What it has last told or confirmed; null until it has told.
    Json There;
    /// What it would hold after each write that it has not answered.
    QList<Json> Coming;
    /// The revisions of such writes from earlier runs. One may still arrive, and set back what the back end holds.
    QList<Json> Late;

    // In this run

    bool IsHeard = false;
    /// The runs that it names, such as "5012-7341". Only the user data tell them.
    QString Runs;
    /// It has answered everything since it was heard.
    bool IsSure = false;
    /// What it lacks; nothing if that must be worked out anew.
    std::optional<Json> Due;
};

struct MemoryOfKind {
    /// What the player has.
    Json Own;
    /// What earlier installations have left him, as far as this one knows, with the debts that `WithDebts` adds.
    Json Base;
    /// The "Run" and what he "Had" at its start, for this run and those before it in which he has done anything, back to the last in
    /// which both back ends were heard.
    QList<Json> Starts;
    std::array<MemoryOfBackEnd, 2> BackEnds;

    // In this run

    /// What the profile has in place of values that the preferences have lost. `Own` still has those, and the profile gets them back
    /// as soon as a back end has told anything.
    Json Left = Json::Object();
};

/// One memory for each `Kind`, in the same order.
struct Memories {
    using Kind = Core<Unique>;
    std::shared_ptr<std::array<MemoryOfKind, std::size(SyncState::Kinds)>> value
        = std::make_shared<std::array<MemoryOfKind, std::size(SyncState::Kinds)>>();
    /// Runs are told apart by a number that each draws.
    int Run = static_cast<int>(Chance::Generator().bounded(1'000'000'000));
};

namespace SyncState {

namespace {

// Values

/// A missing number is as good as 0.
bool AreSame(const Json& one, const Json& other)
{
    return one == other || (one.IsNull() && other == Json(0)) || (other.IsNull() && one == Json(0));
}

/// The back ends remove texts only. A number can at best become 0.
bool CanBeRemoved(const Json& value)
{
    return value.IsText();
}

/// The state after these changes, in which null removes a value.
Json Updated(Json state, const Json& changes)
{
    for (const auto& [name, value] : changes.Members())
        value.IsNull() ? state.Remove(name) : void(state.Set(name, value));
    return state;
}

Json SyncedOnly(Json values)
{
    for (const auto& name : values.Names())
        if (!IsSynced(name))
            values.Remove(name);
    return values;
}

// On the disk

constexpr const char* preferences[] = {"RememberedUserData", "RememberedStatistics", "RememberedLooks"};

MemoryOfKind Read(Kind kind)
{
    const auto stored = Json::Read(Preferences::Text(preferences[int(kind)]).toUtf8());
    const auto backEnd = [&](const QString& name) {
        const auto& its = stored[name];
        return MemoryOfBackEnd{its["There"], its["Coming"].Items(), its["Late"].Items()};
    };
    auto starts = stored["Starts"].Items();
    // Older versions stored none. Their runs have one name together, by which they are known if a backup of them comes back.
    if (stored.Has("Own") && !stored.Has("Starts"))
        starts << Json{{"Run", "0"}};
    return {stored["Own"], stored["Base"], starts, {backEnd("PlayFab"), backEnd("Nakama")}};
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

/// The runs that the back ends have to know, written like those that they name.
QString RunsHere()
{
    return Preferences::Text("RememberedRuns");
}

/// Of too many, the first are forgotten.
void KeepRuns(const QString& earlier, const QString& later)
{
    constexpr int mostKept = 100;
    auto all = (earlier + '-' + later).split('-', Qt::SkipEmptyParts);
    all.removeDuplicates();
    Preferences::Set("RememberedRuns", all.last(std::min<qsizetype>(all.size(), mostKept)).join('-'));
}

void Save(Kind kind)
{
    auto& memory = Of(kind);
    auto& [ofPlayFab, ofNakama] = memory.BackEnds;
    ofPlayFab.Due = ofNakama.Due = {};
    const auto written = [](const MemoryOfBackEnd& backEnd) {
        return Json{{"There", backEnd.There}, {"Coming", Json::Array(backEnd.Coming)}, {"Late", Json::Array(backEnd.Late)}};
    };
    const auto starts = ofPlayFab.IsHeard && ofNakama.IsHeard ? QList<Json>() : memory.Starts;
    // What was done since then is sent later. Should these preferences come back after that, the back ends have to know the runs.
    if (!starts.isEmpty() && memory.Own != starts.first()["Had"]) {
        QStringList runs;
        for (const auto& start : starts)
            runs << start["Run"].Text();
        KeepRuns(RunsHere(), runs.join('-'));
    }
    const Json stored{{"Own", memory.Own}, {"Base", memory.Base}, {"Starts", Json::Array(starts)}, {"PlayFab", written(ofPlayFab)},
        {"Nakama", written(ofNakama)}};
    Preferences::Set(preferences[int(kind)], stored.WriteText());
}

// Revisions

/// The revisions of an account that holds nothing, of a new player, and of an account that only old versions of the game have
/// written.
constexpr int ofNothing = -1, ofNewPlayer = 0, ofOldVersion = 1;

/// A revision ends with these digits of the run in which it was made.
constexpr int mostRuns = 1000;

/// The user data change so often that within some years 32 bits are too few.
qint64 RevisionOf(const Json& state)
{
    return state.Names().isEmpty() ? ofNothing : state[Revision].IsNull() ? ofOldVersion : state[Revision].Long();
}

/// The state with the revision that comes next: 57123 stands for the 57th change, made in run 123.
Json Stamped(Kind kind, Json state)
{
    // The back ends have no place for a revision beside the name and the looks.
    if (kind == Kind::Looks)
        return state;
    const auto& memory = Of(kind);
    const auto changes = RevisionOf(memory.Own) / mostRuns + 1;
    // If a backup has come back, the run that made it may have gone on. So its digits are never used for this one.
    const auto before = memory.Starts.isEmpty() ? 0 : RevisionOf(memory.Starts.last()["Had"]) % mostRuns;
    const auto run = core.Get<Memories>().Run % (mostRuns - 1);
    const auto next = changes * mostRuns + (run < before ? run : run + 1);
    return state.Set(Revision, kind == Kind::UserData ? Json(QString::number(next)) : Json(next));
}

// What the player has

/// Where the profile differs from what is remembered.
Json ChangesIn(Kind kind)
{
    auto changes = Json::Object();
    const auto known = Updated(Of(kind).Own, Of(kind).Left);
    for (const auto& [name, value] : syncHooks.ProfileValues(kind, known).Members())
        if (!AreSame(known[name], value))
            changes.Set(name, value);
    return changes;
}

/// A new player begins with what the profile says. If the game was updated from a version without this memory, he is not new, and
/// nobody knows what he began with.
void BeginAnew(Kind kind)
{
    auto& memory = Of(kind);
    memory.Own = syncHooks.ProfileValues(kind, {}).Set(Revision, ofNewPlayer);
    memory.Base = Preferences::Has("Credit") ? Json{{Revision, ofNewPlayer}} : memory.Own;
    memory.Own = Stamped(kind, memory.Own);
}

/// The profile lacks what the preferences have lost. A value that is new to the memory is no loss: an older version of the game didn't
/// remember it.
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

/// The values that differ from those in all known states. Null stands for one that is gone.
Json NewsIn(const Json& told, const QList<Json>& known)
{
    auto news = Json::Object();
    for (const auto& name : Updated(known.first(), told).Names())
        if (name != Revision && std::ranges::none_of(known, [&](const Json& state) { return AreSame(state[name], told[name]); }))
            news.Set(name, told[name]);
    return news;
}

/// A number that is missing in a state is 0, unless the state has only a revision: then nothing is known of it.
Json NumberIn(const Json& state, const QString& name)
{
    return state.Has(name) || state.Names().size() < 2 ? state[name] : Json(0);
}

/// Adds up what the player has done here since `before` and what is new at the back end. If he had 1000 coins and has won 50, and
/// the back end tells 3000, he has 3050.
Json Joined(Json own, const Json& before, const Json& news)
{
    for (const auto& [name, told] : news.Members()) {
        const auto isUntouched = AreSame(own[name], before[name]);
        if (!told.IsNull())
            own.Set(name, isUntouched ? told : syncHooks.MergeValue(told, name, NumberIn(before, name), own[name]));
        else if (isUntouched && CanBeRemoved(own[name]))
            own.Remove(name);
    }
    return own;
}

/// The base that a back end's word makes: what it tells, but no number below what the player has spent here. Say he has spent 400 of
/// 500 coins, and the back end tells 300: he has none left. If the other one then tells 2000, he must have 1600 left. What he has
/// spent is the base less what he has, so the base has to be 400.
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

/// The studio has changed what was `before` at the back end. Values that it forces count whatever the player has.
MergeResult TakeFromStudio(Kind kind, const Json& told, const Json& before, const QList<Json>& known)
{
    auto& own = Of(kind).Own;
    const auto news = NewsIn(told, known + QList{own});
    if (news.Names().isEmpty())
        return MergeResult::Unchanged;
    // He has not done that here, so the other back end's word isn't added to it.
    for (auto& start : Of(kind).Starts)
        start.Set("Had", Joined(start["Had"], before, news));
    const auto isForced = news.Has("ForceStats");
    own = isForced ? Updated(own, told).Set(Revision, own[Revision]) : Joined(own, before, news);
    own = Stamped(kind, own);
    return isForced ? MergeResult::Forced : MergeResult::Changed;
}

/// What is told becomes the new base, and what the player has done here since `before` comes on top.
MergeResult TakeBase(Kind kind, const Json& told, const Json& before)
{
    auto& memory = Of(kind);
    const auto had = memory.Own;
    memory.Base = WithDebts(told, before, had);
    auto& own = memory.Own = Joined(had, before, NewsIn(told, {before}));
    syncHooks.RevokeDoubleRewards(told, before, had);
    if (RevisionOf(told) > RevisionOf(own))
        own.Set(Revision, told[Revision]);
    if (!Lacking(kind, told).Names().isEmpty())
        own = Stamped(kind, own);
    return own == had ? MergeResult::Unchanged : MergeResult::Changed;
}

/// The base, as it counts for this back end. The debts in it (see `WithDebts`) are for the one that has yet to tell; of one that has, its
/// own word counts. If either holds the very base, there are no debts, and the other has only missed something.
Json BaseFor(Kind kind, MyCurrentBackend backend)
{
    const auto& memory = Of(kind);
    const auto& there = Of(kind, backend).There;
    const auto isHeld = std::ranges::find(memory.BackEnds, memory.Base, &MemoryOfBackEnd::There) != memory.BackEnds.end();
    return isHeld || RevisionOf(there) != RevisionOf(memory.Base) ? memory.Base : there;
}

/// Former states here that the back end knows, as it tells this revision: all that was done until then has arrived there.
QList<Json> StatesKnownTo(Kind kind, MyCurrentBackend backend, qint64 revision)
{
    const auto& starts = Of(kind).Starts;
    const auto& there = Of(kind, backend).There;
    const auto runs = Of(Kind::UserData, backend).Runs.split('-');
    QList known{there, starts.first()["Had"]};
    for (qsizetype run = 0; run + 1 < starts.size(); ++run) {
        const auto& hadAfterwards = starts[run + 1]["Had"];
        // A back end that has never been heard here can't know what was done here, even if the numbers are the same.
        const auto isTold = !there.IsNull() && RevisionOf(hadAfterwards) == revision;
        if (isTold || runs.contains(starts[run]["Run"].Text()))
            known << hadAfterwards;
    }
    return known;
}

/// The last state here that the back end knows, before both went on. Say the player had 1000 coins, won 50 in one run and 20 in the next,
/// and the back end names the first of these runs: then he had 1050, and only the 20 come on top of its word.
Json LastInCommon(Kind kind, MyCurrentBackend backend, qint64 revision)
{
    auto last = BaseFor(kind, backend);
    for (const auto& state : StatesKnownTo(kind, backend, revision))
        if (RevisionOf(state) > RevisionOf(last) && RevisionOf(state) <= revision)
            last = state;
    return last;
}

/// Finds out whose word it is. The numbers are those of the three cases in the header.
MergeResult Take(Kind kind, MyCurrentBackend backend, const Json& told)
{
    const auto& memory = Of(kind);
    const auto& here = Of(kind, backend);
    // A new account gets its first write in several parts, and the revision may come with the last.
    const auto isPart = here.There == Json::Object() && told[Revision].IsNull();
    const auto revision = isPart ? ofNothing : RevisionOf(told);
    const auto isTold = [revision](const Json& state) { return RevisionOf(state) == revision; };

    // 1. It is known, but for what the studio has changed.
    const auto known = QList{here.There} + here.Coming;
    if (const auto same = std::ranges::find_if(known, isTold); same != known.end())
        return TakeFromStudio(kind, told, *same, known);
    // If only old versions of the game have written to both accounts, neither has a revision. Either may have missed something then,
    // and nobody knows what they held before.
    if (backend == MyCurrentBackend::Playfab && isTold(memory.Base))
        return TakeFromStudio(kind, told, revision == ofOldVersion ? Json() : memory.Base, {memory.Base});
    // 2. The player has gone on further.
    if (revision > RevisionOf(memory.Base) && !here.Late.contains(revision))
        return TakeBase(kind, told, LastInCommon(kind, backend, revision));
    // 3. It is outdated.
    return MergeResult::Unchanged;
}

/// Skips the revisions of writes that were given up, as they may be stored all the same.
void PassRevisions(Kind kind, const QList<Json>& offered)
{
    auto& own = Of(kind).Own;
    for (const auto& state : offered)
        if (state[Revision].Long() > own[Revision].Long())
            own = Stamped(kind, own.Set(Revision, state[Revision]));
}

/// From the first word in a run on, the unanswered writes of earlier runs count as late.
void NoteLate(MemoryOfBackEnd& here)
{
    constexpr int mostLate = 20;
    for (const auto& state : std::exchange(here.Coming, {}))
        here.Late << RevisionOf(state);
    here.Late = here.Late.last(std::min<qsizetype>(here.Late.size(), mostLate));
}

} // namespace

bool IsSynced(const QString& name)
{
    return !AdminCommandKeys.contains(name) && name != TimeOnline && name != Runs && name != "MutedMark" && name != "ForceStat";
}

Json Local(Kind kind)
{
    return Of(kind).Own;
}

void ChangeLocal(Kind kind, const Json& changes)
{
    auto& own = Of(kind).Own;
    const auto changed = Updated(own, SyncedOnly(changes));
    if (changed == own)
        return;
    own = Stamped(kind, changed);
    Save(kind);
}

void ReadProfileChanges()
{
    for (const auto kind : Kinds) {
        auto& own = Of(kind).Own;
        auto& left = Of(kind).Left;
        auto changes = ChangesIn(kind);
        for (const auto& [name, value] : changes.Members())
            if (left.Has(name)) {
                changes.Set(name, syncHooks.MergeValue(own[name], name, left[name], value));
                left.Set(name, value);
            }
        ChangeLocal(kind, changes);
    }
}

void StartRun()
{
    for (const auto kind : Kinds) {
        auto& memory = Of(kind);
        memory.Own.Names().isEmpty() ? BeginAnew(kind) : NoteLoss(kind);
        // If the account has gone on after the disk was full, it has all that the preferences hold.
        if (Preferences::HaveLostChanges())
            memory.Starts.clear();
        // If the last run has changed nothing, it need not be known.
        if (!memory.Starts.isEmpty() && memory.Starts.last()["Had"] == memory.Own)
            memory.Starts.removeLast();
        // Of too many, the first two runs become one: a back end that knows the second one also knows the first.
        if (constexpr int mostStarts = 10; memory.Starts.size() == mostStarts) {
            const auto first = memory.Starts.takeFirst();
            memory.Starts.first().Set("Had", first["Had"]);
        }
        memory.Starts << Json{{"Run", QString::number(core.Get<Memories>().Run)}, {"Had", memory.Own}};
        Save(kind);
    }
}

void RestoreAfter(const std::function<void()>& deletion)
{
    ReadProfileChanges();
    const auto runs = RunsHere();
    deletion();
    KeepRuns(runs, {});
    for (const auto kind : Kinds) {
        NoteLoss(kind);
        Save(kind);
    }
}

MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& all)
{
    const auto told = SyncedOnly(all);
    auto& here = Of(kind, backend);
    if (kind == Kind::UserData) {
        here.Runs = all[Runs].Text();
        KeepRuns(here.Runs, RunsHere());
    }
    const auto news = Take(kind, backend, told);
    PassRevisions(kind, here.Coming);
    if (!std::exchange(here.IsHeard, true))
        NoteLate(here);
    here.There = told;
    here.IsSure = true;
    Save(kind);
    const auto isGivenBack = !std::exchange(Of(kind).Left, Json::Object()).Names().isEmpty();
    return news == MergeResult::Unchanged && isGivenBack ? MergeResult::Changed : news;
}

bool HasReported(Kind kind, MyCurrentBackend backend)
{
    return Of(kind, backend).IsHeard;
}

bool NeedsRuns(Kind kind)
{
    return Of(kind).Starts.size() > 1;
}

QString MissingRuns(MyCurrentBackend backend)
{
    const auto runs = RunsHere();
    return runs == Of(Kind::UserData, backend).Runs ? QString() : runs;
}

const Json& MissingValues(Kind kind, MyCurrentBackend backend)
{
    auto& here = Of(kind, backend);
    if (!here.Due)
        here.Due = here.There.IsNull() ? Json::Object() : Lacking(kind, here.There);
    return *here.Due;
}

Json MissingValuesWith(Kind kind, MyCurrentBackend backend, const Json& offered)
{
    auto due = MissingValues(kind, backend);
    for (const auto& [name, value] : offered.Members())
        due.Set(name, value);
    return Updated(Local(kind), SyncedOnly(offered)) == Local(kind) ? due : Stamped(kind, due);
}

Json RemoteValues(Kind kind, MyCurrentBackend backend)
{
    return Of(kind, backend).There;
}

bool NeedsFetch(Kind kind, MyCurrentBackend backend)
{
    return !Of(kind, backend).IsSure;
}

void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& here = Of(kind, backend);
    // A write may be repeated for hours, but is noted twice at most: once for the one that will be taken, and once for all that may
    // arrive later.
    if (const auto sent = Updated(here.There, SyncedOnly(values)); here.Coming.count(sent) < 2)
        here.Coming << sent;
    here.IsSure = false;
    Save(kind);
}

void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values)
{
    auto& here = Of(kind, backend);
    if (values.Has(Runs))
        here.Runs = values[Runs].Text();
    here.There = Updated(here.There, SyncedOnly(values));
    here.Coming.removeOne(here.There);
    here.IsSure = true;
    Save(kind);
}

} // namespace SyncState
