#include "Features/Online/OnlineFeatures/NetworkFigures.h"

#include "Engine/Clock.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

#include <algorithm>

int PingWindow::Add(int milliseconds)
{
    if (milliseconds == 0 || _count > 20)
        _total = _count = 0;
    if (milliseconds == 0)
        return 0;
    _total += milliseconds;
    return _total / ++_count;
}

static void ShowPing(TextWidget* label, int milliseconds)
{
    if (!label)
        return;
    const auto isOffline = milliseconds == 0;
    const auto badness = isOffline ? 1 : std::clamp(milliseconds / 1000.f, 0.f, 1.f);
    label->SetColor(QColor::fromRgbF(badness, 1 - badness, 0));
    TextReader::LanguageChanger(label, isOffline ? "–" : QString::number(milliseconds));
}

/// Long before the connection is given up, which costs the match.
static bool IsLineSilent()
{
    constexpr double usual = 4;
    return Clock::Now() > VelloranMirror::ReceivedUpTo() + usual;
}

void NetworkFigures::Start()
{
    _measuring = Measure();
    Listen<Added<CurrentTable>>(core, [this] { emit changed(); });
}

Routine NetworkFigures::Measure()
{
    co_await Seconds(4);
    for (PingWindow window;;) {
        _frames = 0;
        co_await Seconds(1);
        const auto ping = VelloranMirror::Ping();
        const auto average = window.Add(ping);
        VelloranMirror::instance().AveragePing = average;
        ShowPing(_ping, IsLineSilent() ? 0 : ping);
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
