#pragma once

#include <optional>
#include <QString>

namespace Opponent {

/// A player's public data, which is sent to the opponent as a string with the fields joined by "-". `Read` accepts any string, because
/// received strings can't be trusted. Missing or invalid numbers keep their default values. The `QString` fields aren't validated.
struct Identity {
    static Identity Read(const QString& data);
    QString Write() const;

    std::optional<int> Avatar;
    /// The id of the avatar's border, or 0 for the border of the player's league.
    int Border = 0;
    std::optional<int> Title;
    std::optional<int> CardBack;
    int Rating = 0;
    QString Level;
    QString Name;
    /// The name of a `RankMode`, or "Bot" for the computer in offline matches. Can be empty if the string passed to `Read` is incomplete.
    QString League;
    int Division = 0;
    QString BackendId;
};

/// Returns whether the opponent is a person: false at the offline table and in matches against the computer.
bool IsPerson();

// While the opponent isn't known, these return placeholders or empty strings.

QString Name();
QString BackendId();

} // namespace Opponent
