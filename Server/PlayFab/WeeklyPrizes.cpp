/*
 * Pays out the leaderboard when a new week begins, to the first hundred players of each title, and
 * clears the scores it has ranked.
 */
#include "Server/PlayFab/Shapes.h"

namespace Local {

static constexpr auto weeklyBoard = "WeeklyMMR_V3";

void PlayFabPart::Step(double)
{
    const auto week = CurrentVersionOf(weeklyBoard);
    if (_unpaidWeek == week)
        return;
    _unpaidWeek = week;
    const auto scoreOf = [](const Json& player) { return player["Statistics"][weeklyBoard]["Value"].Int(); };
    const auto weekOf = [](const Json& player) { return player["Statistics"][weeklyBoard]["Version"].Int(); };
    auto ranking = _server.Data.All(players);
    // Keeps only positive scores from earlier weeks, so those of the running week stay untouched.
    ranking.removeIf([&](const Json& player) { return scoreOf(player) <= 0 || weekOf(player) >= week; });
    std::stable_sort(ranking.begin(), ranking.end(), [&](const Json& a, const Json& b) { return scoreOf(a) > scoreOf(b); });

    QHash<QString, int> placesByTitle;
    for (auto& player : ranking) {
        const auto place = ++placesByTitle[player["TitleId"].Text()];
        if (place <= 100)
            WriteData(player, {{"Granted", WeeklyPrize(place, _server.Now())}}, "Public");
        // Players below place 100 lose their old score too. Without this, the first step after a
        // restart would pay the same scores again.
        player.GetOrAdd("Statistics").Remove(weeklyBoard);
        Save(player);
    }
}

} // namespace Local
