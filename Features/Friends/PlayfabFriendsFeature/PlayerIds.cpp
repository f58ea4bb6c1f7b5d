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
        const auto onError = [fail](const auto&) { fail({}); };
        if (backend == MyCurrentBackend::Nakama) {
            const auto passBothIds = [succeed](const Nakama_V2Service::Records& data) { succeed(data[bothIdsKey].Value); };
            Nakama_V2Service::instance().GetUserData(passBothIds, onError, id, "UserData");
        } else {
            const auto passBothIds = [succeed](const PlayFab::GetUserDataResult& result) { succeed(result.Data[bothIdsKey].Value); };
            PlayFabClientAPI::Client().GetUserData({id, {bothIdsKey}}, passBothIds, onError);
        }
    });
}

static void RememberBothIds(const QString& id, const QString& otherId)
{
    auto otherIds = ValueOf<OtherIds>();
    otherIds[id] = otherId;
    otherIds[otherId] = id;
    core.Replace<OtherIds>(otherIds);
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
    const auto backendOfId = BackendOf(id);
    if (backend == backendOfId || backend == MyCurrentBackend::NotConnection)
        co_return;
    const auto knownId = ValueOf<OtherIds>().value(id);
    if (!knownId.isEmpty()) {
        id = knownId;
        co_return;
    }
    const auto claim = co_await AskForBothIds(backendOfId, id);
    const auto claimedIds = claim ? claim->split("||", Qt::SkipEmptyParts) : QStringList();
    if (claimedIds.size() != 2)
        co_return;
    const auto& idAtPlayFab = claimedIds[0];
    const auto& idAtNakama = claimedIds[1];
    const auto otherId = backend == MyCurrentBackend::Nakama ? idAtNakama : idAtPlayFab;
    const auto otherClaim = co_await AskForBothIds(backend, otherId);
    const auto doAccountsConfirmEachOther = otherClaim && *otherClaim == *claim;
    if (!doAccountsConfirmEachOther)
        co_return;
    RememberBothIds(id, otherId);
    id = otherId;
}
