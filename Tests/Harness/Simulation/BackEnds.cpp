/*
 * Injects faults into the simulated PlayFab and Nakama servers and keeps track of which of them
 * can still answer. Faults are registered with the test server, and `SetHealth` records the
 * resulting state, both for now and for the whole run since `BeginRun`. `StoredBy` turns either
 * server's records into comparable belongings, which `OnlyOnBackEnds` merges according to that
 * health. Most actions also add a line to the shared list of steps.
 */
#include "Tests/Harness/Simulation/BackEnds.h"

// Indexed by `Name`, so the order must match the enum: "/Client/" is PlayFab and "/v2/" is Nakama.
static constexpr const char* allRequests[] = {"/Client/", "/v2/"};
// The upper limit for late writes in `CauseTrouble`, and the step with which `DeliverLateWrites`
// lets them arrive. Keep both uses on this constant.
static constexpr float longestDelay = 30;

void BackEnds::ChangePriority()
{
    _preferred = _preferred == PlayFab ? Nakama : PlayFab;
    _steps << (_preferred == Nakama ? "the title prefers Nakama" : "the title prefers PlayFab");
    if (_preferred == Nakama)
        _server.TitleSetup.Set("NakamaPriority", "1");
    else
        _server.TitleSetup.Remove("NakamaPriority");
}

void BackEnds::Recover()
{
    _steps << "all is well";
    _server.StopFailing();
    // Short delays still count as `Well`. A back end that was down earlier in the run stays
    // `Mixed` in `_healthDuringRun`.
    for (const auto which : {PlayFab, Nakama}) {
        // Use random delays, so that either back end may answer first.
        _server.Fail(allRequests[which], Local::Failure::Delay(_dice.OneOf({0.1, 2.})));
        SetHealth(which, Health::Well);
    }
}

void BackEnds::TakeDown()
{
    _steps << "! both are down";
    RefuseAllRequests(PlayFab);
    RefuseAllRequests(Nakama);
}

void BackEnds::TakeDown(Name which)
{
    _steps << (which == PlayFab ? "! PlayFab is down" : "! Nakama is down");
    RefuseAllRequests(which);
}

void BackEnds::RefuseAllRequests(Name which)
{
    _server.Fail(allRequests[which], Local::Failure::Refusal());
    SetHealth(which, Health::Down);
}

void BackEnds::CauseTrouble()
{
    if (!_optionalEvents.IncludeNext())
        return;
    using Local::Failure;
    // An outage of a whole back end picks from the first three entries, so keep the failures that
    // never carry out a request in front. Both random delays are drawn here even if another
    // failure is chosen.
    const std::pair<const char*, Failure> failures[] = {
        {"refuses", Failure::Refusal()},
        {"is silent to", Failure::Silence()},
        {"fails", Failure::Error()},
        {"delays", Failure::Delay(_dice.Between(0.5f, 12))},
        {"carries out late", Failure::Late(_dice.Between(5, longestDelay))},
        {"loses its answers to", Failure::LostAnswer()},
    };
    const auto isWholeBackEnd = _dice.OneIn(2);
    if (isWholeBackEnd) {
        const auto [verb, failure] = failures[_dice.Below(3)];
        // 0 spares PlayFab, 1 spares Nakama, and 2 spares neither.
        const auto spared = _dice.Below(3);
        for (const auto which : {PlayFab, Nakama}) {
            if (which == spared)
                continue;
            // Puts the "! " on the first line of the outage only. If both back ends fail,
            // PlayFab's line has it and Nakama's doesn't; if PlayFab is spared, Nakama's line has
            // it.
            const auto isFirst = which == PlayFab || spared == PlayFab;
            _steps << QString("%1the server %2 all of %3").arg(isFirst ? "! " : "", verb, allRequests[which]);
            _server.Fail(allRequests[which], failure);
            SetHealth(which, Health::Down);
        }
        return;
    }
    const auto [verb, failure] = _dice.OneOf(failures);
    const auto path = _dice.OneOf<QString>({"/Client/", "/Client/Get", "/Client/Update", "/Group/", "/v2/", "GET /v2/", "PUT /v2/storage"});
    const auto times = _dice.OneOf({1, 2, 10'000});
    _steps << QString("! the server %1 %2, %3 times").arg(verb, path).arg(times);
    _server.Fail(path, failure, times);
    // Whole outages return earlier and can't pick `Late`, so this is the one place that sets the
    // flag.
    _hasLateWrites |= failure.What == Failure::Kind::Late;
    // The fault may hit only some paths or a few requests, so the back end is `Mixed` rather than
    // `Down`. "/Group/" belongs to PlayFab.
    SetHealth(path.contains("/v2/") ? Nakama : PlayFab, Health::Mixed);
}

void BackEnds::DeliverLateWrites()
{
    if (_hasLateWrites)
        _server.Step(longestDelay);
    // Keep the flag while either back end is in trouble, because the fault may still hold back
    // further writes.
    _hasLateWrites &= _health[PlayFab] != Health::Well || _health[Nakama] != Health::Well;
}

void BackEnds::SetHealth(Name which, Health health)
{
    // A run that begins `Well` and then goes `Down` becomes `Mixed`, and stays so even after a
    // recovery, until the next `BeginRun`.
    _health[which] = health;
    if (_healthDuringRun[which] != health)
        _healthDuringRun[which] = Health::Mixed;
}

void BackEnds::BeginRun()
{
    std::ranges::copy(_health, _healthDuringRun);
}

Belongings BackEnds::StoredBy(Name which) const
{
    if (which == PlayFab) {
        const auto& playFab = _server.PlayFab();
        const auto me = _server.MyPlayFabId();
        return BelongingsInRecords(playFab.UserData(me), playFab.Statistics(me), playFab.Player(me)["DisplayName"].Text());
    }
    const auto& nakama = _server.Nakama();
    const auto me = _server.MyNakamaId();
    // Bring Nakama's statistics into the same form as PlayFab's, so that one function can read
    // both. A player without a leaderboard score gets a rating of 0.
    QHash<QString, int> statistics;
    for (const auto& [name, value] : nakama.Object(me, "Statistic", "Charbarg").Members())
        statistics[name] = value.Int();
    // Take the ratings from the leaderboards, as the application does. The stored object may have other ones.
    for (const auto* sum : {"MMRS5", "WeeklyMMR_V3"})
        statistics[sum] = static_cast<int>(nakama.Score(QString("Charbarg_") + sum, me).value_or(0));
    return BelongingsInRecords(nakama.Object(me, "UserData", "Charbarg").TextMap(), statistics, nakama.User(me)["display_name"].Text());
}

Belongings BackEnds::OnlyOnBackEnds() const
{
    const auto preferred = Preferred(), other = preferred == PlayFab ? Nakama : PlayFab;
    // True if the preferred back end is down now or was down for the whole run. One that has
    // recovered during the run is `Mixed`, so its values count again and replace those of the
    // other one.
    const auto hasBeenDown = _healthDuringRun[preferred] == Health::Down || _health[preferred] == Health::Down;
    // The preferred back end may not have received some values yet, so begin with those of the other one.
    auto things = StoredBy(other);
    if (!hasBeenDown)
        things.insert(StoredBy(preferred));
    things.removeIf([](std::pair<const QString&, int&> thing) { return !IsOnlyOnBackEnds(thing.first); });
    for (const auto& group : _server.Data.All("playfab group"))
        things["group"] = group["Members"].Has(_server.MyPlayFabId());
    return things;
}

bool BackEnds::IsOnlyOnBackEnds(const QString& thing)
{
    return thing.startsWith("code ") || thing.startsWith("tournament") || thing == "renames" || thing == "group";
}

void BackEnds::SendCommand(const QString& order, const QString& value)
{
    if (Preferred() == PlayFab)
        return _server.PlayFab().SetUserData(_server.MyPlayFabId(), {{order, value}});
    // Read the whole object and write it back with one changed entry, so that the player's other
    // data survive.
    auto data = _server.Nakama().Object(_server.MyNakamaId(), "UserData", "Charbarg");
    _server.Nakama().SetObject(_server.MyNakamaId(), "UserData", "Charbarg", data.Set(order, value));
}

Belongings BackEnds::ForceBalances(int coins, int gems)
{
    // `ForceStats` goes up with each call, so forcing the same balances twice still stores a
    // different number.
    const QHash<QString, int> statistics{{"Credit", coins}, {"Gem", gems}, {"ForceStats", ++_forced}};
    _server.PlayFab().SetStatistics(_server.MyPlayFabId(), statistics);
    auto stored = _server.Nakama().Object(_server.MyNakamaId(), "Statistic", "Charbarg");
    for (const auto& [name, value] : statistics.asKeyValueRange())
        stored.Set(name, QString::number(value));
    _server.Nakama().SetObject(_server.MyNakamaId(), "Statistic", "Charbarg", stored);
    // `BelongingsInRecords` adds a name even without one in the records, so remove it. The ratings
    // and gifts below count as 0 if PlayFab has no such statistic, since the device is expected to
    // replace its own values.
    auto forced = BelongingsInRecords({}, _server.PlayFab().Statistics(_server.MyPlayFabId()), {});
    forced.remove("name");
    for (const auto* thing : {"season rating", "weekly rating", "gifts", "gifts given", "gifts received"})
        forced.insert(thing, forced.value(thing, 0));
    return forced;
}
