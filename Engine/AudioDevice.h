#pragma once

/// The way to the player's ears. Until it is opened, and on a machine without sound, everything plays
/// silently at the same pace.
namespace AudioDevice {

/// Before the first source is made.
void Open();
void Close();

/// Of all that plays, from 0 to 1.
void SetVolume(float volume);
void Pause(bool isPaused);

} // namespace AudioDevice
