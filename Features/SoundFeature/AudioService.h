#pragma once

#include "Engine/SceneObject.h"

#include <QtQml>

/// Plays every sound.
class AudioService : public SceneObject, public Singleton<AudioService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    enum class Clip {
        CountDown,
        DeckStart,
        InHand,
        AtTable,
        Win,
        Lose,
        FireWorks,
        Collector_Collected,
        Collector_TwoOption,
        Collector_WhoAmI,
    };
    Q_ENUM(Clip)

    void PlaySound(Clip /*clip*/, float /*volume*/ = 1) { }
    void PlayeSoundAfterDelay(Clip /*clip*/, float /*delay*/) { }
    /// A stretch of the clip, in seconds.
    void PlaySoundFromTimeToTime(Clip /*clip*/, float /*from*/, float /*to*/, float /*vol*/, bool /*fade*/) { }

    void MuteMusic(bool /*enable*/) { }
};
