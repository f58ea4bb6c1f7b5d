/*
 * Advances both clocks before the other steps, so that these see the new time.
 */
#include "Engine/Frame.h"

#include "Engine/AudioSource.h"
#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Engine/SceneLoad.h"
#include "Engine/SceneObject.h"
#include "Engine/Tween.h"
#include "Platform/NetworkClock.h"

void Frame::Step(float seconds, QQmlEngine* engine)
{
    NetworkClock::Step(seconds);
    Clock::Step(seconds);
    if (engine)
        SceneLoad::StepAll(*engine);
    SceneObject::StepAll();
    Routine::StepAll();
    Tween::StepAll();
    // Runs after the tweens, so a fade's new volume reaches the device in the same frame.
    AudioSource::StepAll();
    Preferences::Save();
}
