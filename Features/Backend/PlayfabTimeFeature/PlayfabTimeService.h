#pragma once

#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

#include <array>
#include <functional>

struct VlTryParseResult {
    enum class TimeFormat { F24, F12 };

    bool Parsable = false;
    QChar DateSignature = ' ';
    QChar TimeSignature = ' ';
    /// The date and time with the year first, such as "2024-03-07 09:05:00".
    QString ParsedString;
    TimeFormat Format = TimeFormat::F24;
};

/// The game's clock, which uses the server's time if available.
namespace PlayfabTimeService {

inline constexpr int AddToHours = 3;
inline constexpr int AddToMinutes = 30;
inline constexpr std::array MonthDayCaps{31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};

/// Returns the current time in the game: UTC plus three and a half hours, whatever the device's time zone. Uses the device's clock until
/// the server's time is known.
VlDateTime GetCurrentTime();
/// Runs a time-dependent action as soon as the clock is set. If the clock uses the device's time at first, runs the action again when the
/// server's time arrives.
void WhenClockIsSet(std::function<void()> action);
/// Converts a time to the time zone of the game's clock.
VlDateTime GameTimeOf(const QDateTime& moment);
/// Returns the current time in UTC. Uses the device's clock until the server's time is known.
QDateTime UtcNow();
/// Returns a number that grows by one every Monday at midnight UTC, when the weekly leaderboards are reset.
int ThisWeek();

/// Parses dates such as "2026-12-31 18:30:00" and "31/12/2026 6:30 PM". A date without a time, such as "2026-12-31", means midnight. Other
/// missing or unreadable parts, such as the minute in "2026-12-31 18", are taken from the current time.
VlDateTime Parse(const QString& input);
VlTryParseResult TryParse(const QString& input);

} // namespace PlayfabTimeService
