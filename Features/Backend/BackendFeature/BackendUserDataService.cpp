#include "Features/Backend/BackendFeature/BackendUserDataService.h"

#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"

namespace BackendUserDataService {

using namespace Routing;

static constexpr auto collection = "UserData";

/// Both Nakama clients answer, and PlayFab too if it is logged in.
static void Update(const Data& data, const QStringList& keysToRemove, std::function<void()> result, Error error)
{
    const DualWrite write(PlayFabClientAPI::IsClientLoggedIn() ? 3 : 2, std::move(result),
        [error](const QString& ofPlayFab, const QString& ofNakama) { Tell(error, ofPlayFab.isEmpty() ? ofNakama : ofPlayFab); });
    const auto receipt = Backlog::Announce(data, keysToRemove);
    const auto onNakama = [=] {
        receipt(MyCurrentBackend::Nakama);
        write.Success()();
    };
    // Only PlayFab counts versions.
    const auto onEither = [=](const PlayFab::UpdateUserDataResult& answer) {
        receipt(answer.DataVersion > 0 ? MyCurrentBackend::Playfab : MyCurrentBackend::Nakama);
        write.Success()();
    };
    PlayFabClientAPI::UpdateUserData({data, keysToRemove, PlayFab::UserDataPermission::Public}, onEither, write.PlayFabFailure());
    Nakama_V2Service::instance().SetUserData(data, collection, onNakama, write.NakamaFailure(), keysToRemove);
}

void UpdateUserData(const Data& data, std::function<void()> result, Error error)
{
    Update(data, {}, std::move(result), std::move(error));
}

void RemoveUserData(const QStringList& keys, std::function<void()> result, Error error)
{
    Update({}, keys, std::move(result), std::move(error));
}

void GetUserData(const QString& playFabId, std::function<void(const Data&)> result, Error error)
{
    const auto backend = BackendService::CurrentBackend();
    const auto isOwn = playFabId.isEmpty() || playFabId == BackendService::LocalId() || backend == MyCurrentBackend::Nakama;
    const auto take = [=](const Nakama_V2Service::Records& records) {
        const auto data = Translation::MapOf(records);
        Tell(result, isOwn ? Backlog::Completed(backend, data) : data);
    };
    const auto failUnlessEmpty
        = [=](const QString& message) { message == Nakama_V2Service::NoDataFound ? take({}) : Tell(error, message); };
    switch (backend) {
    case MyCurrentBackend::Playfab:
        return PlayFabClientAPI::GetUserData(
            {playFabId}, [take](const auto& answer) { take(answer.Data); }, AsText(error));
    case MyCurrentBackend::Nakama:
        return Nakama_V2Service::instance().GetUserData(take, failUnlessEmpty, {}, collection);
    case MyCurrentBackend::NotConnection:
        return Refuse(error);
    }
}

} // namespace BackendUserDataService
