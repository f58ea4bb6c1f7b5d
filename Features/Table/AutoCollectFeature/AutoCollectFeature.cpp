#include "Features/Table/AutoCollectFeature/AutoCollectFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Place<AutoCollectFeature> place;

/// What a member has chosen. The older key also tells that a lent robot has gone.
static constexpr auto wishKey = "AutoCollectWanted";

/// On, until the player has switched it off.
static bool IsWanted(const char* key)
{
    return Preferences::Text(key).compare("False", Qt::CaseInsensitive) != 0;
}

static void LoadAutoCollectSystem()
{
    core.Set<AutoCollectMode>(IsWanted(wishKey));
}

static void LoadAutoCollectSfxSystem()
{
    core.Set<AutoCollectSfx>(IsWanted(PrefsKeys::GetAutoCollectSfxKey));
}

static void SaveAutoCollectSystem()
{
    const auto* state = core.Is<AutoCollectMode>() ? "True" : "False";
    Preferences::Set(PrefsKeys::GetAutoCollectKey, state);
    if (core.Is<PlusAccount>())
        Preferences::Set(wishKey, state);
}

static void SaveAutoCollectSfxSystem()
{
    Preferences::Set(PrefsKeys::GetAutoCollectSfxKey, core.Is<AutoCollectSfx>() ? "True" : "False");
}

static void UnlockCards()
{
    game.Set<MakeCardsUnclickableForAutoCollect>(false);
}

/// Only in Charbarg the player can't choose meanwhile.
static void BeginToThink()
{
    constexpr float thinkingTime = 0.7f;
    game.Set<MakeCardsUnclickableForAutoCollect>(GameModes::CurrentGame() == TypeOfGame::Charbarg);
    core.Holder<AutoCollectMode>().Replace<DecreasingTimerCore>(thinkingTime);
}

static void AddTimerToAutoCollectModeWithSelectedSystem()
{
    if (core.Is<AutoCollectMode>() && Seats::IsLocalInTurn())
        BeginToThink();
}

/// The server has accepted the local player's drop. Where it comes together with his turn, the card is the opponent's.
static bool IsOwnDropInRoom(CoreEntity update)
{
    const auto* hand = RoomTable::Dropped().Find<InHandCard>();
    return update.Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror.contains("DropedId") && core.Is<AutoCollectMode>()
        && GameModes::CurrentGame() == TypeOfGame::Charbarg && !GameModes::IsOfflineOrBot() && RoomTable::Number("Turn") == Seats::Local()
        && (!hand || hand->PlayerId == Seats::Local());
}

static void AddTimerToAutoCollectModeOnRoomPropertiesUpdated_Mirror_System()
{
    BeginToThink();
    core.Holder<AutoCollectMode>().Replace<ThinksAboutCard>(RoomTable::Dropped());
}

/// At a server's table a quick opponent may have moved since, and his card is none to capture with.
static GameEntity ThoughtOf(CoreEntity mode)
{
    if (GameModes::IsOfflineOrBot())
        return Cards::Dropped();
    const auto dropped = RoomTable::Dropped();
    const auto* thought = mode.Find<ThinksAboutCard>();
    return thought && dropped == thought->Dropped ? dropped : GameEntity();
}

/// A server clears what was chosen before it asks for the choice. After a drop that may take a while.
static bool HasThought(CoreEntity mode)
{
    const auto isUnasked = game.Has<MirrorDroppedCard>() && RoomTable::WaitsForDrop();
    return Expired<AutoCollectMode>(mode) && !isUnasked && core.Count<OnRoomPropertiesUpdated>() == 0;
}

static void OperateAutoCollectWithTimerSystem(CoreEntity mode)
{
    mode.Remove<DecreasingTimerCore>();
    UnlockCards();
    const auto dropped = ThoughtOf(mode);
    if (dropped)
        GameModes::CurrentGame() == TypeOfGame::Charbarg ? SearchInCharbarg(dropped) : SearchForBest(dropped);
}

/// The local player's drop at a table that this device decides.
static bool IsOwnDropOutsideCharbarg(GameEntity card)
{
    return card.Has<DroppedCard>() && core.Is<AutoCollectMode>() && GameModes::CurrentGame() != TypeOfGame::Charbarg
        && Seats::IsLocalInTurn() && GameModes::IsOfflineOrBot();
}

AutoCollectFeature::AutoCollectFeature() : Feature("AutoCollectFeature")
{
    React<Added<PlusAccount>, LoadAutoCollectSystem>();
    AtStart<LoadAutoCollectSfxSystem>();
    React<Changed<AutoCollectMode>, SaveAutoCollectSystem>();
    React<Changed<AutoCollectSfx>, SaveAutoCollectSfxSystem>();
    // The countdown has gone with the mode, and nothing else would end the lock.
    React<Removed<AutoCollectMode>, UnlockCards>();
    React<Added<DroppedCard>, AddTimerToAutoCollectModeWithSelectedSystem>();
    React<Added<OnRoomPropertiesUpdated>, AddTimerToAutoCollectModeOnRoomPropertiesUpdated_Mirror_System>(IsOwnDropInRoom);
    React<Added<DroppedCard>, TellOfFaceCardSystem>(IsOwnDropOutsideCharbarg);
    React<Added<DecreasingTimerCore>, OperateAutoCollectWithTimerSystem>(HasThought);
}
