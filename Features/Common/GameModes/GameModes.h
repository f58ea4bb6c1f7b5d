#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

#include <array>
#include <optional>
#include <QStringList>

/// The games, the modes of a match, and functions for the current game and table.
namespace GameModes {

/// The names that identify the games in the preferences, in the configuration and on servers. Indexed by `TypeOfGame`.
inline const QStringList GameNames{"Charbarg", "Ridad", "Cassino"};

/// The name that the Charbarg, Ridad and Cassino applications share on the realtime server and the alternative back end.
inline const QString staticGame = "Tavrenholt";

struct Traits {
    /// The mode's name. Stored as "TableMode" in the properties of an online match's room. The application doesn't start a match in a room
    /// with a different "TableMode".
    const char* Name;
    /// Appended to `GameController::GameVariant`, so that the room server normally only matches players who have chosen the same mode.
    const char* Suffix;
    /// The mode is disabled if this word is in "NotAllowedModes", which is part of the title data (the back end's settings for all
    /// players).
    const char* ClosingWord;
    const char* AnalyticsName;
    const char* Picture;
    /// The activity that friends see during a match in this mode.
    GamePagesToBrows Page;
    /// The total score that ends a match, or 0 if a match has only one round.
    int WinningTotal;
    enum { Plain, Rated, AmongFriends } Kind;
};

/// Indexed by `GameMode`.
inline constexpr std::array<Traits, 7> All{{
    {"OfflineMatch", "", "", "", "Offline_Bg", GamePagesToBrows::InOfflineGame, 64, Traits::Plain},
    {"OnlineQuickMatch", "QM", "Quick", "Quick", "Normal_Bg", GamePagesToBrows::InOnlineQM, 0, Traits::Rated},
    {"OnlineStandardMatch", "RM", "Standard", "Standard", "Standard_Bg", GamePagesToBrows::InOnlineRM, 64, Traits::Rated},
    {"OnlineTurbo", "TM", "Turbo", "Turbo", "Turbo_Bg", GamePagesToBrows::InOnlineTM, 0, Traits::Rated},
    {"FriendsStandardMatch", "FSM", "Friend", "FriendsS", "Friends_Bg", GamePagesToBrows::InOnlineFM, 64, Traits::AmongFriends},
    {"FriendsQuickMatch", "FQM", "Friend", "FriendsQ", "Friends_Bg", GamePagesToBrows::InOnlineFM, 0, Traits::AmongFriends},
    {"VisibleMatch", "VM", "Visible", "Visible", "Visible_Bg", GamePagesToBrows::InOnlineVM, 0, Traits::Plain},
}};

constexpr const Traits& TraitsOf(GameMode mode)
{
    return All[static_cast<std::size_t>(mode)];
}

/// Returns the game in `GameType`, or Charbarg if `GameType` isn't set yet.
TypeOfGame CurrentGame();

/// Returns the mode of the current table, or nothing if there is no table.
std::optional<GameMode> CurrentMode();
/// Returns the traits of the current table's mode, or those of `OfflineMatch` if there is no table.
const Traits& CurrentTraits();

// These functions describe the current table, and return false if there is none.

bool IsOnlineTable();
bool IsFriendsTable();
/// Returns whether the table is for online matches against strangers, as opposed to friends.
bool IsStrangersTable();
/// Returns whether wins and losses at this table change the rating.
bool IsRatedTable();

/// Returns whether an online table is selected and the menu isn't shown. The opponent may be a person or the computer.
bool IsInOnlineMatch();
/// Returns whether this device runs the match, instead of the room server. This is the case in offline matches, and in online matches
/// against the computer.
bool IsOfflineOrBot();

} // namespace GameModes
