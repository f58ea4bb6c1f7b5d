#pragma once

#include <compare>
#include <optional>
#include <QString>

class QDateTime;

/// The difference of two dates, field by field.
struct VlTimeSpan {
    int Years = 0;
    int Months = 0;
    int Days = 0;
    int Hours = 0;
    int Minutes = 0;
    int Seconds = 0;

    /// With months of 30 days and years of 365.
    qint64 AsSeconds() const;
};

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
    /// Nothing if `other` is the later one.
    std::optional<VlTimeSpan> Subtract(const VlDateTime& other) const;

    static int DaysInMonth(int year, int month);
    /// -1, 0 or 1.
    static int CompareDateOnly(const VlDateTime& a, const VlDateTime& b);

    bool operator==(const VlDateTime&) const = default;
    /// A day beyond the end of its month counts on into the next.
    std::weak_ordering operator<=>(const VlDateTime& other) const;
};
