#include "Features/Progress/StatisticFeature/StatisticsService.h"

#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Progress/StatisticFeature/Counters.h"

#include <QStringList>

namespace StatisticsService {

QString GetMiscStatisticsString()
{
    QStringList numbers;
    for (const auto value : Counters::Misc::Kept())
        numbers << QString::number(value);
    return numbers.join('-');
}

void AnalyzieMiscStatisticsString(const QString& value)
{
    std::vector<int> numbers;
    for (const auto& piece : value.split('-'))
        if (const auto number = WholeNumber(piece))
            numbers.push_back(*number);
        else
            return;
    if (numbers.size() >= Counters::Misc::Kept().size())
        Counters::Misc::SetAll(numbers.data());
}

} // namespace StatisticsService
