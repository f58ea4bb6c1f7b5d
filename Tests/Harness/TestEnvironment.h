#pragma once

#include <QDateTime>

/// The network and clock setup that `World` and `Stage` use. Tests use `TestServer` instead.
namespace TestEnvironment {

/// The time at which every test begins, so that no test depends on the current date.
inline const QDateTime StartOfTests({2026, 12, 1}, {9, 0}, Qt::UTC);

/// Sets the device's clock to `StartOfTests`. From then on, the clock advances with the frames.
void ResetClock();

/// Changes all settings that still refer to the default local server, so that they refer to the test's own server. If there is none,
/// disables them.
void RedirectConfiguration();
/// Advances the clocks by this time, and waits for all answers that the test's server doesn't hold back.
void Step(float seconds);

/// Deletes the remaining state of the game. Call this after its scene is destroyed, or if it had none.
void ClearGame();

} // namespace TestEnvironment
