#pragma once

#include <compare>
#include <QString>

class QDateTime;

/// A date and time in the game's time zone. The date can be invalid, such as 30 February, which counts as a day in March.
struct VlDateTime {
    int Year = 1;
    int Month = 1;
    int Day = 1;
    int Hour = 0;
    int Minute = 0;
    int Second = 0;

    static VlDateTime Now();
    static VlDateTime Of(const QDateTime& time);

    /// Returns the date and time in the format in which they are stored, such as "2024-03-07 09:05:00".
    QString ToNewString() const;
    /// Returns the date, such as "2024-03-07".
    QString DateOnly() const { return ToNewString().section(' ', 0, 0); }
    /// Returns the time without leading zeros, such as "9:5:0".
    QString TimeOfDay() const;

    // Amounts must not be negative.

    [[nodiscard]] VlDateTime AddMinutes(int amount) const;
    [[nodiscard]] VlDateTime AddHours(int amount) const;
    [[nodiscard]] VlDateTime AddDays(int amount) const;
    [[nodiscard]] VlDateTime AddYears(int amount) const;

    /// Returns the day of the year, ignoring leap days: 1 March is day 60.
    int DayOfYear() const;
    bool BiggerThan(const VlDateTime& other) const { return *this > other; }
    /// Returns the number of calendar days from `from` to this date. The time of day doesn't matter.
    int DaysBetween(const VlDateTime& from) const;
    /// Returns the seconds from `other` to this time, or a negative number if `other` is later.
    qint64 Subtract(const VlDateTime& other) const;

    static int DaysInMonth(int year, int month);
    /// Returns -1, 0 or 1.
    static int CompareDateOnly(const VlDateTime& a, const VlDateTime& b);

    bool operator==(const VlDateTime&) const = default;
    /// Compares the dates and times. A day beyond the end of its month counts as a day in the next month: 30 February is 1 March in leap
    /// years, and 2 March in other years.
    std::weak_ordering operator<=>(const VlDateTime& other) const;
};
