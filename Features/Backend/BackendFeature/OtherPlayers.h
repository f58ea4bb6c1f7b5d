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
/// Returns the player's public user data.
Task<Data, QString> AskForUserData(const QString& id);
/// Returns the player's value of a statistic. On Nakama, the entry contains only the value.
Task<PlayFab::PlayerLeaderboardEntry, QString> AskForStatistic(const QString& id, const QString& statistic);

/// Calls `show` with the known name, which may be empty, and again with the name from the back end. A player without a name is shown by
/// their id. If the request fails and no name was known, calls `show` with `nameAfterFailure`.
Routine LookUpName(QString id, QString knownName, QString nameAfterFailure, std::function<void(const QString&)> show);

} // namespace OtherPlayers
