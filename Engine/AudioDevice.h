#pragma once

/// The sound output. Until it is opened, and on a machine without sound, clips play silently and take the same time.
namespace AudioDevice {

/// Call this before creating the first `AudioSource`.
void Open();
void Close();

/// Sets the volume of all sounds, from 0 to 1.
void SetVolume(float volume);
void Pause(bool isPaused);

} // namespace AudioDevice
