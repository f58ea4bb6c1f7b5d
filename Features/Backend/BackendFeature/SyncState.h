#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Json.h"

#include <functional>

/// The player's values on this device (local), and those of each back end (remote), so that nothing is lost or counted twice when a
/// back end fails and returns.
///
/// The device's id is the account, so only this installation, earlier ones and administrators ever change it. The values that the earlier
/// installations have left are the base.
///
/// A "Revision" is stored with the values. It grows with every change, and its last digits name the run of the game that made it. When
/// a back end reports its values, there are three cases:
///
/// 1. The revision is known: this installation has sent it there or received it from there. From PlayFab, where administrators
///    write, it may also be that of the base. All other differences are edits by administrators, who leave the revision as it is.
/// 2. It is unknown and higher than that of the base. Either an earlier installation has made it, or the preferences of this one are
///    out of date, after a full disk or a restored backup. The remote values become the new base, and what has changed here since is
///    merged into them. As old preferences may lack what was sent later, each back end names the runs whose changes have all arrived.
/// 3. Otherwise the back end has missed something, or an abandoned write has arrived late. Its values are ignored.
///
/// Afterwards the back end is sent the values that it lacks.
namespace SyncState {

/// Each kind is read, written and stored as a whole. Values are texts or numbers, or null if nothing is stored. Looks are the name, and
/// the avatar, title and border that others see.
enum class Kind { UserData, Statistics, Looks };
inline constexpr Kind Kinds[] = {Kind::UserData, Kind::Statistics, Kind::Looks};

/// The keys of the user data by which administrators give orders. Each back end has its own.
inline const QStringList AdminCommandKeys{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};
/// When the player was last online. It is sent with all other user data.
inline constexpr auto TimeOnlineKey = "LastTimeOnline";

inline constexpr auto RevisionKey = "Revision";
/// Under this name each back end stores the runs whose changes have all arrived there.
inline constexpr auto RunsKey = "Runs";

/// Returns false for administrators' commands, and for the marks for being muted, which the back ends add up.
bool IsSynced(const QString& name);

Json LocalValues(Kind kind);
void ChangeLocal(Kind kind, const Json& changes);
/// Applies the profile's changes since the last call to the local values.
void ReadProfileChanges();

/// Call it at the start. Values that the preferences have lost since the last run are restored after the next merge.
void StartRun();
/// Runs an action that deletes preferences. The values that the profile loses by it are restored in the same way.
void PreserveDuring(const std::function<void()>& deletePreferences);

enum class MergeResult { Unchanged, Changed, ForcedByAdmin };
/// Merges all values of a back end, and returns whether the local ones have changed. Forced values replace them.
MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues);
/// Returns whether the back end has reported its values in this run of the game.
bool HasReported(Kind kind, MyCurrentBackend backend);

/// Returns whether values can only be merged once the back end's user data have named its runs. In the first run of an installation, and
/// in the first after both back ends have reported, there is no earlier run to compare.
bool NeedsRunsToMerge(Kind kind);

/// Returns the local values that the back end lacks. Cheap enough for every frame.
const Json& MissingValues(Kind kind, MyCurrentBackend backend);
/// Adds the offered values to the missing ones. A synced value is never sent alone, as its revision says that all earlier changes have
/// arrived.
Json MissingValuesWith(Kind kind, MyCurrentBackend backend, const Json& offered);
/// Returns the runs to send when no other value is missing, or an empty text if the back end has them all.
QString MissingRuns(MyCurrentBackend backend);
/// Returns the values that the back end last reported or confirmed.
Json RemoteValues(Kind kind, MyCurrentBackend backend);
/// Returns whether the back end must be read before the next write: it hasn't reported in this run, or a result was lost.
bool NeedsFetch(Kind kind, MyCurrentBackend backend);
void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values);
void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values);

} // namespace SyncState
