/*
 * Reads windows from text and tests a day against them, ignoring the year.
 */
#include "Features/Common/SharedServices/YearWindows.h"

#include "Features/Common/SharedServices/Fields.h"

namespace YearWindows {

bool IsOpen(int startDay, int endDay, int day)
{
    constexpr int daysInYear = 365;
    // The second remainder makes negative days positive: -5 becomes 360, and 370 becomes 5.
    const auto dayOfYear = [](int number) { return (number % daysInYear + daysInYear) % daysInYear; };
    const auto today = dayOfYear(day), start = dayOfYear(startDay), end = dayOfYear(endDay);
    const auto spansNewYear = start > end;
    // A window from 350 to 370 becomes 350 to 5, so days 360 and 4 are in it, but day 5 isn't.
    if (spansNewYear)
        return today >= start || today < end;
    return start <= today && today < end;
}

std::vector<Window> OpenOn(int day, const QString& windows)
{
    std::vector<Window> open;
    for (const auto& entry : windows.split('|')) {
        Fields fields(entry, ',');
        const Window window{.Name = fields.Text(0), .StartDay = fields.Number(1), .EndDay = fields.Number(2)};
        // Rejects entries with extra fields too.
        const auto isReadable = fields.Count() == 3 && fields.AreValid();
        if (isReadable && IsOpen(window.StartDay, window.EndDay, day))
            open.push_back(window);
    }
    return open;
}

} // namespace YearWindows
