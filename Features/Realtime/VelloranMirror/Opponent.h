#pragma once

#include <optional>
#include <QString>

/// Information about the opponent at the table.
namespace Opponent {

/// The public data of a player, which are sent to the opponent as a text with fields joined by "-". A received text can't be trusted:
/// fields may be missing, and ids that aren't numbers are left empty.
struct Identity {
    static Identity Read(const QString& data);
    QString Write() const;

    std::optional<int> Avatar;
    /// 0 stands for the border of the player's league.
    int Border = 0;
    std::optional<int> Title;
    std::optional<int> CardBack;
    int Rating = 0;
    QString Level;
    QString Name;
    /// The name of a `RankMode`, or "Bot". Empty if the received text ends before the division.
    QString League;
    int Division = 0;
    QString BackendId;
};

/// Returns whether the table is an online one and the opponent isn't the computer.
bool IsPerson();

// These return an empty text if the opponent isn't known.

QString Name();
QString BackendId();

} // namespace Opponent
