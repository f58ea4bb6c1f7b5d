#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Json.h"

#include <functional>

/// What the player has, and what each back end may hold of it, so that nothing is lost or had twice however they come and go.
///
/// The device's id is the account, so only this installation, those before it and the studio ever change it. What those before it
/// have left is its base. A "Revision" is stored beside what the player has. It says how much he has changed, and its last digits
/// in which run of the game. When a back end tells what it holds, the revision says whose word that is:
///
/// 1. This installation has heard it from there before, or sent it; at PlayFab, where the studio writes, it may also be that of the
///    base. Whatever else has changed was the studio.
/// 2. It is unknown, and higher than that of the base: the player has gone on further than this installation knows. Those before it
///    did, or its preferences are older than that, after a full disk or from a snapshot. That is its new base, and the player has it
///    with all that he has done here since.
/// 3. It is neither: the back end has missed something, or a write that was given up has come late and set it back. Nothing that it
///    tells counts.
///
/// What a back end lacks afterwards is due to it.
namespace Memory {

/// Each is told, written and remembered as a whole. Values are texts or numbers, or null where nothing is stored.
/// Looks are the name, and what the player wears, as others see it.
enum class Kind { UserData, Statistics, Looks };
inline constexpr Kind Kinds[] = {Kind::UserData, Kind::Statistics, Kind::Looks};

/// The keys of the user data by which administrators give orders. Each back end has its own.
inline const QStringList Orders{"EditPrefs", "ResetPrefs", "DeletePrefsKeys", "Granted", "ResetPanelPasswords"};
/// Goes with whatever else is sent.
inline constexpr auto TimeOnline = "LastTimeOnline";

/// See above.
inline constexpr auto Revision = "Revision";

/// Not so are orders, and the marks for being muted, which the back ends add up.
bool IsRemembered(const QString& name);

/// What the player has.
Json Own(Kind kind);
/// These are his from now on.
void Keep(Kind kind, const Json& changes);
/// Keeps what has changed in the profile.
void TakeStock();

/// At the start. What the preferences have lost since the last run comes back as soon as a back end has told anything.
void Begin();
/// Runs an action that deletes preferences. What the profile loses by it comes back in the same way.
void Losing(const std::function<void()>& deletion);

enum class News { None, Some, Forced };
/// A back end has told all that it holds. Says what is new to the player; forced values count whatever he has.
News Hear(Kind kind, MyCurrentBackend backend, const Json& told);
/// In this run.
bool HasHeard(Kind kind, MyCurrentBackend backend);

/// What the back end lacks. It may be asked in every frame.
const Json& Due(Kind kind, MyCurrentBackend backend);
/// With these. Nothing that is to be remembered goes alone, as a revision stands for all before it.
Json DueWith(Kind kind, MyCurrentBackend backend, const Json& offered);
/// What it has last told or confirmed.
Json There(Kind kind, MyCurrentBackend backend);
/// Nobody knows what is there before it has told: nothing was heard in this run, or an answer was lost.
bool IsInDoubt(Kind kind, MyCurrentBackend backend);
void NoteSent(Kind kind, MyCurrentBackend backend, const Json& values);
void NoteTaken(Kind kind, MyCurrentBackend backend, const Json& values);

} // namespace Memory
