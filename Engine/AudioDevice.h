#pragma once

/// The sound output. Without a sound device, or before `Open`, clips are silent, but last as long as usual.
namespace AudioDevice {

/// Call this before creating the first `AudioSource`.
void Open();
void Close();

/// Sets the volume of all sounds, from 0 to 1.
void SetVolume(float volume);
void Pause(bool isPaused);

} // namespace AudioDevice
