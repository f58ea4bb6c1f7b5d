#pragma once

#include <deque>
#include <QDebug>
#include <QString>

/// The log. While `IsEnabled` is false, only fatal errors are written.
namespace DebugService {

extern bool IsEnabled;

struct Line {
    QtMsgType Type;
    QString Text;
};

/// The last 100 lines that the main thread has logged, oldest first.
extern std::deque<Line> LastLines;
extern int LinesWritten;

/// Logs the message if both `IsEnabled` and `GameController::IsDebugMode` are set.
void Log(const QString& value);
/// `LogHardError` logs a critical error. `LogError` logs a warning, and also a critical error if `GameController::IsDebugErrorMode` is
/// set.
///
/// Some callers use `LogError` for messages that aren't errors. Don't change existing messages, because people search the log for them.
void LogError(const QString& value);
void LogHardError(const QString& value);

/// Installs the message handler that filters the log and fills `LastLines`. Lines containing "Material" are dropped.
void InstallLogFilter();

} // namespace DebugService
