#pragma once

#include "Engine/AudioSource.h"
#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <array>

class AudioClip;

/// Plays sound effects and music. `SettingSound` and `SettingMusic` turn them on and off.
class AudioService : public SceneObject, public Singleton<AudioService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Each clip plays the file of the same name in `Assets/Sounds`.
    enum class Clip {
        CountDown,
        Collect2Sound,
        DeckStart,
        InHand,
        AtTable,
        Win,
        Lose,
        MyTurn,
        ClockTicking,
        Chat,
        AchEarned,
        Soor,
        Collector_Collected,
        Collector_TwoOption,
        Collector_WhoAmI,
        LvlingLoop,
        LevelUp,
        CreditsAppear,
        CreditsCollected,
        GemsAppear,
        GemsCollected,
        PurchaseSuccessful,
        CreditCoinCollect,
        FireWorks,
        Cheer,
        LootEnvelope,
        DailyRewardHearts,
        Explosion,
        Kiss,
        Boosted_DailyReward1,
        Boosted_DailyReward2,
        VidOfferingAppear,
        MenuMusic,
        GameMusic,
        AutoCollectNotif,
        GemCoinCollect,
        Festival_Summer_Clip,
        Festival_Yalda_Clip,
        Festival_Nowruz_Clip,
        Festival_Christmas_Clip,
        Festival_Valentine_Clip,
        Festival_Holloween_Clip,
        Bp_Got_Panel,
        Bp_Christmas_Panel,
        Bp_LevelUp,
        Bp_RewardClaimed,
        Bp_QuestPanelOpen,
        Bp_PurchasePanelOpen,
        Bp_Chinese_Panel,
        Bp_Nowruz_Panel,
        Bp_ChildrensWeek_Panel,
        Bp_Summer_Panel,
        DropCard1,
        DropCard2,
        DropCard3,
        DropCard4,
        DropCard5,
    };
    Q_ENUM(Clip)

    static constexpr std::array DropCardSounds = {Clip::DropCard1, Clip::DropCard2, Clip::DropCard3, Clip::DropCard4, Clip::DropCard5};

    /// Returns the metadata of `Clip`, which contains the clips' names.
    static QMetaEnum AllClipsAreInHere() { return QMetaEnum::fromType<Clip>(); }
    static AudioClip& Sound(Clip clip);

    // Sound effects

    void PlaySound(Clip clip, float volume = 1);
    void PlayeSoundAfterDelay(Clip clip, float delay);
    /// Plays the part of the clip between `from` and `to`, in seconds. With `fade`, the part fades in and out.
    void PlaySoundFromTimeToTime(Clip clip, float from, float to, float vol, bool fade);
    /// Plays the clip on an idle source of `UnusedSources`, or not at all if all of them are playing. Use it for sounds that are often
    /// played several times at once, such as those of collected coins.
    void PlaySoundWithUnusedSources(Clip clip, float volume);

    /// Replaces the routine that plays the ticking sound near the end of a turn. The previous turn's routine can then no longer start the
    /// sound, but a sound that is already playing continues.
    void PlayTurnTimerTickingSound(Routine clock) { _playTurnTimerTickingSoundCr = std::move(clock); }

    void PlayCreditSound() { PlayBalanceSounds(Clip::CreditsAppear, Clip::CreditsCollected).Detach(); }
    void PlayGemSound() { PlayBalanceSounds(Clip::GemsAppear, Clip::GemsCollected).Detach(); }

    // These play the sound of a battle pass panel. The menu music is muted while the sound plays.

    void PlayGotBpPanelSound() { PlayPanelSound(Clip::Bp_Got_Panel, 1, 1).Detach(); }
    void PlayChristmasBpPanelSound() { PlayPanelSound(Clip::Bp_Christmas_Panel, 0.3f, 1).Detach(); }
    void PlayChineseBpPanelSound() { PlayPanelSound(Clip::Bp_Chinese_Panel, 0.3f, 1).Detach(); }
    void PlayNowruzBpPanelSound() { PlayPanelSound(Clip::Bp_Nowruz_Panel, 0.3f, 0.5f).Detach(); }
    void PlayChildrensWeekBpPanelSound() { PlayPanelSound(Clip::Bp_ChildrensWeek_Panel, 0.3f, 0.5f).Detach(); }
    void PlaySummerBpPanelSound() { PlayPanelSound(Clip::Bp_Summer_Panel, 0.3f, 0.5f).Detach(); }

    // Music

    void MuteMusic(bool enable);
    void PlayMenuMusic();
    void PlayGameMusic();
    /// Interrupts the menu music to play the current festival's clip once. The clip counts as a sound effect, so it is only played if
    /// `SettingSound` is on, even if `SettingMusic` is off.
    void PlayFestivalMusic();

    Q_INVOKABLE void PlaySoundOneTime(Clip clip);
    Q_INVOKABLE void MuteSfxSound(bool enable);

    /// `PlaySound` uses the first idle source of `AS1` to `AS4`, or `AS5` if all four are playing.
    AudioSource AS1, AS2, AS3, AS4, AS5;
    AudioSource CutAudioSource;
    std::array<AudioSource, 10> UnusedSources;
    /// The source of the menu music and the festival clips. During a match, the menu music continues silently.
    AudioSource _musicAS1;
    /// The source of the match music.
    AudioSource _musicAS2;

protected:
    void Start() override;

private:
    Routine FadeSection(float volume, float span);
    Routine PlayBalanceSounds(Clip appear, Clip collected);
    /// Plays the clip with the menu music muted. Afterwards, the music returns at its usual volume times `musicShareAfter`, unless a match
    /// has begun.
    Routine PlayPanelSound(Clip clip, float volume, float musicShareAfter);
    Routine PlayFestivalClip();

    bool _isInMatch = false;
    Routine _playTurnTimerTickingSoundCr;
    Routine _fadingSection;
    Routine _festiveCoroutine;
};
