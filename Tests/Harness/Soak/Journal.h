#pragma once

#include <deque>
#include <functional>
#include <QMap>
#include <QStringList>

/// What a walk has done and found.
struct Journal {
    explicit Journal(int seed) : Seed(seed) { }

    /// Notes a step.
    void Note(const QString& step);
    /// Notes a broken promise, with the last steps. Each is told once.
    void ReportFailure(const QString& what);
    QString LastSteps() const;

    const int Seed;
    /// Of game time with the application running.
    double Seconds = 0;
    /// How often things have happened, by name.
    QMap<QString, int> Counts;
    QStringList Failures;
    /// Hear each as it is noted.
    std::function<void(const QString&)> OnStep, OnFailure;

private:
    std::deque<QString> _steps;
    QStringList _reportedKinds;
};
