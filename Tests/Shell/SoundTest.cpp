/*
 * Checks which effects and tunes the audio service plays when components change, settings switch
 * or its methods are called. The fixture builds a world with an online match; a test changes that
 * world or calls the service, lets simulated time pass where needed and compares the clip names of
 * the audible sources, joined into one string. The last test stands apart: it opens an audio
 * device and looks for sound in the file that the device writes.
 */
#include "Engine/AudioClip.h"
#include "Engine/AudioDevice.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Shell/FirstTimesFeature/Components.h"
#include "Features/Shell/SoundFeature/SoundFeature.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/World.h"

#include <QFileInfo>
#include <QTemporaryDir>
#include <QThread>

namespace {

using Clip = AudioService::Clip;

/// A test fixture with an online match. The local player has seat 1, and sounds and music are on.
class Sounds : public World {
protected:
    Sounds()
    {
        core.Set<SettingSound>();
        core.Set<SettingMusic>();
        // The online match runs on the offline table object. SetMode writes to that same object,
        // so a change of mode reaches CurrentTable without replacing the component.
        core.Replace<CurrentTable>(TablesSevice::instance().offlineTable);
        SetMode(GameMode::OnlineQuickMatch);
        game.Create<Player>(1).Add<Player1>();
        game.Create<Player>(2).Add<Player2>();
        game.Replace<Self>(1);
        core.Replace<FirstTimeStep>(FirstTimeStep::Done);
    }

    static void SetMode(GameMode mode) { TablesSevice::instance().offlineTable->MyMode = mode; }

    std::string Effects() const { return Heard({&sound.AS1, &sound.AS2, &sound.AS3, &sound.AS4, &sound.AS5}); }
    std::string Tune() const { return Heard({&sound._musicAS1, &sound._musicAS2}); }

    // A source that plays at volume 0 counts as unheard, so a finished fade-out drops the name
    // before playback stops. One digit at the end of the file name is removed: a file Win2.ogg
    // would give Win, while Collect2Sound keeps its 2. Without an audible source the result is an
    // empty string.
    static std::string Heard(const std::vector<const AudioSource*>& sources)
    {
        QStringList names;
        for (const auto* source : sources)
            if (source->IsPlaying() && source->Volume() > 0)
                names += QFileInfo(source->Clip()->File).baseName().remove(QRegularExpression("\\d$"));
        return names.join(' ').toStdString();
    }

    AudioService& sound = AudioService::instance();
};

// Sounds of events

struct Event {
    const char* Name;
    const char* Heard;
    void (*Happens)();
};

void PrintTo(const Event& event, std::ostream* out)
{
    *out << event.Name;
}

class Events : public Sounds, public testing::WithParamInterface<Event> { };

TEST_P(Events, PlayTheirSounds)
{
    // The feature exists before the event happens and runs once after it. A case that creates two
    // components therefore shows what a single pass makes of both.
    const SoundFeature feature;
    GetParam().Happens();
    feature.Execute();
    EXPECT_EQ(Effects(), GetParam().Heard);
}

void AllowRudeStickers(bool isAllowed)
{
    constexpr int rude = 60;
    core.Set<SettingBadWords>(isAllowed);
    core.Create<RecievedEmoji>(rude);
}

// An empty expected string means silence. Two cards in one pass give a single name, whereas two
// chat messages give Chat Chat because they play on two sources. The comma operator keeps the
// order of the steps, so in TurnAfterLeaving the player has left before the turn arrives.
INSTANTIATE_TEST_SUITE_P(, Events,
    testing::Values(Event{"DroppedCard", "DropCard", [] { game.Create<Card>().Add<DroppedCard>(1); }},
        Event{"CardsChosenOnTheTable", "DropCard", [] { game.Create<ChosenForCollect>(), game.Create<ChosenForCollect>(); }},
        // Against a person, choosing a card from the hand only asks the server to drop it.
        Event{"CardChosenFromTheHand", "", [] { game.Create<ChosenForCollect>().Add<InHandCard>(1); }},
        Event{"WonCards", "Collect2Sound", [] { game.Create<WonByPlayerCard>(1), game.Create<WonByPlayerCard>(1); }},
        Event{"NewRound", "DeckStart", [] { game.Create<CurrentRound>(1); }},
        Event{"OwnTurn", "MyTurn", [] { game.Create<InHandCard>(1), Seats::SeatOf(1).Add<Turn>(); }},
        Event{"OwnTurnWithoutCards", "", [] { Seats::SeatOf(1).Add<Turn>(); }},
        Event{"OpponentsTurn", "", [] { game.Create<InHandCard>(2), Seats::SeatOf(2).Add<Turn>(); }},
        Event{"TurnAfterLeaving", "",
            [] { game.Create<InHandCard>(1), BackButtonManager::instance().QuitGame(), Seats::SeatOf(1).Add<Turn>(); }},
        Event{"Sweep", "Soor", [] { Seats::SeatOf(2).Add<SoorsCollectedThisRound>(1); }},
        Event{"NoSweepYet", "", [] { Seats::SeatOf(2).Add<SoorsCollectedThisRound>(0); }},
        Event{"OwnVictory", "Win", [] { Seats::SeatOf(1).Add<Winner>(); }},
        Event{"OpponentsVictory", "Lose", [] { Seats::SeatOf(2).Add<Winner>(); }},
        Event{"VictoryWithoutALocalSeat", "", [] { game.Replace<Self>(0), Seats::SeatOf(2).Add<Winner>(); }},
        Event{"Achievement", "AchEarned", [] { core.Create<GrantAchievment>(); }},
        Event{"TwoMessages", "Chat Chat", [] { core.Create<IngameChatMessage>(), core.Create<IngameChatMessage>(); }},
        Event{"MessageInAnOfflineMatch", "",
            [] { core.Get<CurrentTable>().table->MyMode = GameMode::OfflineMatch, core.Create<IngameChatMessage>(); }},
        Event{"RudeSticker", "Chat", [] { AllowRudeStickers(true); }},
        Event{"RudeStickerSwitchedOff", "", [] { AllowRudeStickers(false); }},
        Event{"UnknownSticker", "", [] { core.Create<RecievedEmoji>(9999); }}),
    NamedByParameter);

// Effects

TEST_F(Sounds, EveryClipHasASound)
{
    // The number of enum keys serves as the upper bound, so the loop reaches each clip as long as
    // the values run from 0 without a gap.
    for (int clip = 0; clip < AudioService::AllClipsAreInHere().keyCount(); ++clip)
        EXPECT_GT(AudioService::Sound(static_cast<Clip>(clip)).Length(), 0);
}

TEST_F(Sounds, ASixthEffectReplacesTheFifth)
{
    // No time passes between the calls, so the first five clips hold AS1 to AS5 when FireWorks
    // arrives. It takes over the last source, and LevelUp disappears from the list.
    for (const auto clip : {Clip::Win, Clip::Lose, Clip::Soor, Clip::Cheer, Clip::LevelUp, Clip::FireWorks})
        sound.PlaySound(clip);
    EXPECT_EQ(Effects(), "Win Lose Soor Cheer FireWorks");
}

TEST_F(Sounds, AreSilentWhenSwitchedOff)
{
    core.Set<SettingSound>(false);
    sound.PlaySound(Clip::Win);
    sound.PlaySoundOneTime(Clip::Win);
    sound.PlaySoundWithUnusedSources(Clip::CreditCoinCollect, 1);
    sound.PlaySoundFromTimeToTime(Clip::FireWorks, 2, 5, 1, false);
    sound.PlayFestivalMusic();
    EXPECT_EQ(Effects(), "");
    // These sources are outside Effects(), so they need a check of their own.
    EXPECT_FALSE(sound.UnusedSources[0].IsPlaying() || sound.CutAudioSource.IsPlaying());
}

/// Plays a section of a clip twice. The fade-out of the first playback must not silence the second.
TEST_F(Sounds, ASectionFadesInAndOut)
{
    const auto play = [this] { sound.PlaySoundFromTimeToTime(Clip::FireWorks, 2, 5, 1, true); };
    Step();
    play();
    RunFor(1);
    play();
    EXPECT_EQ(sound.CutAudioSource.Volume(), 0);
    // The checks fall 0.875, 1.75 and 2.625 seconds after the second start. At 1.75 the first
    // playback would be 2.75 seconds old, an age at which its fade-out is over, so a fade-out left
    // over from it would show here as a volume below 1.
    for (const auto volume : {1, 1, 0}) {
        RunFor(0.875f);
        EXPECT_EQ(sound.CutAudioSource.Volume(), volume);
    }
    EXPECT_TRUE(sound.CutAudioSource.IsPlaying());
    RunFor(0.375f);
    EXPECT_FALSE(sound.CutAudioSource.IsPlaying());
}

/// A purchase can earn an achievement, which pays its reward a frame later and is celebrated a second later.
TEST_F(Sounds, TwoSimultaneousRewardsPlayOneSound)
{
    QQuickItem handful;
    CreditCoinsParent::instance().Handful = &handful;
    CreditView::instance();
    for (int reward = 0; reward < 2; ++reward) {
        core.Create<IncreaseCredit>(500);
        Step();
    }
    Step();
    EXPECT_EQ(Effects(), "CreditsAppear");

    ParticleService::Celebrate();
    RunFor(1);
    ParticleService::Celebrate();
    // A section that starts again with a fade-in begins at volume 0, as ASectionFadesInAndOut
    // shows. Full volume right after the second call means that the first playback went on.
    EXPECT_EQ(sound.CutAudioSource.Volume(), 1);
}

/// A turn lasts 20 seconds.
TEST_F(Sounds, TheClockTicksNearTheEndOfTheLocalTurn)
{
    struct Case {
        GameMode Mode;
        /// The seat whose turn it is near the end of the time, or 0 if the player leaves.
        int SeatAtTheEnd;
        const char* Heard;
    };
    constexpr auto online = GameMode::OnlineQuickMatch;
    core.Set<OnlineMatchVsBot>();
    // Wait until the menu has opened, because that stops the turn timers.
    RunFor(1);
    for (const auto& [mode, seat, heard] :
        {Case{online, 1, "ClockTicking"}, Case{online, 2, ""}, Case{GameMode::OfflineMatch, 1, ""}, Case{online, 0, ""}}) {
        SetMode(mode);
        game.Replace<CurrentRound>(1);
        // At 14.5 of the 20 seconds the clock is still silent, and one second later, at 15.5, it
        // must tick. The ticking thus begins with about 5 seconds left.
        RunFor(14.5f);
        EXPECT_EQ(Effects(), "");
        if (seat == 0)
            BackButtonManager::instance().QuitGame();
        if (seat == 2) {
            Seats::SeatOf(1).Remove<Turn>();
            Seats::SeatOf(2).Add<Turn>();
        }
        RunFor(1);
        EXPECT_EQ(Effects(), heard);
        // Ends the turn so that the next case starts afresh with its own round. The loop has no
        // step that undoes QuitGame, so the case in which the player leaves comes last.
        game.Holder<Turn>().Remove<Turn>();
    }
}

// Music

class Music : public Sounds {
protected:
    Music() { RunFor(1); }

    void BeginMatch() { core.Set<OnMainMenu>(false); }
    void ReturnToMenu() { core.Set<OnMainMenu>(); }
    /// Switches the music as the settings window does.
    void Switch(bool isOn)
    {
        core.Set<SettingMusic>(isOn);
        sound.MuteMusic(!isOn);
    }
};

TEST_F(Music, FollowsTheMatch)
{
    EXPECT_EQ(Tune(), "MenuMusic");
    BeginMatch();
    RunFor(6);
    EXPECT_EQ(Tune(), "GameMusic");
    EXPECT_FLOAT_EQ(sound._musicAS2.Volume(), 0.2f);
    ReturnToMenu();
    RunFor(0.3f);
    EXPECT_EQ(Tune(), "MenuMusic GameMusic") << "the old tune fades";
    RunFor(2.7f);
    EXPECT_EQ(Tune(), "MenuMusic");
    EXPECT_FLOAT_EQ(sound._musicAS1.Volume(), 0.5f);
}

TEST_F(Music, LeavingAMatchAtOncePlaysTheMenusTune)
{
    BeginMatch();
    // One second is far less than the 6 that FollowsTheMatch allows for the change to the match's
    // tune. The 5 seconds after the return give a change still under way the time to show itself.
    RunFor(1);
    ReturnToMenu();
    RunFor(5);
    EXPECT_EQ(Tune(), "MenuMusic");
}

TEST_F(Music, SwitchedOffDuringAFadeStaysOff)
{
    BeginMatch();
    RunFor(4);
    Switch(false);
    RunFor(5);
    EXPECT_EQ(Tune(), "");
}

/// The match may have begun with or without music.
TEST_F(Music, SwitchedOnDuringAMatchPlaysTheMatchsTune)
{
    for (const auto beganWithMusic : {true, false}) {
        Switch(beganWithMusic);
        BeginMatch();
        RunFor(6);
        Switch(false);
        RunFor(1);
        EXPECT_EQ(Tune(), "");
        Switch(true);
        RunFor(2);
        EXPECT_EQ(Tune(), "GameMusic");
        ReturnToMenu();
        RunFor(3);
        EXPECT_EQ(Tune(), "MenuMusic");
    }
}

TEST_F(Music, SwitchedOnAfterAMatchPlaysTheMenusTune)
{
    BeginMatch();
    RunFor(6);
    Switch(false);
    ReturnToMenu();
    RunFor(1);
    // No time passes between the switch and the check, so the tune must be audible at once, and it
    // must be the menu's although the music went off during the match.
    Switch(true);
    EXPECT_EQ(Tune(), "MenuMusic");
}

TEST_F(Music, PausesForFestivalMusic)
{
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    const auto length = AudioService::Sound(Clip::Festival_Yalda_Clip).Length();
    // Festival music plays even while the music is off, and what follows it depends on the
    // setting. The second wait adds the full length of the clip to the first 2 seconds, so the
    // clip is over by then.
    for (const auto isOn : {true, false}) {
        Switch(isOn);
        sound.PlayFestivalMusic();
        RunFor(2);
        EXPECT_EQ(Tune(), "Festival_Yalda_Clip");
        RunFor(length);
        EXPECT_EQ(Tune(), isOn ? "MenuMusic" : "");
    }
    Switch(true);
    EXPECT_EQ(Tune(), "MenuMusic");
}

TEST_F(Music, AMatchReplacesFestivalMusic)
{
    sound.PlayFestivalMusic();
    RunFor(1);
    BeginMatch();
    RunFor(60);
    EXPECT_EQ(Tune(), "GameMusic");
    ReturnToMenu();
    RunFor(3);
    EXPECT_EQ(Tune(), "MenuMusic");
}

TEST_F(Music, FestivalMusicInAMatchEndsInTheMenu)
{
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    BeginMatch();
    RunFor(5);
    sound.PlayFestivalMusic();
    RunFor(60);
    ReturnToMenu();
    RunFor(3);
    EXPECT_EQ(Tune(), "MenuMusic");
}

/// At the end, a match begins while the panel's jingle is playing.
TEST_F(Music, PausesForAPanelsJingle)
{
    sound.PlayNowruzBpPanelSound();
    RunFor(1);
    EXPECT_EQ(Effects() + Tune(), "Bp_Nowruz_Panel");
    RunFor(6);
    EXPECT_FLOAT_EQ(sound._musicAS1.Volume(), 0.25f);

    sound.PlayNowruzBpPanelSound();
    RunFor(4);
    BeginMatch();
    RunFor(6);
    EXPECT_EQ(Tune(), "GameMusic");
}

// The audio device

/// Uses an audio device that writes the sound to a file.
TEST(AudioDevice, ReceivesTheSound)
{
    const QTemporaryDir folder;
    const auto write = [&](const QString& name, const QString& text) {
        QFile file(folder.filePath(name));
        file.open(QFile::WriteOnly);
        file.write(text.toUtf8());
    };
    write("device", "[general]\ndrivers = wave\n[wave]\nfile = " + folder.filePath("heard"));
    // OpenAL Soft reads its configuration from this path when it starts, so the variable must be
    // set before Open().
    qputenv("ALSOFT_CONF", folder.filePath("device").toUtf8());
    const auto isHeard = [&] {
        QFile heard(folder.filePath("heard"));
        heard.open(QFile::ReadOnly);
        // The header of a wave file has bytes other than zero even if the sound is silent, so the
        // search starts after it. While the file does not exist yet, nothing is read and the
        // answer is false.
        constexpr int header = 100;
        return std::ranges::any_of(heard.readAll().mid(header), [](char sample) { return sample != 0; });
    };

    AudioDevice::Open();
    {
        // The inner block destroys the source and then the clip before the device closes.
        AudioClip clip(":/Assets/Sounds/MenuMusic.ogg");
        AudioSource source;
        source.Loop(clip);
        // Real time has to pass here. The loop gives up after 1000 waits of 10 milliseconds, about
        // 10 seconds, and ends sooner once the file holds sound.
        for (int i = 0; i < 1000 && !isHeard(); ++i) {
            AudioSource::StepAll();
            QThread::msleep(10);
        }
    }
    AudioDevice::Close();
    EXPECT_TRUE(isHeard());
}

} // namespace
