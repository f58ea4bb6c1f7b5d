#pragma once

#include "Engine/AudioSource.h"
#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <array>

class AudioClip;

/// Plays every sound. Effects obey the player's sound setting, music the music setting.
class AudioService : public SceneObject, public Singleton<AudioService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Each is the sound of that name in `Assets`.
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

    /// The clips by their names, in the order above.
    static QMetaEnum AllClipsAreInHere() { return QMetaEnum::fromType<Clip>(); }
    static AudioClip& Sound(Clip clip);

    // Effects

    void PlaySound(Clip clip, float volume = 1);
    void PlayeSoundAfterDelay(Clip clip, float delay);
    /// A stretch of the clip, in seconds.
    void PlaySoundFromTimeToTime(Clip clip, float from, float to, float vol, bool fade);
    /// For the many coins of a reward: what finds no free source is left out.
    void PlaySoundWithUnusedSources(Clip clip, float volume);

    /// Runs the clock of a turn in place of the last one.
    void PlayTurnTimerTickingSound(Routine clock) { _playTurnTimerTickingSoundCr = std::move(clock); }

    void PlayCreditSound() { PlayBalanceSounds(Clip::CreditsAppear, Clip::CreditsCollected).Detach(); }
    void PlayGemSound() { PlayBalanceSounds(Clip::GemsAppear, Clip::GemsCollected).Detach(); }

    // The panel of a battle pass opens: the music makes room for its jingle.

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
    /// The clip of the current festival, once, in place of the music.
    void PlayFestivalMusic();

    // For the controls of scenes

    Q_INVOKABLE void PlaySoundOneTime(Clip clip);
    Q_INVOKABLE void MuteSfxSound(bool enable);

    /// Effects take the first idle one of four, else the fifth.
    AudioSource AS1, AS2, AS3, AS4, AS5;
    AudioSource CutAudioSource;
    std::array<AudioSource, 10> UnusedSources;
    /// The menu's music, and festivals. In a match it goes on unheard.
    AudioSource _musicAS1;
    /// The music of a match.
    AudioSource _musicAS2;

protected:
    void Start() override;

private:
    Routine FadeSection(float volume, float span);
    Routine PlayBalanceSounds(Clip appear, Clip collected);
    /// The music comes back with a share of its volume.
    Routine PlayPanelSound(Clip clip, float volume, float musicShareAfter);
    Routine PlayFestivalClip();

    bool _isInMatch = false;
    Routine _playTurnTimerTickingSoundCr;
    Routine _fadingSection;
    Routine _festiveCoroutine;
};
