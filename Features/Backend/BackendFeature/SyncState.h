#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Json.h"

#include <functional>

/// Knows what the player has and what each back end may hold of it, so that nothing is lost or counted twice, however the back ends
/// come and go.
///
/// The device's id is the account. So only this installation of the game, earlier ones and the studio ever change what the account
/// holds. What the earlier installations have left is called the base.
///
/// A number, the "Revision", is stored with what the player has. It grows with every change, and its last digits say in which run of
/// the game that was. When a back end tells what it holds, there are three cases:
///
/// 1. The revision is known: this installation has sent it to that back end, or has heard it from there before. PlayFab, where the
///    studio writes, may also tell that of the base. If anything else has changed, the studio has changed it.
/// 2. It is unknown, and higher than that of the base: the player has gone on further than this installation knows. Either he did so
///    on an earlier one, or the preferences of this one are out of date, after a full disk or because a backup was brought back.
///    What is told becomes the new base, and what he has done here since is added to it. Old preferences may also hold what has been
///    sent after they were written, so each back end names the runs of the game of which everything has arrived.
/// 3. Otherwise the back end has missed something, or a write that was given up has arrived late and set it back. What it tells
///    doesn't count.
///
/// Afterwards the back end is sent what it lacks.
namespace SyncState {

/// Each kind is read, written and remembered as a whole. Values are texts or numbers, or null where nothing is stored. Looks are
/// the name, and what the player wears, as others see it.
enum class Kind { UserData, Statistics, Looks };
inline constexpr Kind Kinds[] = {Kind::UserData, Kind::Statistics, Kind::Looks};

/// The keys of the user data by which administrators give orders. Each back end has its own.
inline const QStringList AdminCommandKeys{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};
/// When the player was last online. It is sent with all other user data.
inline constexpr auto TimeOnlineKey = "LastTimeOnline";

/// The name under which the revision is stored, see above.
inline constexpr auto RevisionKey = "Revision";

/// The name under which each back end keeps the runs of which everything has arrived there, see above.
inline constexpr auto RunsKey = "Runs";

/// Whether the memory looks after this value. It doesn't for orders, nor for the marks for being muted, which the back ends add up.
bool IsSynced(const QString& name);

/// What the player has.
Json LocalValues(Kind kind);
/// Changes what the player has.
void ChangeLocal(Kind kind, const Json& changes);
/// Takes over what has changed in the profile since the last time.
void ReadProfileChanges();

/// At the start. What the preferences have lost since the last run comes back as soon as a back end has told anything.
void StartRun();
/// Runs an action that deletes preferences. What the profile loses by it comes back in the same way.
void PreserveDuring(const std::function<void()>& deletion);

enum class MergeResult { Unchanged, Changed, Forced };
/// A back end has told all that it holds. Says what is new to the player; forced values count whatever he has.
MergeResult MergeFrom(Kind kind, MyCurrentBackend backend, const Json& allValues);
/// Whether the back end has told anything in this run of the game.
bool HasReported(Kind kind, MyCurrentBackend backend);

/// Whether a back end's word can only be judged by the runs that its user data name. In the first run of an installation, and in the
/// first after both back ends were heard, there is no other run to judge.
bool NeedsRunsToMerge(Kind kind);

/// What the back end lacks. It may be asked in every frame.
const Json& MissingValues(Kind kind, MyCurrentBackend backend);
/// The same together with the offered values. A remembered value is never sent without what is due, as its revision says that all
/// earlier changes have arrived.
Json MissingValuesWith(Kind kind, MyCurrentBackend backend, const Json& offered);
/// The runs that it has to be told of when nothing else is due; empty if it knows them all.
QString MissingRuns(MyCurrentBackend backend);
/// What the back end has last told or confirmed to hold.
Json RemoteValues(Kind kind, MyCurrentBackend backend);
/// Whether the back end has to be asked what it holds before anything is sent: it hasn't told in this run, or an answer was lost.
bool NeedsFetch(Kind kind, MyCurrentBackend backend);
void MarkSent(Kind kind, MyCurrentBackend backend, const Json& values);
void MarkConfirmed(Kind kind, MyCurrentBackend backend, const Json& values);

} // namespace SyncState
