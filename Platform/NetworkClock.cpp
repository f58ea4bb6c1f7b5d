#include "Platform/NetworkClock.h"

#include <QPointer>
#include <utility>
#include <vector>

namespace NetworkClock {

namespace {

struct Appointment {
    double Time;
    QPointer<QObject> Owner;
    std::function<void()> Action;
};

double now = 0;
std::optional<double> deadline;
std::vector<Appointment> appointments;

} // namespace

double Now()
{
    return now;
}

void Step(float seconds)
{
    now += seconds;
    for (auto& appointment : std::exchange(appointments, {})) {
        if (!appointment.Owner)
            continue;
        if (appointment.Time <= now)
            appointment.Action();
        else
            appointments.push_back(std::move(appointment));
    }
}

void After(double seconds, QObject* owner, std::function<void()> action)
{
    appointments.push_back({now + seconds, owner, std::move(action)});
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
