#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Json.h"

#include <functional>

/// Stores the player's values on this device (local) and those of each back end (remote), so that nothing is lost or counted twice when a
/// back end fails and later works again.
///
/// Each account is tied to the id of a device. It is therefore normally changed only by this installation of the application, by earlier
/// installations, and by administrators. The last values from earlier installations are called the base.
///
/// A "Revision" is stored with the user data and with the statistics. It grows with every change, and its last three digits depend on the
/// run of the application that made the change. When a back end reports its values, there are three cases:
///
/// 1. The revision is known, because this installation has sent it to the back end or received it from there. Any new differences are
///    treated as edits by administrators, who don't change the revision. Administrators edit values at PlayFab. If PlayFab's values have
///    the revision of the base, their differences from the base are therefore also treated as edits.
/// 2. The revision is unknown and higher than that of the base. Normally, the values then come from an earlier installation. They can also
///    come from this installation, if its preferences are out of date because the disk was full or a backup was restored. The remote
///    values become the new base, and the changes made on this device are merged into them. Outdated preferences don't show which of these
///    changes the back end has already received. Each back end therefore also stores the ids of the application runs whose changes it has
///    received (see `RunsKey`).
/// 3. In all other cases, the values are no newer than the base, or they come from an earlier run's unconfirmed write that has arrived
///    late. The back end's values are ignored.
///
/// After the merge, the back end is sent the values that it lacks.
namespace SyncState {

/// The kinds of synchronised values. Each kind is merged and stored separately. Values are strings or numbers, and a missing value is
/// null. `Looks` are the player's name, avatar, title and border.
enum class Kind { UserData, Statistics, Looks };
inline constexpr Kind Kinds[] = {Kind::UserData, Kind::Statistics, Kind::Looks};

/// User data keys for commands from administrators. These commands aren't synchronised: each back end has its own.
inline const QStringList AdminCommandKeys{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};
/// The user data key for the time when the player was last online. `AccountSync` sends it with every update of the user data.
inline constexpr auto TimeOnlineKey = "LastTimeOnline";

inline constexpr auto RevisionKey = "Revision";
/// The user data key for the ids of application runs whose changes the back end has received. An id may be sent before its run ends, so
/// the run's later changes may be missing.
inline constexpr auto RunsKey = "Runs";

/// Returns whether the value with this name is synchronised. False for the names of administrators' commands, `TimeOnlineKey`, `RunsKey`
/// and "MutedMark". Nakama adds up the "MutedMark" values that it receives, so a repeated value would be counted twice.
bool IsSynced(const QString& name);

Json LocalValues(Kind kind);
void ChangeLocal(Kind kind, const Json& changes);
/// Updates the local values with the changes made to the profile since the last call.
void ReadProfileChanges();

/// Starts the synchronisation when the application starts. If some of the player's values are missing from the preferences, the next merge
/// restores them.
void StartRun();
/// Runs `deletePreferences`, which deletes preferences on an administrator's command. The player's synchronised values must not be lost,
/// so the next merge restores them in the profile.
void PreserveDuring(const std::function<void()>& deletePreferences);

enum class MergeResult { Unchanged, Changed, ForcedByAdmin };
/// Merges all values of this kind from a back end. Returns whether the merged values must be applied to the profile. `ForcedByAdmin` means
/// that an administrator has set "ForceStats" to a new value, and that the remote values have therefore replaced the local ones.
MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues);
/// Returns whether the back end has reported its values since the application started.
bool HasReported(Kind kind, MyCurrentBackend backend);

/// Returns whether a merge may need the value of `RunsKey` to determine which earlier changes the back end already has.
bool NeedsRunsToMerge(Kind kind);

/// Returns the changes to send to the back end to make its values match this device's. Null removes a value. The result is empty if the
/// back end has never reported its values. It is cached, so this function can be called in every frame.
const Json& MissingValues(Kind kind, MyCurrentBackend backend);
/// Returns `offered`, the new values to send, together with the result of `MissingValues`. Don't send the new values alone: their revision
/// implies that the back end also has all earlier changes.
Json MissingValuesWith(Kind kind, MyCurrentBackend backend, const Json& offered);
/// Returns the ids of application runs to send as `RunsKey`, or an empty string if the back end already has them. Send them only when the
/// back end has all other user data and all statistics.
QString MissingRuns(MyCurrentBackend backend);
/// Returns the values that the back end last reported or confirmed.
Json RemoteValues(Kind kind, MyCurrentBackend backend);
/// Returns whether the back end must be read before the next write. A read is needed once per application run, and after every unconfirmed
/// write.
bool NeedsFetch(Kind kind, MyCurrentBackend backend);
void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values);
void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values);

} // namespace SyncState
