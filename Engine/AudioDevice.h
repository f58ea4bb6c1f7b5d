#pragma once

/// The sound output. If it isn't open, or the machine has no sound device, clips are silent but take the same time.
namespace AudioDevice {

/// Call this before creating the first `AudioSource`.
void Open();
void Close();

/// Sets the volume of all sounds, from 0 to 1.
void SetVolume(float volume);
void Pause(bool isPaused);

} // namespace AudioDevice
