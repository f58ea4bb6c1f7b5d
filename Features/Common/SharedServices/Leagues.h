#pragma once

#include "Features/Contexts.h"

#include <QStringList>
#include <QUrl>

/// The leagues, from the lowest to the highest.
enum class RankMode { Bronze, Silver, Gold, Diamond, Master, AllStars };

/// The player's league, and the division within that league (1 to 5). For `AllStars`, `Division` is the player's position on the
/// leaderboard.
struct MyRankMode {
    using Kind = Core<Unique, AnyEvent>;
    RankMode Mode = RankMode::Bronze;
    int Division = 0;
};

/// The player's last known position on the season leaderboard, starting at 1.
struct MyPositionOnServer {
    using Kind = Core<Unique, AnyEvent>;
    int pos = 0;
};

/// The names, divisions and avatar borders of the leagues.
namespace Leagues {

/// The names that are sent to other clients, indexed by `RankMode`.
inline const QStringList Names{"Bronze", "Silver", "Gold", "Diamond", "Master", "AllStars"};
/// The computer's league in offline matches.
inline const QString BotLeague = "Bot";

inline constexpr int AllStarsRating = 2500;
inline constexpr int DivisionPoints = 100;
/// The assumed leaderboard position of an `AllStars` player whose position isn't known.
inline constexpr int UnknownPosition = 100;

struct Standing {
    RankMode League = RankMode::Bronze;
    int Division = 1;
    int PointsInDivision = 0;

    friend bool operator==(const Standing&, const Standing&) = default;
};

/// Returns the league and the division for a rating. Leagues below `AllStars` have five divisions of 100 points each. A rating of exactly
/// 100 still belongs to the first division. For `AllStars`, the division is `position`.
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

/// Returns the image of the border that a league adds to an avatar, or an empty URL if the name is unknown.
inline QUrl BorderOf(const QString& name)
{
    if (!Names.contains(name) && name != BotLeague)
        return {};
    return QUrl("qrc:/Assets/Borders/league-" + name.toLower().replace("allstars", "all-stars") + ".svg");
}

} // namespace Leagues
