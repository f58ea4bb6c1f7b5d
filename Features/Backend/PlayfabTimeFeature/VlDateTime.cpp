/*
 * Implements calendar arithmetic for dates that may be invalid, such as 30 February. Comparisons
 * and differences go through `DayNumberOf`, which maps a date to a running day count. Additions
 * carry from minutes to hours to days, and `AddDays` converts the count back to a date.
 */
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include <algorithm>
#include <QDateTime>

static int DaysInMonthOfCommonYear(int month)
{
    return PlayfabTimeService::MonthDayCaps[std::clamp(month, 1, 12) - 1];
}

static bool IsLeap(int year)
{
    return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
}

/// Returns the number of the day, counted from the start of year 1. A day beyond the end of its month, such as 30 February, counts as a
/// day in the next month.
static qint64 DayNumberOf(const VlDateTime& date)
{
    // For 1 March 2024, 2023 full years give 738395 days plus 490 leap days. Adding 1, 31 and 29
    // gives 738946, the same as for 30 February 2024.
    const auto fullYears = qint64(date.Year) - 1;
    const auto leapDays = fullYears / 4 - fullYears / 100 + fullYears / 400;
    auto days = fullYears * 365 + leapDays + date.Day;
    for (int month = 1; month < std::min(date.Month, 13); ++month)
        days += VlDateTime::DaysInMonth(date.Year, month);
    return days;
}

VlDateTime VlDateTime::Now()
{
    return PlayfabTimeService::GetCurrentTime();
}

VlDateTime VlDateTime::Of(const QDateTime& time)
{
    const auto date = time.date();
    const auto clock = time.time();
    return {date.year(), date.month(), date.day(), clock.hour(), clock.minute(), clock.second()};
}

QString VlDateTime::ToNewString() const
{
    return QString::asprintf("%02d-%02d-%02d %02d:%02d:%02d", Year, Month, Day, Hour, Minute, Second);
}

QString VlDateTime::TimeOfDay() const
{
    return QString::asprintf("%d:%d:%d", Hour, Minute, Second);
}

VlDateTime VlDateTime::AddMinutes(int amount) const
{
    auto later = *this;
    // 50 minutes plus 80 are 130: minute 10, and 2 hours to carry.
    later.Minute = (Minute + amount) % 60;
    return later.AddHours((Minute + amount) / 60);
}

VlDateTime VlDateTime::AddHours(int amount) const
{
    auto later = *this;
    later.Hour = (Hour + amount) % 24;
    return later.AddDays((Hour + amount) / 24);
}

VlDateTime VlDateTime::AddDays(int amount) const
{
    // Day number 1 is 1 January of year 1, hence the -1. The result is a valid date, even if this
    // one isn't and `amount` is 0.
    const auto date = QDate(1, 1, 1).addDays(DayNumberOf(*this) - 1 + amount);
    return {date.year(), date.month(), date.day(), Hour, Minute, Second};
}

VlDateTime VlDateTime::AddYears(int amount) const
{
    auto later = *this;
    later.Year += amount;
    return later;
}

std::weak_ordering VlDateTime::operator<=>(const VlDateTime& other) const
{
    // The ordering is weak because 30 February and 1 March 2024 are equivalent here, although `==`
    // tells them apart.
    const auto moment = [](const VlDateTime& date) { return std::tuple(DayNumberOf(date), date.Hour, date.Minute, date.Second); };
    return moment(*this) <=> moment(other);
}

int VlDateTime::DayOfYear() const
{
    // 29 February and 1 March both give 60.
    auto day = Day;
    for (int month = 1; month < std::min(Month, 13); ++month)
        day += DaysInMonthOfCommonYear(month);
    return day;
}

int VlDateTime::DaysBetween(const VlDateTime& from) const
{
    return static_cast<int>(DayNumberOf(*this) - DayNumberOf(from));
}

qint64 VlDateTime::Subtract(const VlDateTime& other) const
{
    const auto timeOfDay = [](const VlDateTime& date) { return (date.Hour * 60 + date.Minute) * 60 + date.Second; };
    // The 64-bit factor prevents an overflow, which 32 bits would reach after about 68 years.
    return 86'400LL * DaysBetween(other) + timeOfDay(*this) - timeOfDay(other);
}

int VlDateTime::DaysInMonth(int year, int month)
{
    if (month == 2 && IsLeap(year))
        return 29;
    return month >= 1 && month <= 12 ? DaysInMonthOfCommonYear(month) : 30;
}

int VlDateTime::CompareDateOnly(const VlDateTime& a, const VlDateTime& b)
{
    // Compares the plain numbers, so 30 February comes before 1 March, unlike with `<=>`.
    const auto order = std::tie(a.Year, a.Month, a.Day) <=> std::tie(b.Year, b.Month, b.Day);
    return order < 0 ? -1 : order > 0;
}
