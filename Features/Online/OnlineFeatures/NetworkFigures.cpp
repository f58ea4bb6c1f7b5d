/*
 * Samples the ping and the frame count once a second in an endless routine, and shows them in
 * labels that may be unset. Each ping goes through `PingWindow`, whose average is also published
 * in `VelloranMirror::AveragePing`. `Update` counts the frames between two samples, and the
 * routine shows and resets that count.
 */
#include "Features/Online/OnlineFeatures/NetworkFigures.h"

#include "Engine/Clock.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <algorithm>

static constexpr int offlinePing = 0;

int PingWindow::Add(int milliseconds)
{
    constexpr int maxPings = 21;
    const auto isOffline = milliseconds == offlinePing;
    const auto isFull = _count == maxPings;
    // Starting again means that the 22nd ping is returned as its own average. After 40 and 60, the
    // result is 50. A 0 then clears both and isn't counted itself.
    if (isOffline || isFull)
        *this = PingWindow();
    if (isOffline)
        return offlinePing;
    _total += milliseconds;
    ++_count;
    return _total / _count;
}

static void ShowPing(TextWidget* label, int milliseconds)
{
    if (!label)
        return;
    const auto isOffline = milliseconds == offlinePing;
    // 250 ms gives 0.25 red and 0.75 green. From 1000 ms on, the label is fully red.
    const auto redness = isOffline ? 1 : std::clamp(milliseconds / 1000.f, 0.f, 1.f);
    label->SetColor(QColor::fromRgbF(redness, 1 - redness, 0));
    TextReader::LanguageChanger(label, isOffline ? "–" : QString::number(milliseconds));
}

/// True if the server hasn't answered any ping from the last four seconds. The response time is then shown as "–", to warn the player that
/// they may lose the connection and the match.
static bool IsServerSilent()
{
    constexpr double longestUsualSilence = 4;
    return Clock::Now() > VelloranMirror::ReceivedUpTo() + longestUsualSilence;
}

void NetworkFigures::Start()
{
    _measuring = MeasureEverySecond();
    // `isOnline` is computed on each read, so bindings only notice a new table through this
    // signal.
    Listen<Added<CurrentTable>>(core, [this] { emit changed(); });
}

Routine NetworkFigures::MeasureEverySecond()
{
    co_await Seconds(4);
    PingWindow recentPings;
    while (true) {
        _frames = 0;
        co_await Seconds(1);
        const auto ping = VelloranMirror::Ping();
        const auto average = recentPings.Add(ping);
        VelloranMirror::instance().AveragePing = average;
        // A silent server only affects this label. The average still uses the measured ping.
        ShowPing(_ping, IsServerSilent() ? offlinePing : ping);
        ShowPing(_averagePing, average);
        ShowFrameRate();
    }
}

void NetworkFigures::ShowFrameRate()
{
    if (!_framesPerSecond || !core.Is<OnMainMenu>())
        return;
    _framesPerSecond->SetColor(Qt::green);
    _framesPerSecond->SetText(QString::number(_frames));
}
