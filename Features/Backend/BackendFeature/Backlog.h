#pragma once

#include "Features/Backend/BackendFeature/Components.h"

#include <functional>

/// What one back end has missed while the other took it. The device keeps it, lays it over what that back end answers,
/// and sends it at its next login. Else a back end that comes back would undo all that was done without it.
namespace Backlog {

using Data = QHash<QString, QString>;
using Statistics = QHash<QString, int>;

/// The keys of the user data by which administrators give orders. Each back end has its own, and none is copied.
inline const QStringList Orders{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};

/// To be called for each back end that has taken a write.
using Receipt = std::function<void(MyCurrentBackend)>;
Receipt Announce(const Data& data, const QStringList& removedKeys);
Receipt Announce(const Statistics& statistics);

/// Without what has been announced since the application started.
Data Unwritten(Data data);
Statistics Unwritten(Statistics statistics);

/// What the back end would have answered had it missed nothing.
Data Completed(MyCurrentBackend backend, Data data);
Statistics Completed(MyCurrentBackend backend, Statistics statistics);

/// They send what the back end lacks, once its own have been read.
void SendUserData(MyCurrentBackend backend);
void SendStatistics(MyCurrentBackend backend);

/// Changes of the statistics that add up. Whoever uploads those sends them along.
Statistics Changes(MyCurrentBackend backend);
void SetChanges(MyCurrentBackend backend, const Statistics& changes);

/// The name that Nakama has taken and PlayFab lacks; empty once PlayFab has taken one.
void NoteName(const QString& name);
/// Says whether PlayFab lacked one.
bool SendName();

} // namespace Backlog
