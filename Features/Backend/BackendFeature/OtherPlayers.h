#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>

/// Reads the data of other players from the current back end.
namespace OtherPlayers {

using Data = QHash<QString, QString>;

Task<PlayFab::GetAccountInfoResult, PlayFabError> AskForAccount(const QString& id);
Task<PlayFab::GetPlayerProfileResult, PlayFabError> AskForProfile(const QString& id);
Task<Data, QString> AskForUserData(const QString& id);
/// Returns a player's leaderboard entry. On Nakama, the entry contains only the statistic's value.
Task<PlayFab::PlayerLeaderboardEntry, QString> AskForStatistic(const QString& id, const QString& statistic);

/// Looks up a player's name on the current back end. Calls `show` with each text to display:
///
/// - At once: `knownName`, which may be empty.
/// - When the back end has answered: the player's name, or `id` if the player has no name.
/// - If the request fails and `knownName` is empty: `nameAfterFailure`.
Routine LookUpName(QString id, QString knownName, QString nameAfterFailure, std::function<void(const QString&)> show);

} // namespace OtherPlayers
