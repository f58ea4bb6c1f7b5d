#pragma once

#include <QDateTime>

/// Sets up the network and the clocks for `World` and `Stage`. Most tests use `TestServer` instead.
namespace TestEnvironment {

/// The time at which the device's clock starts in tests, so that they don't depend on the current date.
inline const QDateTime StartOfTests({2026, 12, 1}, {9, 0}, Qt::UTC);

/// Sets the device's clock to `StartOfTests`. From then on, the clock advances in `Step`.
void ResetClock();

/// Makes the settings for the local server refer to the current `TestServer`. If none exists, disables them. Settings that a test has
/// changed stay the same.
void RedirectConfiguration();
/// Advances the clocks of the device and the test server by this time, and waits for the data on its way between them. Doesn't wait for
/// answers that the server holds back.
void Step(float seconds);

/// Clears the application's remaining entities and objects, but not its preferences. If the application had a scene, destroy it first.
void ClearGame();

} // namespace TestEnvironment
