#pragma once

#include <deque>
#include <functional>
#include <QMap>
#include <QStringList>

/// The steps, statistics and failures of a `Walk`.
struct Journal {
    explicit Journal(int seed) : Seed(seed) { }

    void Note(const QString& step);
    /// Records a failure together with the last steps. Failures that differ only in their digits are reported once.
    void ReportFailure(const QString& what);
    QString LastSteps() const;

    const int Seed;
    /// Seconds of game time during which the application was running.
    double Seconds = 0;
    /// Statistics by name, mostly the number of times an event has happened.
    QMap<QString, int> Counts;
    QStringList Failures;
    /// Called for each recorded step and each reported failure.
    std::function<void(const QString&)> OnStep, OnFailure;

private:
    std::deque<QString> _steps;
    QStringList _reportedKinds;
};
