#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<AutoCollectFeature> registration;

/// The preference that stores whether a Plus member wants automatic captures. `GetAutoCollectKey` can't be used for this, because it also
/// changes for other players: when their temporary automatic captures end, it is set to "False".
static constexpr auto membersChoiceKey = "AutoCollectWanted";

/// Returns whether the preference is on, which is the default.
static bool IsOnInPreferences(const char* key)
{
    return Preferences::Text(key).compare("False", Qt::CaseInsensitive) != 0;
}

static void LoadAutoCollectSystem()
{
    core.Set<AutoCollectMode>(IsOnInPreferences(membersChoiceKey));
}

static void LoadAutoCollectSfxSystem()
{
    core.Set<AutoCollectSfx>(IsOnInPreferences(PrefsKeys::GetAutoCollectSfxKey));
}

static void SaveAutoCollectSystem()
{
    const auto* state = core.Is<AutoCollectMode>() ? "True" : "False";
    Preferences::Set(PrefsKeys::GetAutoCollectKey, state);
    if (core.Is<PlusAccount>())
        Preferences::Set(membersChoiceKey, state);
}

static void SaveAutoCollectSfxSystem()
{
    Preferences::Set(PrefsKeys::GetAutoCollectSfxKey, core.Is<AutoCollectSfx>() ? "True" : "False");
}

using ThinkingTimer = DecreasingTimerCore;

static void UnlockCards()
{
    game.Set<MakeCardsUnclickableForAutoCollect>(false);
}

static bool IsThinking()
{
    return core.Holder<AutoCollectMode>().Has<ThinkingTimer>();
}

static void StartThinking()
{
    constexpr float thinkingTime = 0.7f;
    game.Set<MakeCardsUnclickableForAutoCollect>(GameModes::CurrentGame() == TypeOfGame::Charbarg);
    core.Holder<AutoCollectMode>().Replace<ThinkingTimer>(thinkingTime);
}

static void AddTimerToAutoCollectModeWithSelectedSystem()
{
    if (core.Is<AutoCollectMode>() && Seats::IsLocalInTurn())
        StartThinking();
}

/// Returns whether the room server has just accepted a card that the local player dropped. Always returns false if automatic captures are
/// off, and in Ridad and Cassino.
///
/// Checking the turn isn't enough. The opponent's drop can arrive together with the start of the player's turn, and would then be mistaken
/// for the player's own drop.
static bool HasRoomAcceptedLocalDrop(CoreEntity update)
{
    const auto isCharbargInRoom = GameModes::CurrentGame() == TypeOfGame::Charbarg && !GameModes::IsOfflineOrBot();
    if (!core.Is<AutoCollectMode>() || !isCharbargInRoom || !HasChanged(update, "DropedId"))
        return false;
    const auto isLocalTurn = RoomTable::Number("Turn") == Seats::LocalId();
    const auto* handBeforeUpdate = RoomTable::Dropped().Find<InHandCard>();
    const auto hasOpponentJustDroppedIt = handBeforeUpdate && handBeforeUpdate->PlayerId != Seats::LocalId();
    return isLocalTurn && !hasOpponentJustDroppedIt;
}

static void AddTimerToAutoCollectModeOnRoomPropertiesUpdated_Mirror_System()
{
    StartThinking();
    core.Holder<AutoCollectMode>().Replace<ThinksAboutCard>(RoomTable::Dropped());
}

/// Returns the dropped card, or null if there is none. In a match on the room server, also returns null if another card was dropped while
/// the robot was thinking.
static GameEntity DroppedCardToCaptureWith(CoreEntity robot)
{
    const auto dropped = Cards::Dropped();
    const auto mayOpponentHaveDroppedSince = !GameModes::IsOfflineOrBot();
    if (!mayOpponentHaveDroppedSince)
        return dropped;
    const auto* thought = robot.Find<ThinksAboutCard>();
    const auto isStillSameCard = thought && thought->Dropped == dropped;
    return isStillSameCard ? dropped : GameEntity();
}

/// Returns whether the delay before an automatic capture is over. In a match on the room server, the delay lasts at least until the server
/// requests a capture or passes the turn.
static bool HasFinishedThinking(CoreEntity mode)
{
    const auto hasServerAsked = !game.Has<MirrorDroppedCard>() || !RoomTable::WaitsForDrop();
    return Expired<AutoCollectMode>(mode) && hasServerAsked && core.Count<OnRoomPropertiesUpdated>() == 0;
}

static void OperateAutoCollectWithTimerSystem(CoreEntity mode)
{
    mode.Remove<ThinkingTimer>();
    const auto dropped = DroppedCardToCaptureWith(mode);
    const auto canStillCapture = dropped && !dropped.Has<WonByPlayerCard>();
    if (!canStillCapture)
        return;
    if (GameModes::CurrentGame() == TypeOfGame::Charbarg)
        CollectOnlyMove(dropped);
    else
        CollectBestMove(dropped);
}

static bool IsLocalDropOutsideCharbarg(GameEntity card)
{
    const auto isLocalDrop = card.Has<DroppedCard>() && Seats::IsLocalInTurn() && GameModes::IsOfflineOrBot();
    return isLocalDrop && core.Is<AutoCollectMode>() && GameModes::CurrentGame() != TypeOfGame::Charbarg;
}

AutoCollectFeature::AutoCollectFeature() : Feature("AutoCollectFeature")
{
    React<Added<PlusAccount>, LoadAutoCollectSystem>();
    AtStart<LoadAutoCollectSfxSystem>();
    React<Changed<AutoCollectMode>, SaveAutoCollectSystem>();
    React<Changed<AutoCollectSfx>, SaveAutoCollectSfxSystem>();
    // Keep `UnlockCards` above `OperateAutoCollectWithTimerSystem`, which removes the timer and selects the cards to capture.
    // `UnlockCards` then reacts to the removed timer in the next frame. Until then, locked cards ignore taps, so that a tap can't
    // immediately change the selection. Switching the robot off also removes the timer, and thereby unlocks the cards.
    React<Removed<ThinkingTimer>, UnlockCards>([](CoreEntity) { return !IsThinking(); });
    React<Added<DroppedCard>, AddTimerToAutoCollectModeWithSelectedSystem>();
    React<Added<OnRoomPropertiesUpdated>, AddTimerToAutoCollectModeOnRoomPropertiesUpdated_Mirror_System>(HasRoomAcceptedLocalDrop);
    React<Added<DroppedCard>, ReportFaceCardOptionsSystem>(IsLocalDropOutsideCharbarg);
    React<Added<ThinkingTimer>, OperateAutoCollectWithTimerSystem>(HasFinishedThinking);
}
