#include "Features/Common/SharedServices/YearWindows.h"

#include "Features/Common/SharedServices/Fields.h"

namespace YearWindows {

bool IsOpen(int startDay, int endDay, int day)
{
    const auto reduced = [](int number) { return (number % 365 + 365) % 365; };
    const auto today = reduced(day), start = reduced(startDay), end = reduced(endDay);
    return start <= end ? start <= today && today < end : today >= start || today < end;
}

std::vector<Window> OpenOn(int day, const QString& windows)
{
    std::vector<Window> open;
    for (const auto& entry : windows.split('|')) {
        Fields fields(entry, ',');
        const Window window{fields.Text(0), fields.Number(1), fields.Number(2)};
        if (fields.Count() == 3 && fields.AreValid() && IsOpen(window.StartDay, window.EndDay, day))
            open.push_back(window);
    }
    return open;
}

} // namespace YearWindows
