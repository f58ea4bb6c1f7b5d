#pragma once

/// What `World` and `Stage` do about the network. `TestServer` is the side that tests see.
namespace Outside {

/// Turns the settings that still name the usual local server to the test's own server, or off.
void PointConfiguration();
/// Lets that much time pass on the test's server, and everything arrive that is on its way and not held back.
void Step(float seconds);

} // namespace Outside
