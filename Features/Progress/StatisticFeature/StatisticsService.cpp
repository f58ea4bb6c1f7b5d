#include "Features/Progress/StatisticFeature/StatisticsService.h"

#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Progress/StatisticFeature/Counters.h"

#include <QStringList>

namespace StatisticsService {

namespace {

struct Field {
    const char* Key;
    void (*Set)(int);
};

template <class Counter>
constexpr Field fieldOf{Counter::Key, Counters::Set<Counter>};

constexpr Field fields[] = {
    fieldOf<MiscStatisticAcesWon>,
    fieldOf<MiscStatisticSoors>,
    fieldOf<MiscStatisticSarbazSoors>,
    fieldOf<MiscStatisticJacksWon>,
    fieldOf<MiscStatisticNumberOfTotalWonClubsCard>,
    fieldOf<MiscStatisticTenOfDiamondWon>,
    fieldOf<MiscStatisticTwoOfClubsWon>,
    fieldOf<MiscStatisticNumberOfDailyRewardsObtained>,
    fieldOf<MiscStatisticNumberOfDailyVideosWatched>,
    fieldOf<MiscStatisticNumberOfOpenedLootBoxes>,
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
        const auto number = WholeNumber(piece);
        if (!number)
            return;
        numbers << *number;
    }
    if (numbers.size() < std::ssize(fields))
        return;
    for (const auto& field : fields)
        field.Set(numbers.takeFirst());
}

} // namespace StatisticsService
