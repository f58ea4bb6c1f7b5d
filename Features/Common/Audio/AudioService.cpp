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
/// How much quieter the music is during a match.
static constexpr float ingameVolumeDecreasionCoef = 0.5f;

static const QHash<FestivalMode, AudioService::Clip> festivalClips = {
    {FestivalMode::Nowruz, AudioService::Clip::Festival_Nowruz_Clip},
    {FestivalMode::Christmas, AudioService::Clip::Festival_Christmas_Clip},
    {FestivalMode::Holloween, AudioService::Clip::Festival_Holloween_Clip},
    {FestivalMode::Yalda, AudioService::Clip::Festival_Yalda_Clip},
    {FestivalMode::Valentine, AudioService::Clip::Festival_Valentine_Clip},
    {FestivalMode::Summer, AudioService::Clip::Festival_Summer_Clip},
};

AudioClip& AudioService::Sound(Clip clip)
{
    static std::map<Clip, AudioClip> sounds;
    const auto file = QString(":/Assets/Sounds/%1.ogg").arg(AllClipsAreInHere().valueToKey(static_cast<int>(clip)));
    return sounds.try_emplace(clip, file).first->second;
}

void AudioService::Start()
{
    _musicAS2.SetVolume(defaultMusic2Volume);
    _musicAS1.SetVolume(defaultMusic1Volume);
    _musicAS1.Loop(Sound(Clip::MenuMusic), delayForMusic);
}

// Effects

void AudioService::PlaySound(Clip clip, float volume)
{
    if (!core.Is<SettingSound>())
        return;
    const auto sources = {&AS1, &AS2, &AS3, &AS4};
    const auto idle = std::ranges::find(sources, false, &AudioSource::IsPlaying);
    auto& source = idle != sources.end() ? **idle : AS5;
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
    if (!AS1.IsPlaying())
        PlaySound(clip);
}

void AudioService::MuteSfxSound(bool enable)
{
    AudioDevice::SetVolume(enable ? 0 : 1);
}

void AudioService::PlayeSoundAfterDelay(Clip clip, float delay)
{
    GameController::DoActionWithDelay(delay, [this, clip] { PlaySound(clip); });
}

void AudioService::PlaySoundFromTimeToTime(Clip clip, float from, float to, float vol, bool fade)
{
    if (!core.Is<SettingSound>())
        return;
    _fadingSection.Stop();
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
    const auto isMenuMusicHeard = !enable && !_isInMatch;
    const auto isMatchMusicHeard = !enable && _isInMatch;
    auto &menuMusic = _musicAS1, &matchMusic = _musicAS2;
    menuMusic.SetVolume(isMenuMusicHeard ? defaultMusic1Volume : 0);
    matchMusic.SetVolume(isMatchMusicHeard ? defaultMusic2Volume * ingameVolumeDecreasionCoef : 0);
    if (enable)
        return;
    // The music of this place may not be running: while it was off, a festival's clip took the place of the menu's, or a match
    // began without its own.
    auto& music = _isInMatch ? matchMusic : menuMusic;
    if (!music.IsPlaying())
        music.Loop(Sound(_isInMatch ? Clip::GameMusic : Clip::MenuMusic));
}

void AudioService::PlayMenuMusic()
{
    _isInMatch = false;
    auto &menuMusic = _musicAS1, &matchMusic = _musicAS2;
    matchMusic.Fade(0, 0.5f, [&matchMusic] { matchMusic.Stop(); });
    // The source may still hold a festival's clip that has ended.
    if (menuMusic.Clip() != &Sound(Clip::MenuMusic))
        menuMusic.Loop(Sound(Clip::MenuMusic));
    if (core.Is<SettingMusic>())
        menuMusic.Fade(defaultMusic1Volume, 2);
}

void AudioService::PlayGameMusic()
{
    _isInMatch = true;
    _festiveCoroutine.Stop();
    const auto startMatchMusic = [this] {
        // During the match the menu's music goes on unheard, also in the place of a festival's clip.
        auto& unheardMenuMusic = _musicAS1;
        unheardMenuMusic.Loop(Sound(Clip::MenuMusic));
        if (!core.Is<SettingMusic>())
            return;
        auto& matchMusic = _musicAS2;
        matchMusic.SetVolume(0);
        matchMusic.Loop(Sound(Clip::GameMusic), 1);
        matchMusic.Fade(defaultMusic2Volume * ingameVolumeDecreasionCoef, 3);
    };
    auto& menuMusic = _musicAS1;
    menuMusic.Fade(0, 2, startMatchMusic);
}

void AudioService::PlayFestivalMusic()
{
    if (core.Is<SettingSound>())
        _festiveCoroutine = PlayFestivalClip();
}

Routine AudioService::PlayFestivalClip()
{
    auto& music = _musicAS1;
    music.Fade(0, 0.3f);
    co_await Seconds(0.3f);

    auto& clip = Sound(festivalClips.value(ValueOf<CurrentFestival>(), Clip::MenuMusic));
    music.Play(clip);
    music.Fade(defaultMusic1Volume, 0.5f);
    co_await Seconds(clip.Length() - 1);
    music.Fade(0, 1);
    co_await Seconds(1);

    music.Fade(defaultMusic1Volume, 0.5f);
    if (core.Is<SettingMusic>())
        music.Loop(Sound(core.Is<OnMainMenu>() ? Clip::MenuMusic : Clip::GameMusic));
}

Routine AudioService::PlayPanelSound(Clip clip, float volume, float musicShareAfter)
{
    auto& music = _musicAS1;
    const auto beganOnMenu = core.Is<OnMainMenu>();
    if (core.Is<SettingMusic>()) {
        music.Fade(0, 0.3f);
        co_await Seconds(0.3f);
    }
    if (core.Is<SettingSound>()) {
        PlaySound(clip, volume);
        co_await Seconds(Sound(clip).Length());
    }
    // A match that has begun meanwhile has music of its own.
    if (core.Is<SettingMusic>() && core.Is<OnMainMenu>() == beganOnMenu)
        music.Fade(defaultMusic1Volume * musicShareAfter, 0.3f);
}
