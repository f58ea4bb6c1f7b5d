#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>

/// Questions about another player, to whichever back end is the current one.
namespace OtherPlayers {

using Data = QHash<QString, QString>;

Task<PlayFab::GetAccountInfoResult, PlayFabError> AskForAccount(const QString& id);
Task<PlayFab::GetPlayerProfileResult, PlayFabError> AskForProfile(const QString& id);
/// What the player has made public.
Task<Data, QString> AskForUserData(const QString& id);
/// What he has of a statistic, and his name where the answer holds it.
Task<PlayFab::PlayerLeaderboardEntry, QString> AskForStatistic(const QString& id, const QString& statistic);

/// Shows the known name, which may be empty, and then what the back end says. Who has no name is shown by the id.
Routine LookUpName(QString id, QString knownName, QString nameAfterFailure, std::function<void(const QString&)> show);

} // namespace OtherPlayers
