#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include "Engine/Device.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace PlayfabTimeService {

namespace {

using TimeFormat = VlTryParseResult::TimeFormat;

/// The marks behind a time of the afternoon.
const QStringList TimeSignatures = {"PM", "pm", "ب.ظ"};

int NumberOr(const QString& text, int otherwise)
{
    return WholeNumber(text).value_or(otherwise);
}

/// A part of the first word that has this length and this many parts.
std::optional<int> FindField(const QStringList& words, int length, int parts, int wanted)
{
    for (const auto& word : words)
        for (const auto separator : {'/', '-'}) {
            const auto fields = word.split(separator);
            if (const auto number = WholeNumber(fields.value(wanted)); number && word.size() == length && fields.size() == parts)
                return number;
        }
    return std::nullopt;
}

VlDateTime Salvage(const QString& input, VlDateTime date)
{
    const auto words = input.split(' ');
    if (words.size() < 2)
        return date;
    date.Year = FindField(words, 10, 3, 0).value_or(date.Year);
    date.Month = FindField(words, 10, 3, 1).value_or(FindField(words, 7, 2, 1).value_or(date.Month));
    date.Day = FindField(words, 10, 3, 2).value_or(date.Day);
    return date;
}

VlDateTime Read(const VlTryParseResult& form, const VlDateTime& now)
{
    const auto day = form.ParsedString.section(' ', 0, 0).split(form.DateSignature);
    auto time = form.ParsedString.section(' ', 1).split(form.TimeSignature);
    if (time[2].endsWith('z', Qt::CaseInsensitive))
        time[2].chop(1);
    VlDateTime date{NumberOr(day[0], now.Year), NumberOr(day[1], now.Month), NumberOr(day[2], now.Day), NumberOr(time[0], now.Hour),
        NumberOr(time[1], now.Minute), NumberOr(time[2], now.Second)};
    if (form.Format == TimeFormat::F12 && date.Hour < 12)
        date.Hour += 12;
    return date;
}

} // namespace

VlDateTime GetCurrentTime()
{
    return GameTimeOf(UtcNow());
}

void WhenClockIsSet(std::function<void()> action)
{
    const auto judge = [action = std::move(action)] {
        action();
        if (!core.Has<PlayfabTime>())
            GameController::DoActionWithDelay([] { return core.Has<PlayfabTime>(); }, action);
    };
    GameController::DoActionWithDelay([] { return core.Is<ClockIsSet>(); }, judge);
}

VlDateTime GameTimeOf(const QDateTime& moment)
{
    return VlDateTime::Of(moment.toUTC().addSecs((AddToHours * 60 + AddToMinutes) * 60));
}

QDateTime UtcNow()
{
    const auto* time = core.Find<PlayfabTime>();
    return time ? time->PfabTime : Device::Now().toUTC();
}

int ThisWeek()
{
    return static_cast<int>(UtcNow().date().toJulianDay() / 7);
}

VlTryParseResult TryParse(const QString& input)
{
    const auto words = (input.endsWith(' ') ? input.chopped(1) : input).split(' ');
    const auto format = TimeSignatures.contains(words.last()) ? TimeFormat::F12 : TimeFormat::F24;
    // Without a time, a date means the beginning of that day.
    auto time = words.value(1, "0:0:0").split(':');
    if (time.size() > 3)
        return {.Format = format};
    if (time.size() == 1)
        time << QString::number(GetCurrentTime().Minute);
    if (time.size() == 2)
        time << QString::number(GetCurrentTime().Second);
    for (const QChar separator : {'/', '-'}) {
        auto date = words.first().split(separator);
        if (date.size() != 3)
            continue;
        if (date.first().size() != 4)
            date.swapItemsAt(0, 2);
        return {true, separator, ':', date.join(separator) + ' ' + time.join(':'), format};
    }
    return {.Format = format};
}

VlDateTime Parse(const QString& input)
{
    const auto form = TryParse(input);
    DebugService::Log("trying to parse: " + input + (form.Parsable ? ", recognised" : ", not recognised"));
    const auto now = GetCurrentTime();
    auto date = form.Parsable ? Read(form, now) : Salvage(input, now);
    if (date.Month > 12)
        std::swap(date.Month, date.Day);
    if (date.Day > 31)
        date.Day = now.Day;
    if (date.Month > 12)
        date.Month = now.Month;
    return date;
}

} // namespace PlayfabTimeService
