/*
 * Keeps a time that moves only in Step, runs one-shot timers against it, and compares it with an
 * optional deadline.
 */
#include "Platform/NetworkClock.h"

#include <QPointer>
#include <utility>
#include <vector>

namespace NetworkClock {

namespace {

struct Timer {
    double DueAt;
    QPointer<QObject> Owner;
    std::function<void()> Action;
};

double now = 0;
std::optional<double> deadline;
std::vector<Timer> timers;

} // namespace

double Now()
{
    return now;
}

void Step(float seconds)
{
    now += seconds;
    // Emptying the list first lets an action call After during the loop. A timer added that way
    // waits for a later step, even with a delay of 0.
    for (auto& timer : std::exchange(timers, {})) {
        if (!timer.Owner)
            continue;
        if (timer.DueAt <= now)
            timer.Action();
        else
            timers.push_back(std::move(timer));
    }
}

void After(double seconds, QObject* owner, std::function<void()> action)
{
    timers.push_back({now + seconds, owner, std::move(action)});
}

void RefuseRequestsAfter(std::optional<double> time)
{
    deadline = time;
}

bool IsPastDeadline()
{
    return deadline && now >= *deadline;
}

} // namespace NetworkClock
