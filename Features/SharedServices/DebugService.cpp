/*
 * Writes log messages through Qt, and filters the application's whole Qt log once
 * `InstallLogFilter` has been called.
 */
#include "Features/SharedServices/DebugService.h"

#include "Features/GameController/GameController.h"

namespace DebugService {

bool IsEnabled = true;

namespace {

QtMessageHandler defaultLogHandler = nullptr;

void LogFormat(QtMsgType type, const QMessageLogContext& context, const QString& line)
{
    // Drops any line containing "Material", whoever logged it.
    if (IsEnabled && !line.contains("Material"))
        defaultLogHandler(type, context, line);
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
    // With a `GameController`, the error is logged a second time below, at a level that depends on
    // `IsDebugErrorMode`.
    qWarning().noquote() << value;
    if (!GameController::Exists())
        return;
    if (GameController::instance().IsDebugErrorMode)
        qCritical().noquote() << value;
    else
        qInfo().noquote() << "<color=red>" + value + "</color>";
}

void LogHardError(const QString& value)
{
    // `IsEnabled` isn't checked here, but an installed filter still drops the line when it is
    // false.
    qCritical().noquote() << value;
}

void InstallLogFilter()
{
    // Installing twice would make `LogFormat` its own default handler, and it would call itself
    // endlessly.
    if (!defaultLogHandler)
        defaultLogHandler = qInstallMessageHandler(LogFormat);
}

} // namespace DebugService
