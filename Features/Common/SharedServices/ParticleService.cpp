#include "Features/Common/SharedServices/ParticleService.h"

#include "Features/Common/Audio/AudioService.h"

void ParticleService::Celebrate()
{
    AudioService::instance().PlaySoundFromTimeToTime(AudioService::Clip::FireWorks, 2, 5, 1, true);
    instance().Play("Happy");
}
