/*
 * Owns the OpenAL device and its context; while the device pointer is null, volume and pause calls
 * do nothing.
 */
#include "Engine/AudioDevice.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

namespace AudioDevice {

namespace {

ALCdevice* device = nullptr;

/// Opens the default device with stderr redirected, because the drivers print a page of errors on a machine without sound.
ALCdevice* OpenDeviceWithoutLog()
{
    const auto originalLog = dup(STDERR_FILENO);
    const auto discarded = open("/dev/null", O_WRONLY);
    // Redirects the descriptor itself, so messages that native libraries write without going
    // through C++ streams are discarded too. The duplicate made above keeps the real stderr
    // reachable, so it can be put back.
    dup2(discarded, STDERR_FILENO);
    auto* opened = alcOpenDevice(nullptr);
    dup2(originalLog, STDERR_FILENO);
    close(discarded);
    close(originalLog);
    return opened;
}

} // namespace

void Open()
{
    device = OpenDeviceWithoutLog();
    if (device)
        alcMakeContextCurrent(alcCreateContext(device, nullptr));
}

void Close()
{
    auto* context = alcGetCurrentContext();
    // The order matters: a context must not be current when it is destroyed, and OpenAL refuses to
    // close a device that still has contexts.
    alcMakeContextCurrent(nullptr);
    if (context)
        alcDestroyContext(context);
    if (device)
        alcCloseDevice(device);
    device = nullptr;
}

void SetVolume(float volume)
{
    if (device)
        alListenerf(AL_GAIN, volume);
}

void Pause(bool isPaused)
{
    if (device && isPaused)
        alcDevicePauseSOFT(device);
    else if (device)
        alcDeviceResumeSOFT(device);
}

} // namespace AudioDevice
