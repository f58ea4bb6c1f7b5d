#pragma once

class QQmlEngine;

/// One frame of the application. It updates scene objects, routines, tweens and sounds, in this order, and then saves changed preferences.
/// One of the scene objects, the `GameController`, runs the game's systems. Taps and HTTP responses are handled between frames.
namespace Frame {

/// Runs one frame. `engine` is required only to load scenes.
void Step(float seconds, QQmlEngine* engine = nullptr);

} // namespace Frame
