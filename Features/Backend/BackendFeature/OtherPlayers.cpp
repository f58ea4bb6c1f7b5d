/*
 * Turns the back ends' calls, which answer through a pair of callbacks, into tasks that a
 * coroutine can await. Account and profile requests go through `BackendService`, while user data
 * and statistics pick their route by the current back end and bring Nakama's records into the same
 * shape as PlayFab's answers. `LookUpName` builds on the account request and passes each text to
 * its caller's callback.
 */
#include "Features/Backend/BackendFeature/OtherPlayers.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"

Task<PlayFab::GetAccountInfoResult, PlayFabError> OtherPlayers::AskForAccount(const QString& id)
{
    return Ask<PlayFab::GetAccountInfoResult, PlayFabError>(
        [&id](auto succeed, auto fail) { BackendService::GetAccountInfo({id}, succeed, fail); });
}

Task<PlayFab::GetPlayerProfileResult, PlayFabError> OtherPlayers::AskForProfile(const QString& id)
{
    return Ask<PlayFab::GetPlayerProfileResult, PlayFabError>(
        [&id](auto succeed, auto fail) { BackendService::GetPlayerProfile({id}, succeed, fail); });
}

Task<OtherPlayers::Data, QString> OtherPlayers::AskForUserData(const QString& id)
{
    return Ask<Data, QString>([&id](auto succeed, auto fail) {
        // Without a connection this branch is taken too, so that case is left to
        // `BackendUserDataService`.
        if (BackendService::CurrentBackend() != MyCurrentBackend::Nakama)
            return BackendUserDataService::GetUserData(id, succeed, fail);
        // On Nakama, `BackendUserDataService` always returns the local player's data, so this calls Nakama's client directly.
        const auto passData = [=](const Nakama_V2Service::Records& records) { succeed(Translation::MapOf(records)); };
        Nakama_V2Service::instance().GetUserData(passData, fail, id, "UserData");
    });
}

Task<PlayFab::PlayerLeaderboardEntry, QString> OtherPlayers::AskForStatistic(const QString& id, const QString& statistic)
{
    using Entry = PlayFab::PlayerLeaderboardEntry;
    return Ask<Entry, QString>([&](auto succeed, auto fail) {
        // Copies `id`, which the enclosing lambda holds only by reference, so the answer may come
        // after the caller's string is gone.
        const auto passEntry = [=](const PlayFab::GetLeaderboardAroundPlayerResult& board) {
            const auto found = std::ranges::find(board.Leaderboard, id, &Entry::PlayFabId);
            // A player who isn't on the board counts as a success with an empty entry, not as a
            // failure.
            succeed(found == board.Leaderboard.end() ? Entry() : *found);
        };
        // A value that isn't a number becomes 0, so the caller can't tell it from a real 0.
        const auto passRecord
            = [=](const Nakama_V2Service::Records& records) { succeed(Entry{.StatValue = records.value(statistic).Value.toInt()}); };
        switch (BackendService::CurrentBackend()) {
        case MyCurrentBackend::Playfab:
            return BackendStatisticService::GetLeaderboardAroundPlayer({statistic, id, 1}, passEntry, fail);
        case MyCurrentBackend::Nakama:
            return Nakama_V2Service::instance().GetStatisticsUserData(passRecord, fail, id);
        case MyCurrentBackend::NotConnection:
            return Routing::FailWithoutConnection<QString>(fail);
        }
    });
}

// The parameters are taken by value because the routine goes on after its caller has returned;
// references could dangle after the first `co_await`. Whatever `show` refers to must live as long
// as the routine runs.
Routine OtherPlayers::LookUpName(QString id, QString knownName, QString nameAfterFailure, std::function<void(const QString&)> show)
{
    show(knownName);
    // Wait a little before sending the request. A view that switches to another player cancels this routine, so players who are shown only
    // briefly cause no requests.
    co_await Seconds(0.3f);
    const auto account = co_await AskForAccount(id);
    if (account) {
        const auto& name = account->AccountInfo.TitleInfo.DisplayName;
        show(name.isEmpty() ? id : name);
    } else if (knownName.isEmpty()) {
        // If a name was known, it is already shown and stays.
        show(nameAfterFailure);
    }
}
