/*
 * Enlarges `Cam` and, once that tween ends, starts a second one back to scale 1.
 */
#include "Features/Common/MyCustomScripts/MyCustomCameraShaker.h"

#include "Engine/Tween.h"

void MyCustomCameraShaker::ShakeIt()
{
    if (Cam)
        Tween::Scale(
            Cam, MainSize / InSize, FirstShakeDuration, FirstEase, [this] { Tween::Scale(Cam, 1, SecondShakeDuration, SecondEase); });
}
