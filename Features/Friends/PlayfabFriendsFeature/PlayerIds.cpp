#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

#include "Engine/Answer.h"
#include "Engine/TextShaping.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"

#include <QUuid>

static const QString bothIdsKey = "BackendsId";

/// From each id that was looked up in this run to the other.
struct OtherIds {
    using Kind = Core<Unique>;
    QHash<QString, QString> value;
};

/// Asks for both ids of a player, "PlayFab's||Nakama's". He writes this text himself, so it may hold anything.
static Task<QString, Done> AskForBothIds(MyCurrentBackend backend, const QString& id)
{
    return Ask<QString, Done>([&](auto succeed, auto fail) {
        const auto refuse = [fail](const auto&) { fail({}); };
        if (backend == MyCurrentBackend::Nakama)
            return Nakama_V2Service::instance().GetUserData(
                [succeed](const Nakama_V2Service::Records& data) { succeed(data[bothIdsKey].Value); }, refuse, id, "UserData");
        PlayFabClientAPI::Client().GetUserData(
            {id, {bothIdsKey}}, [succeed](const PlayFab::GetUserDataResult& data) { succeed(data.Data[bothIdsKey].Value); }, refuse);
    });
}

QString PlayerIds::IdFromInput(const QString& text)
{
    const auto id = TextShaping::WithLatinDigits(text).simplified().remove(' ');
    return BackendOf(id) == MyCurrentBackend::Nakama ? id.toLower() : id.toUpper();
}

MyCurrentBackend PlayerIds::BackendOf(const QString& id)
{
    return QUuid::fromString(id).isNull() ? MyCurrentBackend::Playfab : MyCurrentBackend::Nakama;
}

Routine PlayerIds::ConvertTo(MyCurrentBackend backend, QString& id)
{
    const auto home = BackendOf(id);
    if (backend == home || backend == MyCurrentBackend::NotConnection)
        co_return;
    if (const auto known = ValueOf<OtherIds>().value(id); !known.isEmpty())
        co_return void(id = known);
    const auto told = co_await AskForBothIds(home, id);
    const auto ids = told ? told->split("||", Qt::SkipEmptyParts) : QStringList();
    if (ids.size() != 2)
        co_return;
    // He could claim anybody's id. So the other account must name both ids as well.
    const auto otherId = ids[backend == MyCurrentBackend::Nakama ? 1 : 0];
    if (const auto confirmed = co_await AskForBothIds(backend, otherId); !confirmed || *confirmed != *told)
        co_return;
    auto known = ValueOf<OtherIds>();
    known[id] = otherId;
    known[otherId] = id;
    core.Replace<OtherIds>(known);
    id = otherId;
}
