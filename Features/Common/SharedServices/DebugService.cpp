/*
 * Filters Qt's log and keeps the latest lines in memory. `InstallLogFilter` puts `WriteLogLine` in
 * front of the previous handler, which still does the actual output. The log functions here write
 * through Qt as well, so their lines pass the same filter.
 */
#include "Features/Common/SharedServices/DebugService.h"

#include "Features/Common/GameController/GameController.h"

#include <QCoreApplication>
#include <QThread>

namespace DebugService {

bool IsEnabled = false;
std::deque<Line> LastLines;
int LinesWritten = 0;

namespace {

constexpr std::size_t linesKept = 100;

QtMessageHandler defaultLogHandler = nullptr;

void WriteLogLine(QtMsgType type, const QMessageLogContext& context, const QString& line)
{
    // Fatal messages aren't affected by the switch, because the program ends after them.
    const auto isSwitchedOff = !IsEnabled && type != QtFatalMsg;
    const auto isIgnoredTopic = line.contains("Material");
    if (isSwitchedOff || isIgnoredTopic)
        return;
    defaultLogHandler(type, context, line);
    // Qt's own threads also write to the log, but only the main thread may change `LastLines`.
    const auto isMainThread = qApp && QThread::currentThread() == qApp->thread();
    if (!isMainThread)
        return;
    LastLines.push_back({type, line});
    if (LastLines.size() > linesKept)
        LastLines.pop_front();
    // Unlike the size of `LastLines`, this keeps growing: after 150 lines, the list holds 100.
    ++LinesWritten;
}

} // namespace

void Log(const QString& value)
{
    if (IsEnabled && GameController::Exists() && GameController::instance().IsDebugMode)
        qInfo().noquote() << value;
}

void LogError(const QString& value)
{
    if (!IsEnabled)
        return;
    qWarning().noquote() << value;
    if (!GameController::Exists())
        return;
    if (GameController::instance().IsDebugErrorMode)
        return LogHardError(value);
    const auto redText = "<color=red>" + value + "</color>";
    qInfo().noquote() << redText;
}

void LogHardError(const QString& value)
{
    if (IsEnabled)
        qCritical().noquote() << value;
}

void InstallLogFilter()
{
    // A second installation would return `WriteLogLine` itself as the previous handler, and it
    // would then call itself endlessly.
    if (!defaultLogHandler)
        defaultLogHandler = qInstallMessageHandler(WriteLogLine);
}

} // namespace DebugService
