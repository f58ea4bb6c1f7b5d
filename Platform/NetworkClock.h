#pragma once

#include <functional>
#include <optional>

class QObject;

/// The clock of everything that waits for a server. It goes by the frames, so time-outs are in game time.
namespace NetworkClock {

double Now();
/// Runs what is due. It is called between frames.
void Step(float seconds);
/// Runs the action between frames once that time has passed, unless its owner is gone by then.
void After(double seconds, QObject* owner, std::function<void()> action);

/// Once that time has come, and until the deadline is lifted, no request leaves: it fails unsent.
void RefuseRequestsAfter(std::optional<double> time);
bool IsPastDeadline();

} // namespace NetworkClock

/// Where the answer of a call goes. Any callback may be empty.
template <class Value>
using Callback = std::function<void(const Value&)>;
