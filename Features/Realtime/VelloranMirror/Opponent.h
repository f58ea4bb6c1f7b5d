#pragma once

#include <optional>
#include <QString>

/// Who sits on the other side.
namespace Opponent {

/// Players tell it each other as fields joined by "-". What comes from the other device may be anything: fields
/// may be missing, and what is no number matches no picture.
struct Identity {
    static Identity Read(const QString& data);
    QString Write() const;

    std::optional<int> Avatar;
    /// 0 is the border of the league.
    int Border = 0;
    std::optional<int> Title;
    std::optional<int> CardBack;
    int Rating = 0;
    QString Level;
    QString Name;
    /// The name of a `RankMode`, or "Bot". Empty if the text ends before the division.
    QString League;
    int Division = 0;
    QString BackendId;
};

/// The table is an online one, and the computer does not stand in.
bool IsPerson();

// Empty while nobody is there.

QString Name();
QString BackendId();

} // namespace Opponent
