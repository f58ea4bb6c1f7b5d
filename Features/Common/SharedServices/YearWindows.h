#pragma once

#include <QString>
#include <vector>

/// The parts of the year that title data gives to events: "name,first day,first day after it|…". Days count from 1, and one
/// beyond 365 is in the next year.
namespace YearWindows {

struct Window {
    QString Name;
    int StartDay = 0;
    int EndDay = 0;
};

bool IsOpen(int startDay, int endDay, int day);
/// The windows that are open on this day, in the order of the text. What can't be read is left out.
std::vector<Window> OpenOn(int day, const QString& windows);

} // namespace YearWindows
