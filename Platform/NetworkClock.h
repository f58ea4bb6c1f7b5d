#pragma once

#include <functional>
#include <optional>

class QObject;

/// The clock for timeouts and other delays of network requests. It advances once per frame, by the frame's length in game time.
namespace NetworkClock {

double Now();
/// Advances the clock and runs the actions that are due. Call this before everything else in a frame.
void Step(float seconds);
/// Runs the action after this many seconds, at the start of a frame, unless `owner` has been deleted by then.
void After(double seconds, QObject* owner, std::function<void()> action);

/// Sets a deadline after which HTTP requests fail without being sent. The loading overlay uses it, so that a long series of requests can't
/// block the player. Call this with an empty value to lift the deadline.
void RefuseRequestsAfter(std::optional<double> time);
bool IsPastDeadline();

} // namespace NetworkClock

/// A callback for one value, such as the result of a call or an error. Many functions accept an empty callback.
template <class Value>
using Callback = std::function<void(const Value&)>;
