#include "Tests/Harness/Simulation/BackEnds.h"

static constexpr const char* paths[] = {"/Client/", "/v2/"};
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

void BackEnds::ClearUp()
{
    _steps << "all is well";
    _server.StopFailing();
    for (const auto which : {PlayFab, Nakama}) {
        // Either may be the first to answer.
        _server.Fail(paths[which], Local::Failure::Delay(_dice.OneOf({0.1, 2.})));
        Turn(which, Health::Well);
    }
}

void BackEnds::GoDown()
{
    _steps << "! both are down";
    TakeDown(PlayFab);
    TakeDown(Nakama);
}

void BackEnds::GoDown(Name which)
{
    _steps << (which == PlayFab ? "! PlayFab is down" : "! Nakama is down");
    TakeDown(which);
}

void BackEnds::TakeDown(Name which)
{
    _server.Fail(paths[which], Local::Failure::Refusal());
    Turn(which, Health::Down);
}

void BackEnds::Trouble()
{
    if (!_fate.Allows())
        return;
    using Local::Failure;
    const std::pair<const char*, Failure> failures[] = {
        {"refuses", Failure::Refusal()},
        {"is silent to", Failure::Silence()},
        {"fails", Failure::Error()},
        {"delays", Failure::Delay(_dice.Between(0.5f, 12))},
        {"carries out late", Failure::Late(_dice.Between(5, longestDelay))},
        {"loses its answers to", Failure::LostAnswer()},
    };
    if (_dice.OneIn(2)) {
        const auto [verb, failure] = failures[_dice.Below(3)];
        const auto spared = _dice.Below(3);
        for (const auto which : {PlayFab, Nakama})
            if (which != spared) {
                _steps << QString("%1the server %2 all of %3").arg(which == PlayFab || spared == PlayFab ? "! " : "", verb, paths[which]);
                _server.Fail(paths[which], failure);
                Turn(which, Health::Down);
            }
        return;
    }
    const auto [verb, failure] = _dice.OneOf(failures);
    const auto path = _dice.OneOf<QString>({"/Client/", "/Client/Get", "/Client/Update", "/Group/", "/v2/", "GET /v2/", "PUT /v2/storage"});
    const auto times = _dice.OneOf({1, 2, 10'000});
    _steps << QString("! the server %1 %2, %3 times").arg(verb, path).arg(times);
    _server.Fail(path, failure, times);
    _isAnyLate |= failure.What == Failure::Kind::Late;
    Turn(path.contains("/v2/") ? Nakama : PlayFab, Health::Mixed);
}

void BackEnds::LetAllArrive()
{
    if (_isAnyLate)
        _server.Step(longestDelay);
    _isAnyLate &= _now[PlayFab] != Health::Well || _now[Nakama] != Health::Well;
}

void BackEnds::Turn(Name which, Health health)
{
    _now[which] = health;
    if (_ofRun[which] != health)
        _ofRun[which] = Health::Mixed;
}

void BackEnds::BeginRun()
{
    std::ranges::copy(_now, _ofRun);
}

Belongings BackEnds::KeptBy(Name which) const
{
    if (which == PlayFab) {
        const auto& playFab = _server.PlayFab();
        const auto me = _server.MyPlayFabId();
        return InRecords(playFab.UserData(me), playFab.Statistics(me), playFab.Player(me)["DisplayName"].Text());
    }
    const auto& nakama = _server.Nakama();
    const auto me = _server.MyNakamaId();
    QHash<QString, int> statistics;
    for (const auto& [name, value] : nakama.Object(me, "Statistic", "Charbarg").Members())
        statistics[name] = value.Int();
    // The stored object has no say in these.
    for (const auto* sum : {"MMRS5", "WeeklyMMR_V3"})
        statistics[sum] = static_cast<int>(nakama.Score(QString("Charbarg_") + sum, me).value_or(0));
    return InRecords(nakama.Object(me, "UserData", "Charbarg").TextMap(), statistics, nakama.User(me)["display_name"].Text());
}

Belongings BackEnds::OnlyThere() const
{
    const auto preferred = Preferred(), other = preferred == PlayFab ? Nakama : PlayFab;
    // The preferred one may not have got them yet.
    auto things = KeptBy(other);
    if (_ofRun[preferred] != Health::Down && _now[preferred] != Health::Down)
        things.insert(KeptBy(preferred));
    things.removeIf([](std::pair<const QString&, int&> thing) { return !IsOnlyThere(thing.first); });
    for (const auto& group : _server.Data.All("playfab group"))
        things["group"] = group["Members"].Has(_server.MyPlayFabId());
    return things;
}

bool BackEnds::IsOnlyThere(const QString& thing)
{
    return thing.startsWith("code ") || thing.startsWith("tournament") || thing == "renames" || thing == "group";
}

void BackEnds::Order(const QString& order, const QString& value)
{
    if (Preferred() == PlayFab)
        return _server.PlayFab().SetUserData(_server.MyPlayFabId(), {{order, value}});
    auto data = _server.Nakama().Object(_server.MyNakamaId(), "UserData", "Charbarg");
    _server.Nakama().SetObject(_server.MyNakamaId(), "UserData", "Charbarg", data.Set(order, value));
}

Belongings BackEnds::Force(int coins, int gems)
{
    const QHash<QString, int> statistics{{"Credit", coins}, {"Gem", gems}, {"ForceStats", ++_forced}};
    _server.PlayFab().SetStatistics(_server.MyPlayFabId(), statistics);
    auto stored = _server.Nakama().Object(_server.MyNakamaId(), "Statistic", "Charbarg");
    for (const auto& [name, value] : statistics.asKeyValueRange())
        stored.Set(name, QString::number(value));
    _server.Nakama().SetObject(_server.MyNakamaId(), "Statistic", "Charbarg", stored);
    auto forced = InRecords({}, _server.PlayFab().Statistics(_server.MyPlayFabId()), {});
    forced.remove("name");
    // What is missing is 0.
    for (const auto* sum : {"season rating", "weekly rating", "gifts", "gifts given", "gifts received"})
        forced[sum];
    return forced;
}
