#include "Features/Common/SharedServices/ParticleService.h"

#include "Features/Common/Audio/AudioService.h"

void ParticleService::Celebrate()
{
    auto& audio = AudioService::instance();
    // Don't interrupt the sound of earlier fireworks while it is still loud.
    const auto isPlayingLoudly = audio.CutAudioSource.IsPlaying() && audio.CutAudioSource.Volume() >= 0.5f;
    if (!isPlayingLoudly) {
        constexpr float from = 2, to = 5, volume = 1;
        constexpr bool fades = true;
        audio.PlaySoundFromTimeToTime(AudioService::Clip::FireWorks, from, to, volume, fades);
    }
    instance().Play("Happy");
}
