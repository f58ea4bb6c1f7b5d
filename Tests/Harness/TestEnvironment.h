#pragma once

#include <QDateTime>

/// What `World` and `Stage` do about the network and the clock. `TestServer` is the side that tests see.
namespace TestEnvironment {

/// When every test begins, so that none depends on the day on which it runs.
inline const QDateTime StartOfTests({2026, 12, 1}, {9, 0}, Qt::UTC);

/// Sets the device's clock to that, from where it goes by the frames.
void ResetClock();

/// Turns the settings that still name the usual local server to the test's own server, or off.
void RedirectConfiguration();
/// Lets that much time pass on the test's server, and everything arrive that is on its way and not held back.
void Step(float seconds);

/// What is left of the game once its scene is gone, or where there was none.
void ClearGame();

} // namespace TestEnvironment
