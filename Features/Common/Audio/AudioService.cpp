/*
 * Plays short clips on a pool of sources, and menu and match music on a source each.
 * `PlayMenuMusic` and `PlayGameMusic` set `_isInMatch`, from which `MuteMusic` knows which music
 * to control. Festival clips borrow the menu source, so the methods that follow them must put the
 * menu music back. Longer sequences are routines: those kept in members can be stopped or
 * replaced, while detached ones run to their end and check the state again after waiting.
 */
#include "Features/Common/Audio/AudioService.h"

#include "Engine/AudioClip.h"
#include "Engine/AudioDevice.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Festivals.h"
#include "Features/Common/SharedServices/Settings.h"

#include <algorithm>
#include <map>

static constexpr float delayForMusic = 0.5f;
static constexpr float defaultMusic1Volume = 0.5f;
static constexpr float defaultMusic2Volume = 0.4f;
/// During a match, the music volume is multiplied by this.
static constexpr float ingameVolumeDecreasionCoef = 0.5f;

static const QHash<FestivalMode, AudioService::Clip> festivalClips = {
    {FestivalMode::Nowruz, AudioService::Clip::Festival_Nowruz_Clip},
    {FestivalMode::Christmas, AudioService::Clip::Festival_Christmas_Clip},
    {FestivalMode::Holloween, AudioService::Clip::Festival_Holloween_Clip},
    {FestivalMode::Yalda, AudioService::Clip::Festival_Yalda_Clip},
    {FestivalMode::Valentine, AudioService::Clip::Festival_Valentine_Clip},
    {FestivalMode::Summer, AudioService::Clip::Festival_Summer_Clip},
};

// Loads a clip on first use and returns the same object from then on. A `std::map` never moves its
// elements, so sources can keep the reference, and `PlayMenuMusic` can recognise a clip by its
// address.
AudioClip& AudioService::Sound(Clip clip)
{
    static std::map<Clip, AudioClip> sounds;
    // The file name is the enumerator's name, so `Clip::Chat` needs Chat.ogg. Renaming an
    // enumerator means renaming its file.
    const auto file = QString(":/Assets/Sounds/%1.ogg").arg(AllClipsAreInHere().valueToKey(static_cast<int>(clip)));
    return sounds.try_emplace(clip, file).first->second;
}

void AudioService::Start()
{
    _musicAS2.SetVolume(defaultMusic2Volume);
    _musicAS1.SetVolume(defaultMusic1Volume);
    _musicAS1.Loop(Sound(Clip::MenuMusic), delayForMusic);
}

// Sound effects

void AudioService::PlaySound(Clip clip, float volume)
{
    if (!core.Is<SettingSound>())
        return;
    const auto sources = {&AS1, &AS2, &AS3, &AS4};
    const auto idle = std::ranges::find(sources, false, &AudioSource::IsPlaying);
    const auto hasIdleSource = idle != sources.end();
    // A fifth sound at the same time goes to `AS5`, even if that is already playing.
    auto& source = hasIdleSource ? **idle : AS5;
    source.SetVolume(volume);
    source.Play(Sound(clip));
}

void AudioService::PlaySoundWithUnusedSources(Clip clip, float volume)
{
    const auto idle = std::ranges::find(UnusedSources, false, &AudioSource::IsPlaying);
    if (!core.Is<SettingSound>() || idle == UnusedSources.end())
        return;
    idle->SetVolume(volume);
    idle->Play(Sound(clip));
}

void AudioService::PlaySoundOneTime(Clip clip)
{
    // `PlaySound` tries `AS1` first, so a clip started here lands on it, and repeated calls are
    // ignored until it ends.
    if (!AS1.IsPlaying())
        PlaySound(clip);
}

void AudioService::MuteSfxSound(bool enable)
{
    AudioDevice::SetVolume(enable ? 0 : 1);
}

void AudioService::PlayeSoundAfterDelay(Clip clip, float delay)
{
    // `PlaySound` reads `SettingSound` when the delay is over, so switching sounds off in the
    // meantime still silences the clip.
    GameController::DoActionWithDelay(delay, [this, clip] { PlaySound(clip); });
}

void AudioService::PlaySoundFromTimeToTime(Clip clip, float from, float to, float vol, bool fade)
{
    if (!core.Is<SettingSound>())
        return;
    // The fade of an earlier section would otherwise go on and change the volume of the new one.
    _fadingSection.Stop();
    // A section that fades starts silent, and `FadeSection` raises it to `vol`.
    CutAudioSource.SetVolume(fade ? 0 : vol);
    CutAudioSource.PlayPart(Sound(clip), from, to);
    if (fade)
        _fadingSection = FadeSection(vol, to - from);
}

Routine AudioService::FadeSection(float volume, float span)
{
    const auto fadeTime = span / 5;
    CutAudioSource.Fade(volume, fadeTime);
    co_await Seconds(span * 3 / 5);
    CutAudioSource.Fade(0, fadeTime);
}

// The sounds start at 0, 1 and 3 seconds, the middle one at half volume. Each start checks
// `SettingSound` again through `PlaySound`.
Routine AudioService::PlayBalanceSounds(Clip appear, Clip collected)
{
    PlaySound(appear);
    co_await Seconds(1);
    PlaySound(Clip::PurchaseSuccessful, 0.5f);
    co_await Seconds(2);
    PlaySound(collected);
}

// Music

void AudioService::MuteMusic(bool enable)
{
    auto& currentMusic = _isInMatch ? _musicAS2 : _musicAS1;
    auto& otherMusic = _isInMatch ? _musicAS1 : _musicAS2;
    // The menu music returns at 0.5 and the match music at 0.4 * 0.5 = 0.2.
    const auto usualVolume = _isInMatch ? defaultMusic2Volume * ingameVolumeDecreasionCoef : defaultMusic1Volume;
    otherMusic.SetVolume(0);
    currentMusic.SetVolume(enable ? 0 : usualVolume);
    // The music may not be playing, for example because music was disabled when the match began.
    const auto mustRestart = !enable && !currentMusic.IsPlaying();
    if (mustRestart)
        currentMusic.Loop(Sound(_isInMatch ? Clip::GameMusic : Clip::MenuMusic));
}

void AudioService::PlayMenuMusic()
{
    _isInMatch = false;
    auto &menuMusic = _musicAS1, &matchMusic = _musicAS2;
    matchMusic.Fade(0, 0.5f, [&matchMusic] { matchMusic.Stop(); });
    // After a match the menu music is normally still looping silently, so it only needs to be
    // faded in and continues where it is. It is started again only if the source holds another
    // clip, such as a festival's.
    const auto hasMenuMusic = menuMusic.Clip() == &Sound(Clip::MenuMusic);
    if (!hasMenuMusic)
        menuMusic.Loop(Sound(Clip::MenuMusic));
    if (core.Is<SettingMusic>())
        menuMusic.Fade(defaultMusic1Volume, 2);
}

static void FadeInMatchMusic(AudioSource& matchMusic)
{
    constexpr float startDelay = 1, fadeInTime = 3;
    // Silence first, so that the music rises from 0 to 0.2 instead of starting at the source's
    // previous volume.
    matchMusic.SetVolume(0);
    matchMusic.Loop(AudioService::Sound(AudioService::Clip::GameMusic), startDelay);
    matchMusic.Fade(defaultMusic2Volume * ingameVolumeDecreasionCoef, fadeInTime);
}

void AudioService::PlayGameMusic()
{
    constexpr float fadeOutTime = 2;
    _isInMatch = true;
    // Otherwise the festival routine would wake up during the match and raise the volume of the
    // menu source again.
    _festiveCoroutine.Stop();
    auto& menuMusic = _musicAS1;
    // Runs when the fade has reached 0. Starting the loop again also replaces a festival clip that
    // was on this source, so `PlayMenuMusic` finds the menu music there later.
    const auto continueMenuMusicSilently = [&menuMusic] { menuMusic.Loop(Sound(Clip::MenuMusic)); };
    const auto startMatchMusic = [this, continueMenuMusicSilently] {
        continueMenuMusicSilently();
        if (core.Is<SettingMusic>())
            FadeInMatchMusic(_musicAS2);
    };
    // The match music waits for the end of the 2-second fade, so the two don't overlap.
    // `SettingMusic` is read at that moment; if it is off, `MuteMusic` can start the match music
    // later.
    menuMusic.Fade(0, fadeOutTime, startMatchMusic);
}

void AudioService::PlayFestivalMusic()
{
    if (core.Is<SettingSound>())
        _festiveCoroutine = PlayFestivalClip();
}

Routine AudioService::PlayFestivalClip()
{
    constexpr float musicFadeOutTime = 0.3f, clipFadeOutTime = 1, fadeInTime = 0.5f;
    auto& music = _musicAS1;
    music.Fade(0, musicFadeOutTime);
    co_await Seconds(musicFadeOutTime);

    // A festival without an entry in `festivalClips` plays the menu music instead.
    auto& festivalClip = Sound(festivalClips.value(ValueOf<CurrentFestival>(), Clip::MenuMusic));
    music.Play(festivalClip);
    music.Fade(defaultMusic1Volume, fadeInTime);
    // The last second is left for the fade, so a clip of 10 seconds begins to fade at 9 and is
    // silent when it ends. Clips must be longer than that second.
    co_await Seconds(festivalClip.Length() - clipFadeOutTime);
    music.Fade(0, clipFadeOutTime);
    co_await Seconds(clipFadeOutTime);

    music.Fade(defaultMusic1Volume, fadeInTime);
    if (core.Is<SettingMusic>())
        music.Loop(Sound(core.Is<OnMainMenu>() ? Clip::MenuMusic : Clip::GameMusic));
}

Routine AudioService::PlayPanelSound(Clip clip, float volume, float musicShareAfter)
{
    constexpr float fadeTime = 0.3f;
    auto& music = _musicAS1;
    // Remembered before the waits, because the player can enter or leave a match while the panel's
    // sound plays.
    const auto wasOnMenu = core.Is<OnMainMenu>();
    if (core.Is<SettingMusic>()) {
        music.Fade(0, fadeTime);
        // The sound starts only when the music is silent. With music off there is nothing to wait
        // for.
        co_await Seconds(fadeTime);
    }
    if (core.Is<SettingSound>()) {
        PlaySound(clip, volume);
        co_await Seconds(Sound(clip).Length());
    }
    // If the player has moved between menu and match, the volume is left to the method that
    // switched the music. Otherwise a `musicShareAfter` of 0.5 brings the music back at 0.5 * 0.5
    // = 0.25.
    const auto hasMusicChanged = core.Is<OnMainMenu>() != wasOnMenu;
    if (core.Is<SettingMusic>() && !hasMusicChanged)
        music.Fade(defaultMusic1Volume * musicShareAfter, fadeTime);
}
