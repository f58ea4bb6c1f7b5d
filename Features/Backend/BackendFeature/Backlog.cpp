/*
 * Remembers in the preferences what each back end still has to receive, so that a value that only
 * one of them took survives a restart and can be sent to the other later. For values that replace
 * each other, `Announce` returns a receipt, to be called with each back end that takes the write.
 * `SendUserData` and `SendStatistics` send what is owed and strike it off once accepted.
 * Statistics that add up are kept as changes instead: `AddChanges` collects them, `BeginAdding`
 * fixes the amounts to send, and `NoteAdded` settles them.
 */
#include "Features/Backend/BackendFeature/Backlog.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

/// For each kind and key, the numbers of the last write that was sent in this run and of the last that was taken.
struct WrittenKeys {
    using Kind = Core<Unique>;
    struct Numbers {
        int Sent = 0;
        int Taken = 0;
    };
    std::shared_ptr<QHash<QString, Numbers>> value = std::make_shared<QHash<QString, Numbers>>();
};

namespace Backlog {

namespace {

using enum MyCurrentBackend;

const QString userDataKind = "UserData", statisticsKind = "Statistics";
/// All changes that are owed, those among them that were sent, and the totals that these lead to.
const QString changesKind = "Changes", sentKind = "ChangesSent", expectedKind = "TotalsExpected";
constexpr auto nameKey = "BacklogName";
/// Until then the device's profile may be a new installation's, which must not replace the account.
constexpr auto hasReadPlayFabKey = "HasReadPlayFab";

// The result, such as "BacklogChangesSentNakama", is a preferences key. Renaming a part would
// orphan the debts that are already stored on devices.
QString KeyOf(MyCurrentBackend backend, const QString& kind)
{
    return "Backlog" + kind + (backend == Playfab ? "Playfab" : "Nakama");
}

/// A key that is to be removed is null.
Json Owed(MyCurrentBackend backend, const QString& kind)
{
    return Json::Read(Preferences::Text(KeyOf(backend, kind)).toUtf8());
}

void Keep(MyCurrentBackend backend, const QString& kind, const Json& owed)
{
    if (owed.Names().isEmpty())
        Preferences::Delete(KeyOf(backend, kind));
    else
        Preferences::Set(KeyOf(backend, kind), owed.WriteText());
}

// Creates missing entries with zeros. Don't hold the reference across another call, because
// inserting into a `QHash` can move its entries.
WrittenKeys::Numbers& NumbersOf(const QString& kind, const QString& key)
{
    if (!core.Has<WrittenKeys>())
        core.Replace<WrittenKeys>();
    return (*core.Get<WrittenKeys>().value)[kind + ' ' + key];
}

Receipt AnnounceWrite(const QString& kind, const Json& values)
{
    static int writes = 0;
    const auto number = ++writes;
    for (const auto& key : values.Names())
        NumbersOf(kind, key).Sent = number;
    // Taken when the write is announced, so a read of PlayFab that happens while the write is
    // under way doesn't count.
    const auto mayOwePlayFab = Preferences::Has(hasReadPlayFabKey);

    return [=, takers = std::make_shared<QSet<MyCurrentBackend>>()](MyCurrentBackend taker) {
        const auto other = taker == Playfab ? Nakama : Playfab;
        takers->insert(taker);
        // The first back end to take the write leaves a debt to the other. When the second takes
        // it too, `takers` contains both and the debt is cleared.
        const auto isOwed = !takers->contains(other) && (other == Nakama || mayOwePlayFab);
        auto toTaker = Owed(taker, kind), toOther = Owed(other, kind);
        for (const auto& [key, value] : values.Members()) {
            // Answers can arrive out of order. If write 3 was taken before write 2, the receipt
            // for 2 must not bring back its older value. An equal number passes, because the
            // second back end confirms the same write.
            if (NumbersOf(kind, key).Taken > number)
                continue;
            NumbersOf(kind, key).Taken = number;
            toTaker.Remove(key);
            if (isOwed)
                toOther.Set(key, value);
            else
                toOther.Remove(key);
        }
        Keep(taker, kind, toTaker);
        Keep(other, kind, toOther);
    };
}

template <class Map>
Map WithoutWritten(const QString& kind, Map map)
{
    // Numbers start at 1, so anything above 0 means that the key was written in this run and the
    // given value may be older.
    map.removeIf([&](auto entry) { return NumbersOf(kind, entry.key()).Sent > 0; });
    return map;
}

/// A key whose newer value is on its way must not be overtaken by the older.
Json Due(MyCurrentBackend backend, const QString& kind)
{
    auto owed = Owed(backend, kind);
    for (const auto& key : owed.Names())
        if (const auto [sent, taken] = NumbersOf(kind, key); sent > taken)
            owed.Remove(key);
    return owed;
}

auto Settling(MyCurrentBackend backend, const QString& kind, const Json& sent)
{
    // Reads the debts again when the answer arrives, because they may have changed during the
    // request. A key that has since received a different value stays owed. The parameters are
    // ignored, so the same function fits callbacks of either back end.
    return [=](const auto&...) {
        auto owed = Owed(backend, kind);
        for (const auto& [key, value] : sent.Members())
            if (owed[key] == value)
                owed.Remove(key);
        Keep(backend, kind, owed);
    };
}

Statistics NumbersIn(const Json& object)
{
    Statistics numbers;
    for (const auto& [name, value] : object.Members())
        numbers[name] = value.Int();
    return numbers;
}

/// Without the weekly rating of a week that is over.
Statistics Sums(MyCurrentBackend backend, const QString& kind)
{
    auto sums = NumbersIn(Owed(backend, kind));
    // `take` also removes "Week" from the result, so that it isn't mistaken for a statistic.
    if (sums.take("Week") != PlayfabTimeService::ThisWeek())
        sums.remove("WeeklyMMR_V3");
    return sums;
}

void AddToSums(MyCurrentBackend backend, const QString& kind, const QString& name, int change)
{
    auto sums = Sums(backend, kind);
    sums[name] += change;
    Json kept;
    // Sums of zero are dropped, and the week is stored only beside a remaining sum. With none
    // left, `kept` is empty and `Keep` deletes the preference.
    for (const auto& [key, sum] : sums.asKeyValueRange())
        if (sum != 0)
            kept.Set(key, sum).Set("Week", PlayfabTimeService::ThisWeek());
    Keep(backend, kind, kept);
}

/// Gives the sum that it replaces.
int ReplaceSum(MyCurrentBackend backend, const QString& kind, const QString& name, int sum)
{
    const auto old = Sums(backend, kind).value(name);
    AddToSums(backend, kind, name, sum - old);
    return old;
}

/// What a back end with this total still lacks.
int Lacking(MyCurrentBackend backend, const QString& name, int total)
{
    // Tells whether an addition whose answer was lost has arrived after all. Say 30 is owed, of
    // which 20 was sent at a total of 100, so 120 is expected. A total of 120 lacks only 10, but a
    // total of 100 still lacks all 30.
    const auto hasArrived = total == Sums(backend, expectedKind).value(name);
    return Sums(backend, changesKind).value(name) - (hasArrived ? Sums(backend, sentKind).value(name) : 0);
}

} // namespace

Receipt Announce(const Data& data, const QStringList& removedKeys)
{
    Json values(data);
    for (const auto& key : removedKeys)
        values.Set(key, {});
    // Keys in `Orders` are never recorded as owed, so they aren't passed from one back end to the
    // other.
    for (const auto& order : Orders)
        values.Remove(order);
    return AnnounceWrite(userDataKind, values);
}

Receipt Announce(const Statistics& statistics)
{
    Json values;
    for (const auto& [name, value] : statistics.asKeyValueRange())
        if (!NakamaServiceBase::AddsUp(name))
            values.Set(name, value);
    return AnnounceWrite(statisticsKind, values);
}

Data Unwritten(Data data)
{
    return WithoutWritten(userDataKind, std::move(data));
}

Statistics Unwritten(Statistics statistics)
{
    return WithoutWritten(statisticsKind, std::move(statistics));
}

// What is owed is newer than what the back end sent, so it overrides `data`, and null values
// remove their keys.
Data Completed(MyCurrentBackend backend, Data data)
{
    for (const auto& [key, value] : Owed(backend, userDataKind).Members()) {
        if (value.IsNull())
            data.remove(key);
        else
            data.insert(key, value.Text());
    }
    return data;
}

Statistics Completed(MyCurrentBackend backend, const Statistics& totals)
{
    auto statistics = totals;
    statistics.insert(NumbersIn(Owed(backend, statisticsKind)));
    // Here the change is added to the back end's total, not put in its place: a total of 50 with
    // 10 lacking gives 60.
    for (const auto& name : Changes(backend).keys())
        statistics[name] = totals.value(name) + Lacking(backend, name, totals.value(name));
    return statistics;
}

void SendUserData(MyCurrentBackend backend)
{
    // Recorded even if nothing is due, because from now on a write that only Nakama takes may be
    // owed to PlayFab.
    if (backend == Playfab)
        Preferences::Set(hasReadPlayFabKey, 1);
    const auto due = Due(backend, userDataKind);
    if (due.Names().isEmpty())
        return;
    PlayFab::UpdateUserDataRequest request{.Permission = PlayFab::UserDataPermission::Public};
    for (const auto& [key, value] : due.Members()) {
        if (value.IsNull())
            request.KeysToRemove.append(key);
        else
            request.Data.insert(key, value.Text());
    }
    // If the request fails, `settle` isn't called, and the debts stay for a later call.
    const auto settle = Settling(backend, userDataKind, due);
    if (backend == Playfab)
        PlayFabClientAPI::Client().UpdateUserData(request, settle, {});
    else
        Nakama_V2Service::instance().SetUserData(request.Data, "UserData", settle, {}, request.KeysToRemove);
}

void SendStatistics(MyCurrentBackend backend)
{
    const auto due = Due(backend, statisticsKind);
    if (due.Names().isEmpty())
        return;
    const auto settle = Settling(backend, statisticsKind, due);
    if (backend == Playfab)
        PlayFabClientAPI::Client().UpdatePlayerStatistics({Translation::UpdatesOf(NumbersIn(due))}, settle, {});
    else
        BackendStatisticService::SetOnNakama(NumbersIn(due), settle, {});
}

void AddChanges(const Statistics& changes)
{
    // Each back end has its own total and may receive the change at a different time, so each gets
    // its own sum.
    for (const auto backend : {Playfab, Nakama})
        for (const auto& [name, change] : changes.asKeyValueRange())
            AddToSums(backend, changesKind, name, change);
}

Statistics Changes(MyCurrentBackend backend)
{
    auto changes = Sums(backend, changesKind);
    // A later change may have evened one out that has arrived.
    for (const auto& name : Sums(backend, sentKind).keys())
        changes.insert(name, changes.value(name));
    return changes;
}

Statistics BeginAdding(MyCurrentBackend backend, const Statistics& totals)
{
    Statistics changes;
    for (const auto& [name, total] : totals.asKeyValueRange()) {
        // Must come before the sums below are replaced, because `Lacking` compares the total with
        // the previous attempt. Continuing its example, a total of 120 gives a change of 10, and
        // the next expected total is 130.
        const auto change = changes[name] = Lacking(backend, name, total);
        ReplaceSum(backend, changesKind, name, change);
        ReplaceSum(backend, sentKind, name, change);
        // Nakama's scores stop at 0.
        ReplaceSum(backend, expectedKind, name, backend == Nakama ? std::max(0, total + change) : total + change);
    }
    return changes;
}

void NoteAdded(MyCurrentBackend backend, const QStringList& names)
{
    for (const auto& name : names) {
        // Subtracts only what was sent, so changes made during the request remain. If 10 was sent
        // and 5 was added since, 15 becomes 5.
        AddToSums(backend, changesKind, name, -ReplaceSum(backend, sentKind, name, 0));
        ReplaceSum(backend, expectedKind, name, 0);
    }
}

void NoteName(const QString& name)
{
    name.isEmpty() ? Preferences::Delete(nameKey) : Preferences::Set(nameKey, name);
}

// Returns whether a request was sent, not whether the name was accepted.
bool SendName()
{
    const auto name = Preferences::Text(nameKey);
    if (name.isEmpty())
        return false;
    const auto settle = [name](const auto&) {
        // If the player was renamed during the request, the newer name must stay stored, to be
        // sent next time.
        if (Preferences::Text(nameKey) == name)
            NoteName({});
    };
    PlayFabClientAPI::Client().UpdateUserTitleDisplayName({name}, settle, {});
    return true;
}

} // namespace Backlog
