/*
 * Keeps suspended coroutines in one list and resumes them from `StepAll`. `Until::Suspend` adds a
 * wait, and `StepAll` either resumes its routine or keeps the wait for the next call. The waits,
 * the `Routine` object and the promise share one `State`.
 */
#include "Engine/Routine.h"

#include "Engine/Clock.h"

#include <utility>
#include <vector>

namespace {

struct Wait {
    std::shared_ptr<Routine::State> WaitingRoutine;
    std::function<bool()> IsOver;
    std::uint64_t StartFrame;
};

std::vector<Wait> waits;

} // namespace

Routine& Routine::operator=(Routine&& other) noexcept
{
    if (this != &other) {
        // Without this, the old coroutine would continue, as after `Detach`.
        Stop();
        _state = std::move(other._state);
    }
    return *this;
}

void Routine::Stop()
{
    if (!IsRunning())
        return;
    _state->IsStopped = true;
    // A routine that stops itself is still running, so it is destroyed at its next wait instead.
    if (_state->IsWaiting)
        _state->Handle.destroy();
    _state.reset();
}

bool Routine::IsRunning() const
{
    return _state && _state->Handle && !_state->IsStopped;
}

void Routine::StepAll()
{
    // The list is emptied first, because resumed routines add new waits to it.
    for (auto& wait : std::exchange(waits, {})) {
        if (wait.WaitingRoutine->IsStopped)
            continue;
        const auto isFromEarlierFrame = wait.StartFrame < Clock::Frame();
        if (isFromEarlierFrame && wait.IsOver()) {
            // This must precede `resume`. Otherwise a routine that stops itself would be destroyed
            // while it runs.
            wait.WaitingRoutine->IsWaiting = false;
            wait.WaitingRoutine->Handle.resume();
        } else {
            waits.push_back(std::move(wait));
        }
    }
}

void Routine::StopAll()
{
    for (auto& wait : std::exchange(waits, {}))
        Routine(wait.WaitingRoutine).Stop();
}

void Until::Suspend(std::shared_ptr<Routine::State> routine)
{
    const auto hasStoppedItself = routine->IsStopped;
    if (hasStoppedItself)
        return routine->Handle.destroy();
    routine->IsWaiting = true;
    waits.push_back({std::move(routine), _isOver, Clock::Frame()});
}

Until Seconds(float seconds)
{
    return Until([end = Clock::Now() + seconds] { return Clock::Now() >= end; });
}

Until NextFrame()
{
    return Until([] { return true; });
}
