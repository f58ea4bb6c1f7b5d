#include "Features/Common/SharedServices/ParticleService.h"

#include "Features/Common/Audio/AudioService.h"

void ParticleService::Celebrate()
{
    auto& audio = AudioService::instance();
    // Fireworks in full sound go on.
    if (!audio.CutAudioSource.IsPlaying() || audio.CutAudioSource.Volume() < 0.5f)
        audio.PlaySoundFromTimeToTime(AudioService::Clip::FireWorks, 2, 5, 1, true);
    instance().Play("Happy");
}
