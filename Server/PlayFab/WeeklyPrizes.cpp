#include "Server/PlayFab/Shapes.h"

namespace Local {

static constexpr auto weeklyBoard = "WeeklyMMR_V3";

void PlayFabPart::Step(double)
{
    const auto week = CurrentVersionOf(weeklyBoard);
    if (std::exchange(_unpaidWeek, week) == week)
        return;
    const auto resultOf = [](const Json& player) { return player["Statistics"][weeklyBoard]; };
    auto ranking = _server.Data.All(players);
    ranking.removeIf([&](const Json& player) { return resultOf(player)["Value"].Int() <= 0 || resultOf(player)["Version"].Int() >= week; });
    std::stable_sort(ranking.begin(), ranking.end(),
        [&](const Json& a, const Json& b) { return resultOf(a)["Value"].Int() > resultOf(b)["Value"].Int(); });

    QHash<QString, int> placesByTitle;
    for (auto& player : ranking) {
        if (const auto place = ++placesByTitle[player["TitleId"].Text()]; place <= 100)
            WriteData(player, {{"Granted", WeeklyPrize(place, _server.Now())}}, "Public");
        player.At("Statistics").Remove(weeklyBoard);
        Save(player);
    }
}

} // namespace Local
