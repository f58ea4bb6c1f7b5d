/*
 * Tells the game's time and reads dates from text. `UtcNow` chooses between the server's and the
 * device's time, and the current game time is derived from it by a fixed shift. `Parse` first lets
 * `TryParse` bring the text into a uniform form with the year first, which `ReadParsed` splits
 * into numbers. If that fails, `ReadRecognisableParts` picks out whatever looks like a date. Both
 * fill gaps from the current time, and `Parse` finally corrects months and days that are too
 * large.
 */
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include "Engine/Device.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace PlayfabTimeService {

namespace {

using TimeFormat = VlTryParseResult::TimeFormat;

const QStringList afternoonMarks = {"PM", "pm", "ب.ظ"};

int NumberOr(const QString& text, int fallback)
{
    return WholeNumber(text).value_or(fallback);
}

struct DateForm {
    int Length;
    int Parts;
};
// "2026-12-01" has 10 characters and 3 parts, and "2026-12" has 7 characters and 2 parts.
constexpr DateForm yearMonthDay{10, 3}, yearMonth{7, 2};

/// Returns a part of a date, such as the month. The date is the first word that has the given form. In "2026-12-01", index 0 is the year,
/// 1 is the month and 2 is the day.
std::optional<int> FindDatePart(const QStringList& words, DateForm form, int index)
{
    for (const auto& word : words) {
        for (const auto separator : {'/', '-'}) {
            const auto parts = word.split(separator);
            const auto number = WholeNumber(parts.value(index));
            if (number && word.size() == form.Length && parts.size() == form.Parts)
                return number;
        }
    }
    return std::nullopt;
}

VlDateTime ReadRecognisableParts(const QString& input, VlDateTime fallback)
{
    // A single word, or an empty text, gives the fallback unchanged. In "2026-12-01 10:20:30:5",
    // the time has too many parts for `TryParse`, so the date is read here and the time of day
    // stays that of the fallback.
    const auto words = input.split(' ');
    const auto hasDateAndTime = words.size() >= 2;
    if (!hasDateAndTime)
        return fallback;
    enum Parts { Year, Month, Day };
    auto date = fallback;
    const auto monthWithoutDay = FindDatePart(words, yearMonth, Month);
    date.Year = FindDatePart(words, yearMonthDay, Year).value_or(fallback.Year);
    date.Month = FindDatePart(words, yearMonthDay, Month).value_or(monthWithoutDay.value_or(fallback.Month));
    date.Day = FindDatePart(words, yearMonthDay, Day).value_or(fallback.Day);
    return date;
}

// Needs a parsable result: only then do the date and the time have the three parts that are
// accessed by index.
VlDateTime ReadParsed(const VlTryParseResult& parsed, const VlDateTime& now)
{
    const auto& [isParsable, dateSeparator, timeSeparator, text, format] = parsed;
    const auto dateParts = text.section(' ', 0, 0).split(dateSeparator);
    auto timeParts = text.section(' ', 1).split(timeSeparator);
    if (timeParts[2].endsWith('z', Qt::CaseInsensitive))
        timeParts[2].chop(1);
    VlDateTime date{NumberOr(dateParts[0], now.Year), NumberOr(dateParts[1], now.Month), NumberOr(dateParts[2], now.Day),
        NumberOr(timeParts[0], now.Hour), NumberOr(timeParts[1], now.Minute), NumberOr(timeParts[2], now.Second)};
    const auto hasAfternoonMark = format == TimeFormat::F12;
    // 6 PM becomes 18, but 12 PM is noon and stays 12.
    if (hasAfternoonMark && date.Hour < 12)
        date.Hour += 12;
    return date;
}

/// Converts "01-12-2026" to "2026-12-01". Returns nothing if `separator` doesn't split the date into three parts.
std::optional<QString> WithYearFirst(const QString& date, QChar separator)
{
    auto parts = date.split(separator);
    if (parts.size() != 3)
        return std::nullopt;
    // Without a leading year, the last part is taken for the year. "12/31/2026" becomes
    // "2026/31/12", and `Parse` later swaps the month and the day.
    const auto beginsWithYear = parts.first().size() == 4;
    if (!beginsWithYear)
        parts.swapItemsAt(0, 2);
    return parts.join(separator);
}

/// Appends the current second to a time such as "18:30", and the current minute and second to "18".
QString WithMinuteAndSecond(const QString& time)
{
    const auto now = GetCurrentTime();
    const auto colons = time.count(':');
    const auto minute = colons < 1 ? ':' + QString::number(now.Minute) : QString();
    const auto second = colons < 2 ? ':' + QString::number(now.Second) : QString();
    return time + minute + second;
}

} // namespace

VlDateTime GetCurrentTime()
{
    return GameTimeOf(UtcNow());
}

void WhenClockIsSet(std::function<void()> action)
{
    const auto isClockSet = [] { return core.Is<ClockIsSet>(); };
    const auto hasServerTime = [] { return core.Has<PlayfabTime>(); };
    // The action can run twice, so it must tolerate being repeated.
    const auto runNowAndWithServerTime = [=, action = std::move(action)] {
        action();
        const auto hasOnlyDeviceTime = !hasServerTime();
        if (hasOnlyDeviceTime)
            GameController::DoActionWithDelay(hasServerTime, action);
    };
    GameController::DoActionWithDelay(isClockSet, runNowAndWithServerTime);
}

VlDateTime GameTimeOf(const QDateTime& moment)
{
    // The shift is 12,600 seconds, so 22:00 UTC becomes 01:30 on the next day.
    return VlDateTime::Of(moment.toUTC().addSecs((AddToHours * 60 + AddToMinutes) * 60));
}

QDateTime UtcNow()
{
    const auto* time = core.Find<PlayfabTime>();
    return time ? time->PfabTime : Device::Now().toUTC();
}

int ThisWeek()
{
    // Julian day 0 was a Monday, so the quotient changes on Mondays: 1 January 2024 is day
    // 2460311, which is exactly 7 * 351473.
    return static_cast<int>(UtcNow().date().toJulianDay() / 7);
}

VlTryParseResult TryParse(const QString& input)
{
    // With a trailing space, the last word would be empty and hide a mark such as "PM".
    const auto trimmed = input.endsWith(' ') ? input.chopped(1) : input;
    const auto words = trimmed.split(' ');
    const auto& date = words.first();
    const auto time = words.value(1, "0:0:0");
    const auto format = afternoonMarks.contains(words.last()) ? TimeFormat::F12 : TimeFormat::F24;
    const auto hasTooManyTimeParts = time.count(':') > 2;
    for (const QChar separator : {'/', '-'}) {
        const auto normalizedDate = WithYearFirst(date, separator);
        if (normalizedDate && !hasTooManyTimeParts)
            return {true, separator, ':', *normalizedDate + ' ' + WithMinuteAndSecond(time), format};
    }
    return {.Format = format};
}

VlDateTime Parse(const QString& input)
{
    const auto parsed = TryParse(input);
    DebugService::Log("trying to parse: " + input + (parsed.Parsable ? ", recognised" : ", not recognised"));
    const auto now = GetCurrentTime();
    auto date = parsed.Parsable ? ReadParsed(parsed, now) : ReadRecognisableParts(input, now);
    // A month above 12 suggests that the day and the month are in the other order. This must come
    // before the checks below, because it can move an excessive number into the day: month 45 and
    // day 10 become month 10 and day 45, and then the day is replaced.
    if (date.Month > 12)
        std::swap(date.Month, date.Day);
    if (date.Day > 31)
        date.Day = now.Day;
    // Still too large only if both numbers were above 12.
    if (date.Month > 12)
        date.Month = now.Month;
    return date;
}

} // namespace PlayfabTimeService
