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

/// The last 100 lines of the log, oldest first.
extern std::deque<Line> LastLines;
extern int LinesWritten;

/// Logs the text in debug mode only.
void Log(const QString& value);
/// Existing callers also use these for ordinary steps. Don't change the texts of their messages, because people search the log for them.
void LogError(const QString& value);
void LogHardError(const QString& value);

/// Installs a message handler that drops lines containing "Material", and passes other lines to the previous handler.
void InstallLogFilter();

} // namespace DebugService
