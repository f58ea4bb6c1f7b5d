#include "Features/Backend/BackendFeature/OtherPlayers.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"

Ask<PlayFab::GetAccountInfoResult, PlayFabError> OtherPlayers::AskForAccount(const QString& id)
{
    return Ask<PlayFab::GetAccountInfoResult, PlayFabError>(
        [&id](auto succeed, auto fail) { BackendService::GetAccountInfo({id}, succeed, fail); });
}

Ask<PlayFab::GetPlayerProfileResult, PlayFabError> OtherPlayers::AskForProfile(const QString& id)
{
    return Ask<PlayFab::GetPlayerProfileResult, PlayFabError>(
        [&id](auto succeed, auto fail) { BackendService::GetPlayerProfile({id}, succeed, fail); });
}

Ask<OtherPlayers::Data, QString> OtherPlayers::AskForUserData(const QString& id)
{
    return Ask<Data, QString>([&id](auto succeed, auto fail) {
        if (BackendService::CurrentBackend() != MyCurrentBackend::Nakama)
            return BackendUserDataService::GetUserData(id, succeed, fail);
        // There the routed call would answer with the player's own.
        const auto take = [=](const Nakama_V2Service::Records& records) { succeed(Translation::MapOf(records)); };
        Nakama_V2Service::instance().GetUserData(take, fail, id, "UserData");
    });
}

Routine OtherPlayers::LookUpName(QString id, QString known, QString unknown, std::function<void(const QString&)> show)
{
    show(known);
    // Of many who knock one after the other, the back end is asked only about the last.
    co_await Seconds(0.3f);
    const auto account = co_await AskForAccount(id);
    if (account) {
        const auto& name = account->AccountInfo.TitleInfo.DisplayName;
        show(name.isEmpty() ? id : name);
    } else if (known.isEmpty()) {
        show(unknown);
    }
}
