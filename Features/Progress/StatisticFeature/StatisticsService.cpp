#include "Features/Progress/StatisticFeature/StatisticsService.h"

#include "Engine/Preferences.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/StatisticFeature/Components.h"

#include <QStringList>

namespace StatisticsService {

namespace {

struct Field {
    const char* Key;
    void (*Set)(int);
};

template <class Counter>
void SetCounter(int times)
{
    core.Holder<MiscStatistic>().Replace<Counter>(times);
}

constexpr Field fields[] = {
    {PrefsKeys::GetMiscStatisticAcesWonKey, SetCounter<MiscStatisticAcesWon>},
    {PrefsKeys::GetMiscStatisticSoorsKey, SetCounter<MiscStatisticSoors>},
    {PrefsKeys::GetMiscStatisticSarbazSoorsKey, SetCounter<MiscStatisticSarbazSoors>},
    {PrefsKeys::GetMiscStatisticJacksWonKey, SetCounter<MiscStatisticJacksWon>},
    {PrefsKeys::GetMiscStatisticWonAnyClubsCardKey, SetCounter<MiscStatisticNumberOfTotalWonClubsCard>},
    {PrefsKeys::GetMiscStatisticTenOfDiamondsWonKey, SetCounter<MiscStatisticTenOfDiamondWon>},
    {PrefsKeys::GetMiscStatisticTwoOfClubWonKey, SetCounter<MiscStatisticTwoOfClubsWon>},
    {PrefsKeys::GetMiscStatisticNumberOfDailyRewardsObtainedKey, SetCounter<MiscStatisticNumberOfDailyRewardsObtained>},
    {PrefsKeys::GetMiscStatisticNumberOfDailyVideosWatchedKey, SetCounter<MiscStatisticNumberOfDailyVideosWatched>},
    {PrefsKeys::GetMiscStatisticNumberOfOpenedLootBoxesKey, SetCounter<MiscStatisticNumberOfOpenedLootBoxes>},
};

} // namespace

QString GetMiscStatisticsString()
{
    QStringList numbers;
    for (const auto& field : fields)
        numbers << QString::number(Preferences::Int(field.Key));
    return numbers.join('-');
}

void AnalyzieMiscStatisticsString(const QString& value)
{
    QList<int> numbers;
    for (const auto& piece : value.split('-')) {
        bool isNumber = false;
        numbers << piece.toInt(&isNumber);
        if (!isNumber)
            return;
    }
    if (numbers.size() < std::ssize(fields))
        return;
    for (const auto& field : fields) {
        const auto times = numbers.takeFirst();
        field.Set(times);
        Preferences::Set(field.Key, times);
    }
}

} // namespace StatisticsService
