#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"

#include "Engine/Answer.h"
#include "Engine/TextShaping.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"

#include <QUuid>

static const QString idAtEachBackendKey = "BackendsId";

/// Maps a player's id on either back end to their id on the other one. Contains the ids that were found since the application started.
struct OtherIds {
    using Kind = Core<Unique>;
    QHash<QString, QString> value;
};

/// Loads a player's ids on both back ends, as "PlayFabId||NakamaId". The player's own client writes this string, so it can't be trusted.
/// `ConvertTo` therefore accepts it only if both accounts contain the same string.
static Task<QString, Done> LoadIdAtEachBackend(MyCurrentBackend backend, const QString& id)
{
    return Ask<QString, Done>([&](auto succeed, auto fail) {
        const auto onError = [fail](const auto&) { fail({}); };
        if (backend == MyCurrentBackend::Nakama) {
            const auto passIdAtEachBackend = [succeed](const auto& data) { succeed(data[idAtEachBackendKey].Value); };
            Nakama_V2Service::instance().GetUserData(passIdAtEachBackend, onError, id, "UserData");
        } else {
            const auto passIdAtEachBackend = [succeed](const auto& result) { succeed(result.Data[idAtEachBackendKey].Value); };
            PlayFabClientAPI::Client().GetUserData({id, {idAtEachBackendKey}}, passIdAtEachBackend, onError);
        }
    });
}

static void RememberOtherId(const QString& id, const QString& otherId)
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
    const auto idsStoredInAccount = co_await LoadIdAtEachBackend(backendOfId, id);
    const auto unconfirmedIds = idsStoredInAccount ? idsStoredInAccount->split("||", Qt::SkipEmptyParts) : QStringList();
    if (unconfirmedIds.size() != 2)
        co_return;
    const auto& idAtPlayFab = unconfirmedIds[0];
    const auto& idAtNakama = unconfirmedIds[1];
    const auto otherId = backend == MyCurrentBackend::Nakama ? idAtNakama : idAtPlayFab;
    const auto idsStoredInOtherAccount = co_await LoadIdAtEachBackend(backend, otherId);
    const auto doAccountsConfirmEachOther = idsStoredInOtherAccount && *idsStoredInOtherAccount == *idsStoredInAccount;
    if (!doAccountsConfirmEachOther)
        co_return;
    RememberOtherId(id, otherId);
    id = otherId;
}
