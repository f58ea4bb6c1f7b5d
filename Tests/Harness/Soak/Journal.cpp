/*
 * Keeps the last 30 steps and attaches them to each new kind of failure.
 */
#include "Tests/Harness/Soak/Journal.h"

void Journal::Note(const QString& step)
{
    constexpr std::size_t stepsKept = 30;
    _steps.push_back(QString("%1 %2").arg(Seconds, 10, 'f', 1).arg(step));
    if (OnStep)
        OnStep(_steps.back());
    if (_steps.size() > stepsKept)
        _steps.pop_front();
}

void Journal::ReportFailure(const QString& what)
{
    Note("FAILED: " + what);
    // "lost 10 coins" and "lost 25 coins" are the same kind, so only the first enters `Failures`.
    // Both appear among the steps.
    const auto kind = QString(what).remove(QRegularExpression("\\d"));
    if (_reportedKinds.contains(kind))
        return;
    _reportedKinds += kind;
    Failures += QString("Seed %1: %2\n%3").arg(Seed).arg(what, LastSteps());
    if (OnFailure)
        OnFailure(Failures.last());
}

QString Journal::LastSteps() const
{
    return QStringList(_steps.begin(), _steps.end()).join('\n');
}
