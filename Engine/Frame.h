#pragma once

class QQmlEngine;

/// One frame of the application. It updates scene objects, routines, tweens and sounds, in this order, and then saves changed preferences.
/// Taps and HTTP responses are handled between frames.
namespace Frame {

/// Runs one frame. `engine` is required only to load scenes.
void Step(float seconds, QQmlEngine* engine = nullptr);

} // namespace Frame
