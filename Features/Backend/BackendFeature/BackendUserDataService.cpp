#include "Features/Backend/BackendFeature/BackendUserDataService.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/AccountSync.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabFeature/Components.h"

namespace BackendUserDataService {

using SyncState::Kind;

static Json ValuesOf(const Data& data, const QStringList& removedKeys)
{
    Json values(data);
    for (const auto& key : removedKeys)
        values.Set(key, {});
    return values;
}

static void Offer(const Json& values, std::function<void()> result, Error error)
{
    const auto fail
        = [error](const QString& ofPlayFab, const QString& ofNakama) { CallIfSet(error, ofPlayFab.isEmpty() ? ofNakama : ofPlayFab); };
    AccountSync::WriteThrough(Kind::UserData, values, std::move(result), fail);
}

void UpdateUserData(const Data& data, const QStringList& removedKeys)
{
    AccountSync::WriteBehind(Kind::UserData, ValuesOf(data, removedKeys));
}

void UpdateUserData(const Data& data, std::function<void()> result, Error error)
{
    Offer(data, std::move(result), std::move(error));
}

void RemoveUserData(const QStringList& keys, std::function<void()> result, Error error)
{
    Offer(ValuesOf({}, keys), std::move(result), std::move(error));
}

void ConsumeCommand(const QString& order, std::function<void()> carryOut)
{
    const auto giver = BackendService::CurrentBackend();
    for (const auto backend : {MyCurrentBackend::Playfab, MyCurrentBackend::Nakama})
        AccountSync::Write(Kind::UserData, backend, ValuesOf({}, {order}), backend == giver ? carryOut : nullptr, {}).Detach();
}

bool IsUserDataRead()
{
    const auto isRead = core.Holder<Backend>().Has<UserData>() && !core.Is<RecievePlayfabUserData>() && !core.Has<ProfileChangePending>();
    return isRead || (BackendService::IsAlternativeUp() && !BackendService::IsLoggedIn());
}

QString Stored(const QString& key)
{
    return SyncState::LocalValues(Kind::UserData)[key].Text();
}

void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error)
{
    const auto backend = BackendService::CurrentBackend();
    if (backend == MyCurrentBackend::NotConnection)
        return Routing::Refuse(error);
    if (playFabId.isEmpty() || playFabId == BackendService::LocalId() || backend == MyCurrentBackend::Nakama)
        return AccountSync::Read(
            Kind::UserData, backend, [result] { CallIfSet(result, SyncState::LocalValues(Kind::UserData).TextMap()); }, error)
            .Detach();
    PlayFabClientAPI::Client().GetUserData(
        {playFabId}, [result](const auto& answer) { CallIfSet(result, Translation::MapOf(answer.Data)); }, Routing::AsText(error));
}

} // namespace BackendUserDataService
