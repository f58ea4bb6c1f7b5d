#pragma once

#include <deque>
#include <QDebug>
#include <QString>

/// The log. While `IsEnabled` is off nothing at all is written.
namespace DebugService {

extern bool IsEnabled;

struct Line {
    QtMsgType Type;
    QString Text;
};

/// The newest lines, the last one at the end.
extern std::deque<Line> LastLines;
extern int LinesWritten;

/// Only in debug mode.
void Log(const QString& value);
/// Many of these texts report ordinary steps. They are fixed, as whoever reads the log looks for them.
void LogError(const QString& value);
void LogHardError(const QString& value);

/// Passes every line on to the handler that was there before, but those that name a "Material".
void InstallLogFilter();

} // namespace DebugService
