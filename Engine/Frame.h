#pragma once

class QQmlEngine;

/// One frame of the application, in this order: scene objects (the game's systems among them, execute
/// to cleanup), routines, tweens, sounds, preferences. Taps and answers of servers arrive between frames.
namespace Frame {

/// `engine` is needed only where scenes are loaded.
void Step(float seconds, QQmlEngine* engine = nullptr);

} // namespace Frame
