#pragma once

#include <compare>
#include <QString>

class QDateTime;

/// A moment of the game's clock. Stored dates can be 30 February, which is a day in March.
struct VlDateTime {
    int Year = 1;
    int Month = 1;
    int Day = 1;
    int Hour = 0;
    int Minute = 0;
    int Second = 0;

    static VlDateTime Now();
    static VlDateTime Of(const QDateTime& time);

    /// "2024-03-07 09:05:00", the form in which all dates are stored.
    QString ToNewString() const;
    /// "2024-03-07"
    QString DateOnly() const { return ToNewString().section(' ', 0, 0); }
    /// "9:5:0"
    QString TimeOfDay() const;

    // Amounts are not negative.

    [[nodiscard]] VlDateTime AddMinutes(int amount) const;
    [[nodiscard]] VlDateTime AddHours(int amount) const;
    [[nodiscard]] VlDateTime AddDays(int amount) const;
    [[nodiscard]] VlDateTime AddYears(int amount) const;

    /// 1 March is day 60 in every year.
    int DayOfYear() const;
    /// Strictly later.
    bool BiggerThan(const VlDateTime& other) const { return *this > other; }
    /// Days of the true calendar from `from` to this date, whatever the time of day.
    int DaysBetween(const VlDateTime& from) const;
    /// The seconds from `other` to this moment; negative if `other` is the later one.
    qint64 Subtract(const VlDateTime& other) const;

    static int DaysInMonth(int year, int month);
    /// -1, 0 or 1.
    static int CompareDateOnly(const VlDateTime& a, const VlDateTime& b);

    bool operator==(const VlDateTime&) const = default;
    /// A day beyond the end of its month counts on into the next.
    std::weak_ordering operator<=>(const VlDateTime& other) const;
};
