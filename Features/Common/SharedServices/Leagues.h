#pragma once

#include "Features/Contexts.h"

#include <QStringList>
#include <QUrl>

/// The leagues.
enum class RankMode { Bronze, Silver, Gold, Diamond, Master, AllStars };

/// The player's league and the division in it, from 1 to 5; among the AllStars that is the place on the board.
struct MyRankMode {
    using Kind = Core<Unique, AnyEvent>;
    RankMode Mode = RankMode::Bronze;
    int Division = 0;
};

/// The player's place on the season's board, from 1.
struct MyPositionOnServer {
    using Kind = Core<Unique, AnyEvent>;
    int pos = 0;
};

/// The leagues by the names under which peers and servers know them.
namespace Leagues {

/// By `RankMode`.
inline const QStringList Names{"Bronze", "Silver", "Gold", "Diamond", "Master", "AllStars"};
/// What the computer has in place of a league.
inline const QString BotLeague = "Bot";

inline constexpr int AllStarsRating = 2500;
inline constexpr int DivisionPoints = 100;
/// Of an AllStar whose place on the board is not known.
inline constexpr int UnknownPosition = 100;

struct Standing {
    RankMode League = RankMode::Bronze;
    int Division = 1;
    int PointsInDivision = 0;

    friend bool operator==(const Standing&, const Standing&) = default;
};

/// A division ends with a full hundred, and five make a league.
constexpr Standing StandingOf(int rating, int position = UnknownPosition)
{
    if (rating >= AllStarsRating)
        return {RankMode::AllStars, position, 0};
    constexpr int divisionsInLeague = 5;
    const auto completed = rating > 0 ? (rating - 1) / DivisionPoints : 0;
    const auto league = static_cast<RankMode>(completed / divisionsInLeague);
    return {league, completed % divisionsInLeague + 1, rating - completed * DivisionPoints};
}

inline int MyPosition()
{
    const auto* position = core.Find<MyPositionOnServer>();
    return position ? position->pos : UnknownPosition;
}

inline QString NameOf(RankMode league)
{
    return Names.value(static_cast<int>(league));
}

/// The frame of an avatar; empty for an unknown name.
inline QUrl BorderOf(const QString& name)
{
    if (!Names.contains(name) && name != BotLeague)
        return {};
    return QUrl("qrc:/Assets/Borders/league-" + name.toLower().replace("allstars", "all-stars") + ".svg");
}

} // namespace Leagues
