/*
 * Joins the counters into one string and reads them back by position, so a new order in
 * `Counters::Misc` would assign stored numbers to the wrong counters.
 */
#include "Features/Progress/StatisticFeature/StatisticsService.h"

#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Progress/StatisticFeature/Counters.h"

#include <QStringList>

namespace StatisticsService {

QString GetMiscStatisticsString()
{
    QStringList numbers;
    for (const auto value : Counters::Misc::StoredValues())
        numbers << QString::number(value);
    return numbers.join('-');
}

void AnalyzieMiscStatisticsString(const QString& value)
{
    std::vector<int> numbers;
    for (const auto& text : value.split('-')) {
        const auto number = WholeNumber(text);
        // One unreadable part rejects the whole string before any counter has been changed.
        if (!number)
            return;
        numbers.push_back(*number);
    }
    if (numbers.size() >= Counters::Misc::Size)
        Counters::Misc::SetAll(numbers);
}

} // namespace StatisticsService
