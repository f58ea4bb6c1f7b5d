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
    /// The date with the year first, a space, and all three parts of the time.
    QString ParsedString;
    TimeFormat Format = TimeFormat::F24;
};

/// The clock of the game, by which all its days are counted.
namespace PlayfabTimeService {

inline constexpr int AddToHours = 3;
inline constexpr int AddToMinutes = 30;
inline constexpr std::array MonthDayCaps{31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};

/// The server's time, or the device's until the server has answered, and three and a half hours. The device's zone has no say.
VlDateTime GetCurrentTime();
/// Runs what judges by a day or an hour, once the clock can be trusted: the device's own may be wrong. Where there was none
/// but that, it runs again when the server's time comes.
void WhenClockIsSet(std::function<void()> action);
/// What the game's clock reads at that moment.
VlDateTime GameTimeOf(const QDateTime& moment);
/// The moment itself, as UNIX times need it: the server's, or the device's until the server has answered.
QDateTime UtcNow();
/// A number that grows by one whenever the weekly boards begin anew: on Monday, by UTC.
int ThisWeek();

/// Reads what `ToNewString` writes and a few foreign forms. What it can't read is taken from the clock.
VlDateTime Parse(const QString& input);
VlTryParseResult TryParse(const QString& input);

} // namespace PlayfabTimeService
