/*
 * Moves the player's user data, statistics and looks between Memory, which knows what the device
 * has, and the two back ends. `DeliverSystem` looks for each kind and back end that is not even
 * and starts `Deliver`, which calls `Write`. `Write` waits for its turn, asks the back end again
 * through `Learn` if an earlier send is in doubt, works out what is due, sends it and notes it as
 * taken. `Read`, `Bring` and `Offer` are the entries for other code. Reads and writes of one kind
 * at one back end share a turn, so they run one after the other.
 */
#include "Features/Backend/BackendFeature/Courier.h"

#include "Engine/Answer.h"
#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"

struct DeliveryRound {
    // In the time of `Clock::Now()`. Zero lets a new pair start at once, and infinity marks a
    // delivery that is under way.
    double NextAt = 0;
    /// After the last failure.
    double Pause = 0;
};

/// By kind and back end.
struct DeliveryRounds {
    using Kind = Core<Unique>;
    using Rounds = std::map<std::pair<Memory::Kind, MyCurrentBackend>, DeliveryRound>;
    // `RoundOf` hands out references into this map. A `std::map` keeps them valid while other
    // pairs are added.
    std::shared_ptr<Rounds> value = std::make_shared<Rounds>();
};

namespace Courier {

namespace {

using Routing::AsText;
using OnDone = std::function<void()>;
using OnError = Callback<QString>;
using BackendStatisticService::Statistics;

constexpr MyCurrentBackend backends[] = {MyCurrentBackend::Playfab, MyCurrentBackend::Nakama};

bool IsUp(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Nakama ? BackendService::IsNakamaUp() : BackendService::IsPlayFabUp();
}

// The calls themselves

void FetchUserData(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    const auto take = [result](const Nakama_V2Service::Records& records) { result(Translation::MapOf(records)); };
    if (backend == MyCurrentBackend::Nakama)
        Nakama_V2Service::instance().GetUserData(take, error, {}, "UserData");
    else
        PlayFabClientAPI::Client().GetUserData(
            {}, [take](const auto& answer) { take(answer.Data); }, AsText(error));
}

/// Nakama's sums stand on their boards.
void FetchStatistics(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    // The stored records are read first, then the boards, whose sums replace the stored numbers:
    // 50 stored and 70 on the board gives 70. A sum of 0 counts only if a number is stored under
    // that name, so that a board without an entry doesn't invent a statistic. If either call
    // fails, the whole fetch fails.
    auto& nakama = Nakama_V2Service::instance();
    const auto take = [result](const Statistics& numbers) { result(Translation::ValuesOf(numbers)); };
    const auto addSums = [=, &nakama](const Nakama_V2Service::Records& records) {
        const auto addTo = [take](Statistics numbers, const Statistics& sums) {
            for (const auto& [name, sum] : sums.asKeyValueRange())
                if (sum != 0 || numbers.contains(name))
                    numbers[name] = sum;
            take(numbers);
        };
        nakama.GetLeaderboard(
            Translation::Sums, [=](const auto& sums) { addTo(Nakama_V2Service::NumbersOf(records), Translation::MapOf(sums)); }, error);
    };
    if (backend == MyCurrentBackend::Nakama)
        nakama.GetStatisticsUserData(addSums, error);
    else
        PlayFabClientAPI::Client().GetPlayerStatistics(
            {}, [take](const auto& answer) { take(Translation::MapOf(answer.Statistics)); }, AsText(error));
}

// A null value stands for a key to be removed. The time online goes along with each write, and is
// inserted first so that a value given under the same key replaces it.
void SendUserData(MyCurrentBackend backend, const Json& values, OnDone result, OnError error)
{
    PlayFab::UpdateUserDataRequest request{.Permission = PlayFab::UserDataPermission::Public};
    request.Data.insert(Memory::TimeOnline, VlDateTime::Now().ToNewString());
    for (const auto& [key, value] : values.Members()) {
        if (value.IsNull())
            request.KeysToRemove.append(key);
        else
            request.Data.insert(key, value.Text());
    }
    if (backend == MyCurrentBackend::Nakama)
        Nakama_V2Service::instance().SetUserData(request.Data, "UserData", result, error, request.KeysToRemove);
    else
        PlayFabClientAPI::Client().UpdateUserData(
            request, [result](const auto&) { result(); }, AsText(error));
}

// `SendStatistics` has taken the sums out of `values`, so the two sets share no names. If all sums
// are already there and nothing else is due, no request is made, but the caller still gets its
// answer.
void SendToPlayFab(Statistics values, const Statistics& changes, OnDone result, OnError error)
{
    values.insert(changes);
    if (values.isEmpty())
        return Network::After(0, &PlayFabClientAPI::instance(), result);
    PlayFabClientAPI::Client().UpdatePlayerStatistics(
        {Translation::UpdatesOf(values)}, [result](const auto&) { result(); }, AsText(error));
}

/// The stored values count; a board that fails does not, unless it adds up.
void SendToNakama(const Statistics& values, const Statistics& changes, const Statistics& all, OnDone result, OnError error)
{
    // The steps run from the bottom up: the totals are stored, then the changes go to the boards
    // that add up, then the remaining boards. `error` can come from the first two only, since the
    // last call has no callbacks.
    auto& nakama = Nakama_V2Service::instance();
    const auto sendRest = [=, &nakama] {
        nakama.SendLeaderboard(Translation::UpdatesOf(values));
        DebugService::Log("SendNakamaAsync");
        result();
    };
    const auto addUp = [=, &nakama] { nakama.SendLeaderboard(Translation::UpdatesOf(changes), sendRest, error); };
    Nakama_V2Service::Texts texts;
    for (const auto& [name, value] : all.asKeyValueRange())
        texts[name] = QString::number(value);
    nakama.SetUserData(texts, "Statistic", addUp, error);
}

/// A sum gets what it lacks.
void SendStatistics(MyCurrentBackend backend, const Json& statistics, OnDone result, OnError error)
{
    // For a sum, only the difference to what the back end is known to have is sent: 120 here and
    // 100 there gives a change of 20. This relies on `Memory::There` being current, which is why
    // `Write` clears up any doubt first.
    const auto all = Translation::NumbersIn(statistics);
    const auto there = Translation::NumbersIn(Memory::There(Kind::Statistics, backend));
    auto values = all;
    Statistics changes;
    // `take` also removes the total from `values`, or it would be sent next to its change. For a
    // name that isn't being sent, it gives 0, which would look like a loss of all that is there;
    // `all.contains` rules that out.
    for (const auto& name : Translation::Sums)
        if (const auto change = values.take(name) - there.value(name); all.contains(name) && change != 0)
            changes[name] = change;
    if (backend == MyCurrentBackend::Nakama)
        SendToNakama(values, changes, all, result, error);
    else
        SendToPlayFab(values, changes, result, error);
}

// The name and the looks

/// PlayFab decides, unless it has missed that its name was given up for the one at Nakama.
int RevisionOfLooks(MyCurrentBackend backend, const QString& name)
{
    // Both calls make the same test from their own side. If PlayFab has "Old", which was given up,
    // and Nakama has "New", which wasn't, PlayFab's looks get 1 and Nakama's get 3. Otherwise
    // PlayFab gets 2 and Nakama 1. The 3 also exceeds a 2 that PlayFab's looks were given earlier.
    const auto isPlayFab = backend == MyCurrentBackend::Playfab;
    const auto other = Memory::There(Kind::Looks, isPlayFab ? MyCurrentBackend::Nakama : MyCurrentBackend::Playfab)["Name"].Text();
    const auto givenUp = NameService::FormerNames();
    const auto hasMissed = givenUp.contains(isPlayFab ? name : other) && !givenUp.contains(isPlayFab ? other : name);
    return isPlayFab ? (hasMissed ? 1 : 2) : hasMissed ? 3 : 1;
}

// Without a name, the result is an empty object: the avatar is dropped as well, and no revision is
// set.
void FetchLooks(MyCurrentBackend backend, Callback<Json> result, OnError error)
{
    const auto take = [=](const QString& name, const QString& avatar) {
        const auto revision = RevisionOfLooks(backend, name);
        result(name.isEmpty() ? Json::Object() : Json{{"Name", name}, {"Avatar", avatar}, {Memory::Revision, revision}});
    };
    if (backend == MyCurrentBackend::Nakama)
        Nakama_V2Service::instance().GetUserProfile(
            {}, [take](const Nakama::ApiUser& user) { take(user.DisplayName, user.AvatarUrl); }, error);
    else
        PlayFabClientAPI::Client().GetPlayerProfile(
            {core.Holder<Playfab>().Get<PlayfabId>().value},
            [take](const auto& answer) { take(answer.PlayerProfile.DisplayName, answer.PlayerProfile.AvatarUrl); }, AsText(error));
}

/// Only a failed connection is worth another try with the same name.
bool IsRefusal(const PlayFabError& error)
{
    using enum PlayFab::ErrorCode;
    return error.Error == NameNotAvailable || error.Error == ProfaneDisplayName || error.Error == InvalidParams;
}

// The outcome goes two ways: as an entity for other features, and through the callbacks to the
// waiting `Write`. A refusal is therefore also a failed write, and the name isn't noted as taken.
void SendNameToPlayFab(const QString& name, OnDone result, OnError error)
{
    const auto taken = [=](const auto&) {
        core.Create<NameAccepted>(name);
        result();
    };
    const auto failed = [=](const PlayFabError& failure) {
        if (IsRefusal(failure))
            core.Create<NameRefused>(name);
        error(failure.ErrorMessage);
    };
    PlayFabClientAPI::Client().UpdateUserTitleDisplayName({name}, taken, failed);
}

// Nakama takes both in one call, while PlayFab needs two. The avatar goes first, and the name is
// sent only once it has been taken, so a failure of either fails the whole write. Empty parts are
// skipped.
void SendLooks(MyCurrentBackend backend, const Json& looks, OnDone result, OnError error)
{
    const auto name = looks["Name"].Text(), avatar = looks["Avatar"].Text();
    if (backend == MyCurrentBackend::Nakama)
        return Nakama_V2Service::instance().UpdateUserProfile(
            name, avatar, [result](const auto&) { result(); }, error);
    const auto sendName = [=] { name.isEmpty() ? result() : SendNameToPlayFab(name, result, error); };
    if (avatar.isEmpty())
        sendName();
    else
        PlayFabClientAPI::Client().UpdateAvatarUrl(
            {avatar}, [sendName](const auto&) { sendName(); }, AsText(error));
}

// `Learn` sets these marks when it puts an answer on the login's entity, and they stay until the
// answer has been merged. Looks are merged within `Learn` itself, so they have no mark.
bool IsBeingHeard(Kind kind, MyCurrentBackend backend)
{
    if (kind == Kind::Looks)
        return false;
    const auto login = BackendService::LoginOf(backend);
    return kind == Kind::UserData ? login.Is<UserDataUnheard>() : login.Is<StatisticsUnheard>();
}

/// Asks for all that is there, and gives the player what is new in it.
Routine Learn(Kind kind, MyCurrentBackend backend, OnDone result, OnError error)
{
    // Indexed by `Kind`, so the order must be that of its values. The same goes for `sends` in
    // `Write`.
    constexpr decltype(&FetchUserData) fetches[] = {FetchUserData, FetchStatistics, FetchLooks};
    const auto fetch = fetches[int(kind)];
    const auto told = co_await AskInTime<Json>([&](auto succeed, auto fail) { fetch(backend, succeed, fail); });
    if (!told)
        co_return Tell(error, told.Error);
    const auto login = BackendService::LoginOf(backend);
    if (kind == Kind::Looks) {
        Memory::TakeStock();
        if (Memory::Hear(kind, backend, *told) != Memory::News::None)
            PlayerProfile::TakeLooks(Memory::Own(kind));
        // The answer to the name may have been lost.
        if (backend == MyCurrentBackend::Playfab)
            core.Create<NameAccepted>((*told)["Name"].Text());
    } else if (kind == Kind::UserData)
        login.Replace<UserData>(told->TextMap()).Set<UserDataUnheard>();
    else
        login.Replace<PlayerStatistics>(Translation::NumbersIn(*told)).Set<StatisticsUnheard>();
    // The caller holds its turn during this wait, so nothing can be worked out and sent from
    // values that haven't been merged yet.
    co_await Until([=] { return !IsBeingHeard(kind, backend); });
    Tell(result);
}

// In line

/// What the answer will be held against must be on the disk before anything leaves. A full disk doesn't stop the mail.
Routine WaitForPreferences()
{
    // After 60 frames, about a second at 60 frames per second, the sending goes on without the
    // save.
    for (int frames = 0; frames < 60 && !Preferences::AreSaved(); ++frames)
        co_await NextFrame();
}

// Turns the two callbacks of `Learn` into one answer to await. It takes no turn, so the caller
// must hold it.
auto AskToLearn(Kind kind, MyCurrentBackend backend)
{
    return Ask<Done, QString>([&](auto succeed, auto fail) { Learn(kind, backend, succeed, fail).Detach(); });
}

/// Null stands for all that is due.
Routine Write(Kind kind, MyCurrentBackend backend, Json values, OnDone result, OnError error)
{
    // The turn is held until this routine ends, whichever way it ends. What is due is worked out
    // only after the wait, because the write before this one may have changed it.
    const Turn turn(kind, backend);
    co_await turn;
    // Must be asked before `values` is replaced below. Orders skip the question of doubt and leave
    // no notes in Memory.
    const auto isOrder = Memory::IsOrder(values);
    // Say a sum was 100 there, a change of 20 was sent and no answer came. If the back end now
    // reports 120, nothing is left to send; without asking, the 20 could be added twice. If it
    // can't be asked, nothing is sent.
    if (!isOrder && Memory::IsInDoubt(kind, backend))
        if (const auto told = co_await AskToLearn(kind, backend); !told)
            co_return Tell(error, told.Error);
    values = values.IsNull() ? Memory::Due(kind, backend) : Memory::DueWith(kind, backend, values);
    if (values.Names().isEmpty())
        co_return Tell(result);
    // Noted before the wait for the preferences, so that the note can be saved with them. If the
    // send fails, `NoteTaken` isn't reached.
    if (!isOrder)
        Memory::NoteSent(kind, backend, values);
    co_await WaitForPreferences();
    constexpr decltype(&SendUserData) sends[] = {SendUserData, SendStatistics, SendLooks};
    const auto send = sends[int(kind)];
    const auto taken = co_await AskInTime<Done>([&](auto succeed, auto fail) { send(backend, values, succeed, fail); });
    if (!taken)
        co_return Tell(error, taken.Error);
    if (!isOrder)
        Memory::NoteTaken(kind, backend, values);
    Tell(result);
}

DeliveryRound& RoundOf(Kind kind, MyCurrentBackend backend)
{
    if (!core.Has<DeliveryRounds>())
        core.Replace<DeliveryRounds>();
    return (*core.Get<DeliveryRounds>().value)[{kind, backend}];
}

// Failures in a row give pauses of 2, 4, 8, 16 and then 30 seconds, as 32 is cut to the longest. A
// success sets the pause back to 0.
void SetNextRound(Kind kind, MyCurrentBackend backend, bool hasWorked)
{
    constexpr double shortest = 2, longest = 30;
    auto& [nextAt, pause] = RoundOf(kind, backend);
    pause = hasWorked ? 0 : std::clamp(2 * pause, shortest, longest);
    nextAt = Clock::Now() + pause;
}

/// The player is shown the uploads of statistics to the current back end.
template <class Event>
void Announce(Kind kind, MyCurrentBackend backend)
{
    if (kind == Kind::Statistics && backend == BackendService::CurrentBackend())
        core.Create<Event>();
}

// Whether this is an upload must be settled before `Write`, since nothing may be due afterwards. A
// delivery that only clears up a doubt announces nothing. `SetNextRound` must be reached after
// success and failure alike: it replaces the infinite time, without which this pair would never be
// delivered again.
Routine Deliver(Kind kind, MyCurrentBackend backend)
{
    const auto isUpload = !Memory::Due(kind, backend).Names().isEmpty();
    if (isUpload)
        Announce<UploadingDataToServerStarted>(kind, backend);
    const auto taken = co_await Ask<Done, QString>([&](auto succeed, auto fail) { Write(kind, backend, {}, succeed, fail).Detach(); });
    if (isUpload)
        taken ? Announce<UploadingDataToServerFinished>(kind, backend) : Announce<UploadingDataToServerFailed>(kind, backend);
    SetNextRound(kind, backend, bool(taken));
}

} // namespace

// `Write` can't use this to learn, as it already holds the same turn and would wait for itself.
Routine Read(Kind kind, MyCurrentBackend backend, OnDone result, OnError error)
{
    const Turn turn(kind, backend);
    co_await turn;
    const auto told = co_await AskToLearn(kind, backend);
    told ? Tell(result) : Tell(error, told.Error);
}

// The values are kept first, whatever the back ends answer. Names that Memory doesn't remember are
// offered right away, and with no callbacks a failure of that offer isn't reported.
void Bring(Kind kind, const Json& values)
{
    Memory::Keep(kind, values);
    auto others = values;
    for (const auto& name : values.Names())
        if (Memory::IsRemembered(name))
            others.Remove(name);
    if (!others.Names().isEmpty())
        Offer(kind, others, {}, {});
}

// Unlike `Bring`, this keeps the values only once `write` reports success. They must not be null,
// which `Write` would take for all that is due.
void Offer(Kind kind, const Json& values, OnDone result, std::function<void(const QString&, const QString&)> error)
{
    const auto taken = [=] {
        Memory::Keep(kind, values);
        Tell(result);
    };
    const Routing::DualWrite write(
        2, taken, [error](const QString& ofPlayFab, const QString& ofNakama) { Tell(error, ofPlayFab, ofNakama); });
    Write(kind, MyCurrentBackend::Playfab, values, write.Success(), write.PlayFabFailure()).Detach();
    Write(kind, MyCurrentBackend::Nakama, values, write.Success(), write.NakamaFailure()).Detach();
}

// Doubt alone makes a pair uneven, even with nothing due, so that `DeliverSystem` still has the
// back end asked.
bool IsEven(Kind kind, MyCurrentBackend backend)
{
    return !Memory::IsInDoubt(kind, backend) && Memory::Due(kind, backend).Names().isEmpty();
}

/// What is worn must be owned first, and Nakama hears what PlayFab has decided.
bool MustWait(Kind kind, MyCurrentBackend backend)
{
    if (kind != Kind::Looks)
        return false;
    // Nakama waits only while PlayFab is up. Otherwise a PlayFab that can't be reached would hold
    // up the looks at Nakama too.
    const auto isPlayFabDeciding
        = backend == MyCurrentBackend::Nakama && BackendService::IsPlayFabUp() && !IsEven(kind, MyCurrentBackend::Playfab);
    return isPlayFabDeciding || !IsEven(Kind::UserData, backend) || core.Has<Settling>();
}

void DeliverSystem()
{
    for (const auto kind : Memory::Kinds)
        for (const auto backend : backends) {
            if (!IsUp(backend) || IsBeingHeard(kind, backend) || Clock::Now() < RoundOf(kind, backend).NextAt)
                continue;
            if (IsEven(kind, backend) || MustWait(kind, backend))
                continue;
            // Keeps later runs from starting a second delivery of this pair. It must be set before
            // `Deliver`, whose end sets the real time; the other way round, infinity could
            // overwrite that.
            RoundOf(kind, backend).NextAt = std::numeric_limits<double>::infinity();
            Deliver(kind, backend).Detach();
        }
}

} // namespace Courier
