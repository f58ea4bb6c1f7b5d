/*
 * Turns a tap by the player or a choice by the computer into a `DroppedCard` component, and lets
 * reactions to that component do the rest: give the card a table slot, take it out of the hand and
 * renumber the cards left there. `Drop` moves the mark from the previous card to the new one, and
 * a capture or a change of turn takes it off again in offline and bot matches. For matches on the
 * room server, a separate reaction renumbers both hands after the room's card data has changed.
 */
#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/TableServices/NewOnlineService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

static constexpr int tableSlots = 17;
static constexpr int lastTableSlot = tableSlots - 1;

static void Drop(GameEntity card, int playerId)
{
    Cards::Dropped().Remove<DroppedCard>();
    card.Replace<DroppedCard>(playerId);
}

static void DiscardMovesPlannedBeforeDrop()
{
    for (const auto plan : game.All<BotActionData>())
        plan.Destroy();
    for (const auto planned : game.All<RidadBotChosenForCollect>())
        planned.Remove<RidadBotChosenForCollect>();
}

static void AddDropWithClickedSystem(GameEntity card)
{
    // Once a card has been dropped, it loses both `PossibleToDrop` and `InHandCard`, so a second
    // tap on it ends here.
    if (!GameModes::IsOfflineOrBot() || !card.Is<PossibleToDrop>() || !card.Has<InHandCard>())
        return;
    const auto playerId = card.Get<InHandCard>().PlayerId;
    Drop(card, playerId);
    // With `AutoPlay`, the computer also plays for the local player. It may already have planned a different move when the player taps a
    // card.
    DiscardMovesPlannedBeforeDrop();
    game.Replace<LastDroppedCard>(Cards::IdOf(card), playerId);
    const auto mustSeemToAskServer = core.Is<OnlineMatchVsBot>();
    if (mustSeemToAskServer)
        NewOnlineService::instance().TurnProhibitorForFakeOnline();
}

static bool IsPlayable(GameEntity card)
{
    return card.Is<Clicked>() && card.Has<Card>() && game.Has<Turn>();
}

static void AddDropWithShouldGetDroppedOnProperFrameSystem(GameEntity card)
{
    // The player comes from the component, not from `InHandCard`. Neither the mode nor
    // `PossibleToDrop` is checked, so whoever adds the component must have chosen a legal card.
    Drop(card, card.Get<ShouldGetDroppedOnProperFrame>().FromWho);
    card.Remove<ShouldGetChosenForCollectOnProperFrame>();
}

// Puts the card in the lowest free slot. With slots 0, 1 and 3 taken, it goes to 2. With all 17
// taken, the search ends at 17, which is limited to 16, so the card shares the last slot.
static void AddAtTableWithDroppdCardSystem(GameEntity dropped)
{
    std::vector<bool> isOccupied(tableSlots);
    for (const auto card : game.All<AtTableCard>()) {
        const auto slot = std::min(card.Get<AtTableCard>().MidPos, lastTableSlot);
        isOccupied[static_cast<std::size_t>(slot)] = true;
    }
    const auto firstFree = static_cast<int>(std::ranges::find(isOccupied, false) - isOccupied.begin());
    const auto slotForDropped = std::min(firstFree, lastTableSlot);
    dropped.Replace<AtTableCard>(slotForDropped, 0.1f);
}

static void RemoveInHadAndPossibleToDropWithDroppedCardSystem(GameEntity dropped)
{
    dropped.Remove<InHandCard>();
    dropped.Remove<PossibleToDrop>();
}

static void RemoveDropWithWonSystem(GameEntity card)
{
    if (!GameModes::IsOfflineOrBot())
        return;
    DebugService::LogError("drop removed with won");
    card.Remove<DroppedCard>();
}

// Clears the mark from a card that still has it when the turn changes. Its `AtTableCard` isn't
// touched, so the card remains on the table.
static void RemoveDropWithChangeTurnSystem()
{
    if (!GameModes::IsOfflineOrBot() || !Cards::Dropped())
        return;
    DebugService::LogError("drop removed with change turn");
    Cards::Dropped().Remove<DroppedCard>();
}

// Renumbers the hand from 0 without changing its order: cards at 0, 2 and 3 move to 0, 1 and 2,
// each with the new hand size of 3.
static void CloseGapsInHand(int playerId)
{
    auto hand = Cards::InHandOf(playerId);
    // The dropped card may still have `InHandCard` at this moment. Left in, it would keep a place
    // and be counted in the hand size.
    std::erase(hand, Cards::Dropped());
    std::ranges::stable_sort(hand, {}, [](GameEntity card) { return card.Get<InHandCard>().PosInHand; });
    for (int slot = 0; const auto card : hand)
        card.Replace<InHandCard>(playerId, slot++, static_cast<int>(hand.size()), 0.f);
}

static void ChangeInHandCardsWithDropSystem(GameEntity dropped)
{
    CloseGapsInHand(dropped.Get<DroppedCard>().WhoDroppedMe);
}

/// Closes gaps in the hands after the room server has moved cards.
static void ModifyInhandCard_New_System(CoreEntity update)
{
    const auto* room = VelloranMirror::CurrentRoom();
    const auto hasMatchStarted = room && room->customProperties.contains("startGame");
    if (!HasChanged(update, "cardsData") || !hasMatchStarted || Seats::LocalId() == 0)
        return;
    // Captures nothing from the update, so it doesn't depend on that entity when it runs later,
    // and it reads both hands as they are then.
    const auto closeGapsInBothHands = [] {
        CloseGapsInHand(2);
        CloseGapsInHand(1);
    };
    GameController::DoActionWithDelay(0.1f, closeGapsInBothHands);
}

/// Drops the card that the player has tapped or the computer has chosen: puts it on the table and closes the gap in the hand. In matches
/// on the room server, only closes the gap.
struct DroppingFeature : Feature {
    DroppingFeature() : Feature("DroppingFeature")
    {
        React<Added<Clicked>, AddDropWithClickedSystem>(IsPlayable);
        React<Added<ShouldGetDroppedOnProperFrame>, AddDropWithShouldGetDroppedOnProperFrameSystem>();
        React<Added<DroppedCard>, AddAtTableWithDroppdCardSystem>();
        React<Added<DroppedCard>, RemoveInHadAndPossibleToDropWithDroppedCardSystem>();
        React<Added<WonByPlayerCard>, RemoveDropWithWonSystem>(Holding<WonByPlayerCard, DroppedCard>);
        React<Added<ChangeTurn>, RemoveDropWithChangeTurnSystem>();
        React<Added<DroppedCard>, ChangeInHandCardsWithDropSystem>();
        React<Added<OnRoomPropertiesUpdated>, ModifyInhandCard_New_System>();
    }
};

static const AllFeature::Registration<DroppingFeature> registration;
