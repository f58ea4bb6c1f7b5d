#include "Features/Shell/SoundFeature/SoundFeature.h"

#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <algorithm>

static const AllFeature::Registration<SoundFeature> registration;

using Clip = AudioService::Clip;

// Most systems here have no entity parameter. They therefore run at most once per frame, so several events of the same kind in a frame
// only play one sound.

static void Play(Clip clip, float volume = 1)
{
    AudioService::instance().PlaySound(clip, volume);
}

static void PlaySoundWithCardDropSystem()
{
    Play(Random::Pick(AudioService::DropCardSounds));
}

static void PlaySoundWithCollectSystem()
{
    Play(Clip::Collect2Sound, 0.5f);
}

static void PlaySoundWithStartSystem()
{
    Play(Clip::DeckStart);
}

static void PlaySoundWithWinSystem()
{
    if (const auto seat = Seats::SeatOf(Seats::LocalId()))
        Play(seat.Is<Winner>() ? Clip::Win : Clip::Lose);
}

/// Returns whether selecting this card plays a sound. Selecting a card in the hand doesn't. In a match against a person, the player
/// selects a hand card to drop it, but the sound is only played when the server puts the card on the table.
static bool IsChosenOnTheTable(GameEntity card)
{
    return card.Is<ChosenForCollect>() && !card.Has<InHandCard>();
}

static void PlaySoundWithChosenForCollectSystem()
{
    Play(Random::Pick(AudioService::DropCardSounds));
}

static Routine TickNearTheEndOfTheTurn()
{
    // The length of the turn may not be known until the next frame.
    co_await NextFrame();
    const auto* turnLength = game.Find<CurrentGameModeTurnTimer>();
    const auto isTurnLimited = turnLength && GameModes::CurrentMode() != GameMode::OfflineMatch;
    if (!isTurnLimited)
        co_return;
    constexpr float silentPart = 0.75f;
    co_await Seconds(turnLength->value * silentPart);
    // After the player has left the match, it may still be their turn, but no clock is running.
    const auto isClockRunning = game.Is<Player1TurnTimer>() || game.Is<Player2TurnTimer>();
    if (Seats::IsLocalInTurn() && isClockRunning)
        Play(Clip::ClockTicking);
}

static void PlaySoundWithTurnSystem()
{
    // The computer may still pass the turn to a player who has left the table.
    const auto hasGivenUp = BackButtonManager::Exists() && BackButtonManager::instance().HasGivenUp();
    if (!Seats::IsLocalInTurn() || hasGivenUp)
        return;
    const auto areCardsLeftToPlay = game.Count<InHandCard>() > 0;
    if (areCardsLeftToPlay)
        Play(Clip::MyTurn);
    AudioService::instance().PlayTurnTimerTickingSound(TickNearTheEndOfTheTurn());
}

static void PlaySoundWithChatSystem(CoreEntity message)
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    const auto* sticker = message.Find<RecievedEmoji>();
    if (!sticker || Stickers::MayBeShown(sticker->EmojiId))
        Play(Clip::Chat);
}

static void PlaySoundWithSoorsCollectedThisRoundSystem()
{
    Play(Clip::Soor);
}

static void PlaySoundWithCountDownSystem()
{
    AudioService::instance().PlayeSoundAfterDelay(Clip::CountDown, 1);
}

static void PlaySoundWithGrantedAchievementSystem()
{
    // A login may restore achievements during the introduction. They aren't announced until the introduction is over.
    if (Windows::IsIntroductionOver())
        Play(Clip::AchEarned);
}

static void PlayMusicWithOnMainMenuSystem()
{
    if (core.Is<OnMainMenu>())
        AudioService::instance().PlayMenuMusic();
    else
        AudioService::instance().PlayGameMusic();
}

static bool HasSoors(GameEntity seat)
{
    const auto* soors = seat.Find<SoorsCollectedThisRound>();
    return soors && soors->Value != 0;
}

SoundFeature::SoundFeature() : Feature("SoundFeature")
{
    constexpr Unfiltered evenIfCardIsDestroyed{};
    React<Added<DroppedCard, MirrorDroppedCard>, PlaySoundWithCardDropSystem>(Holding<Card>);
    React<Added<WonByPlayerCard>, PlaySoundWithCollectSystem>(evenIfCardIsDestroyed);
    React<Added<CurrentRound>, PlaySoundWithStartSystem>();
    React<Added<Winner>, PlaySoundWithWinSystem>();
    React<Added<ChosenForCollect>, PlaySoundWithChosenForCollectSystem>(IsChosenOnTheTable);
    React<Added<Turn>, PlaySoundWithTurnSystem>();
    React<Added<RecievedEmoji, IngameChatMessage>, PlaySoundWithChatSystem>();
    React<Added<SoorsCollectedThisRound>, PlaySoundWithSoorsCollectedThisRoundSystem>(HasSoors);
    React<Added<MatchMakingFinalCountdownTimer>, PlaySoundWithCountDownSystem>();
    React<Added<GrantAchievment>, PlaySoundWithGrantedAchievementSystem>();
    React<Changed<OnMainMenu>, PlayMusicWithOnMainMenuSystem>();
}
