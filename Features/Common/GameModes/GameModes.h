#pragma once

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

#include <array>
#include <optional>
#include <QStringList>

/// What is being played.
namespace GameModes {

/// As preferences, servers and the configuration name them, in the order of `TypeOfGame`.
inline const QStringList GameNames{"Charbarg", "Ridad", "Cassino"};

/// Which of the studio's games this is.
inline const QString staticGame = "Tavrenholt";

struct Traits {
    /// As rooms have it.
    const char* Name;
    /// What the variant of the game ends on, by which rooms are matched.
    const char* Suffix;
    /// By which a server closes it.
    const char* ClosingWord;
    const char* AnalyticsName;
    const char* Picture;
    /// Where friends see the player.
    GamePagesToBrows Page;
    /// The total that ends a match; 0 where a match is one round.
    int WinningTotal;
    enum { Plain, Rated, AmongFriends } Kind;
};

/// In the order of `GameMode`.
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

/// Charbarg until another game is chosen.
TypeOfGame CurrentGame();

/// The mode of the current table, if there is one.
std::optional<GameMode> CurrentMode();
/// The offline mode without a table.
const Traits& CurrentTraits();

// Of the current table, chosen or played at. Without one none of these holds.

bool IsOnlineTable();
bool IsFriendsTable();
/// An online table where wins and leaves count.
bool IsStrangersTable();
/// Its wins and losses change the rating.
bool IsRatedTable();

/// The player sits at an online table, be it against a person or the computer.
bool IsInOnlineMatch();
/// This device decides the match: it is offline or against the computer.
bool IsOfflineOrBot();

} // namespace GameModes
