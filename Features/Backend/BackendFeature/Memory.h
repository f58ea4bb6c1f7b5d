#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Json.h"

#include <functional>

/// What the device remembers of the player's data, so that nothing is lost or had twice however the back ends come and go:
/// for each key of the user data and for each statistic what the player has, and what each back end was last heard to hold.
///
/// A back end that tells what was heard there before has nothing new: what the player has stands, and is sent there. Any other
/// value is somebody else's change. Values are texts or numbers, or null where nothing is stored.
///
/// Administrators' orders are not remembered, nor are the marks for being muted, which the back ends add up.
namespace Memory {

enum class Kind { UserData, Statistics };

/// The keys of the user data by which administrators give orders. Each back end has its own.
inline const QStringList Orders{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};
/// Goes with whatever else is sent.
inline constexpr auto TimeOnline = "LastTimeOnline";

bool IsRemembered(const QString& name);

/// These are the player's from now on, and both back ends are owed them.
void Keep(Kind kind, const Json& values);
/// What the player has.
Json Own(Kind kind);

/// At the start: what the preferences have lost since the last run is for the back ends to say.
void Begin();
/// Keeps what has changed in the profile.
void TakeStock();
/// Runs an action that deletes preferences. The back ends give back what the profile loses by it.
void Losing(const std::function<void()>& deletion);

struct Source {
    MyCurrentBackend Backend;
    bool IsCurrent = true;
    /// It counts whatever the player has.
    bool IsForced = false;
};
/// A back end has told all that it holds. Says whether the player now has anything else.
bool Hear(Kind kind, Source source, const Json& told);
/// In this run.
bool HasHeard(Kind kind, MyCurrentBackend backend);
/// What a back end has told, with what it has missed. It changes nothing.
Json Completed(Kind kind, MyCurrentBackend backend, const Json& told);

/// What a back end lacks.
Json Due(Kind kind, MyCurrentBackend backend);
/// Whether it lacks anything. It may be asked in every frame.
bool Owes(Kind kind, MyCurrentBackend backend);
void NoteSent(Kind kind, MyCurrentBackend backend, const Json& values);
void NoteTaken(Kind kind, MyCurrentBackend backend, const Json& values);

} // namespace Memory
