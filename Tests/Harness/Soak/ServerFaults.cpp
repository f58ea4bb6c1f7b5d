/*
 * Switches the test server between normal service and trouble, by the journal's clock.
 * `ChangeIfDue` draws the length of each period and starts one or more faults, which `EndFaults`
 * clears together. `SkipTime` is independent of this: it moves the server's clock but not the
 * journal's, so it doesn't shorten a period.
 */
#include "Tests/Harness/Soak/ServerFaults.h"

#include "Features/Backend/BackendFeature/BackendService.h"

void ServerFaults::ChangeIfDue()
{
    if (_journal.Seconds < _nextChange)
        return;
    // `_isWorking` is false at first, so the first call starts a period without faults.
    _isWorking = !_isWorking;
    _nextChange = _journal.Seconds + (_isWorking ? _dice.Between(10, 300) : _dice.Between(5, 120));
    if (_isWorking)
        return EndFaults();
    ++_journal.Counts["troubles"];
    // One fault in three disturbs the connection. After each fault, another follows with a
    // probability of one in three.
    do
        _dice.OneIn(3) ? DisturbConnection() : DisturbRequests();
    while (_dice.OneIn(3));
}

void ServerFaults::SkipTime()
{
    const auto hours = _dice.OneOf({1, 5, 13, 24, 24, 25, 49, 7 * 24, 40 * 24});
    _server.SetClock(_server.Now().addSecs(hours * 3600));
    _journal.Note(QString("%1 hours pass, to %2").arg(hours).arg(_server.Now().toString(Qt::ISODate)));
    _journal.Counts["hours skipped"] += hours;
}

// A new fault that stays in place needs its reset here. Cutting a link or expiring the sessions is
// a single event, without a setting to reset.
void ServerFaults::EndFaults()
{
    _journal.Note("the server is well");
    _server.StopFailing();
    _server.Rooms().IsPaused = false;
    _server.Rooms().Links.PingDelay = 0;
    _server.Rooms().Incoming = {};
}

void ServerFaults::DisturbRequests()
{
    using Local::Failure;
    // The delay is drawn even if another failure is chosen, so the number of draws doesn't depend
    // on the choice.
    const std::pair<const char*, Failure> failures[] = {
        {"refuses", Failure::Refusal()},
        {"is silent to", Failure::Silence()},
        {"fails", Failure::Error()},
        {"delays", Failure::Delay(_dice.Between(0.5f, 25))},
        {"loses its answers to", Failure::LostAnswer()},
    };
    const auto [verb, failure] = _dice.OneOf(failures);
    const auto path
        = _dice.OneOf<QString>({"POST /", "/Client/", "/Client/", "/v2/", "/Client/Get", "/Client/Update", "/Group/", "/v2/storage"});
    const auto times = _dice.OneOf({1, 3, 10'000, 10'000});
    _journal.Note(QString("the server %1 %2, %3 times").arg(verb, path).arg(times));
    _server.Fail(path, failure, times);
}

void ServerFaults::DisturbConnection()
{
    auto& rooms = _server.Rooms();
    const auto me = BackendService::LocalId();
    // These functions run before this method returns, so they may capture by reference. The filter
    // stored in `Incoming` stays longer and therefore copies `me`.
    const std::pair<const char*, std::function<void()>> troubles[] = {
        {"the link is cut", [&] { rooms.Links.Close(rooms.ConnectionOf(me)); }},
        {"the link falls silent", [&] { rooms.Links.Silence(rooms.ConnectionOf(me)); }},
        {"the room server hears nothing", [&] { rooms.Incoming = [me](const QString& id, auto&) { return id != me; }; }},
        {"the room server refuses rooms", [&] { rooms.IsPaused = true; }},
        {"pings are slow", [&] { rooms.Links.PingDelay = 1.5; }},
        {"the sessions expire", [&] { _server.PlayFab().ExpireTickets(), _server.Nakama().ExpireTokens(); }},
    };
    const auto [name, happen] = _dice.OneOf(troubles);
    _journal.Note(name);
    happen();
}
