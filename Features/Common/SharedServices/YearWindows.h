#pragma once

#include <QString>
#include <vector>

/// The periods of the year in which events such as festivals take place. The title data (the back end's settings for all players) contain
/// them in this format:
///
///     name,first day,day after the last|name,first day,day after the last|…
///
/// Days are counted from 1. Days beyond 365 are in the next year.
namespace YearWindows {

struct Window {
    QString Name;
    int StartDay = 0;
    int EndDay = 0;
};

bool IsOpen(int startDay, int endDay, int day);
/// Returns the periods that include this day, in the order in which `windows` lists them. Entries that can't be read are skipped.
std::vector<Window> OpenOn(int day, const QString& windows);

} // namespace YearWindows
