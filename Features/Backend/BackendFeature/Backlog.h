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
Statistics Completed(MyCurrentBackend backend, const Statistics& totals);

/// They send what the back end lacks, once its own have been read.
void SendUserData(MyCurrentBackend backend);
void SendStatistics(MyCurrentBackend backend);

// Statistics that add up are sent as changes. A change that got no answer may have been added all the same; the total
// that it was to lead to tells.

/// Both back ends are owed these from now on.
void AddChanges(const Statistics& changes);
/// With those that got no answer.
Statistics Changes(MyCurrentBackend backend);
/// Takes totals just read from the back end, and gives the changes that are now to be sent for them.
Statistics BeginAdding(MyCurrentBackend backend, const Statistics& totals);
void NoteAdded(MyCurrentBackend backend, const QStringList& names);

/// The name that Nakama has taken and PlayFab lacks; empty once PlayFab has taken one.
void NoteName(const QString& name);
/// Says whether PlayFab lacked one.
bool SendName();

} // namespace Backlog
