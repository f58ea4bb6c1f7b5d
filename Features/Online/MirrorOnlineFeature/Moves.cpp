#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/MirrorOnlineFeature/MirrorOnlineFeature.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TableServices/RoomTable.h"

/// Returns whether it is the player's turn according to the room. The `Turn` component may lag behind.
static bool IsMyTurnInRoom()
{
    return RoomTable::Text("Turn") == QString::number(Seats::LocalId());
}

void AddChosenForCollectWhenOnCardClicked_Mirror_System(GameEntity card)
{
    card.Set<ChosenForCollect>(!card.Is<ChosenForCollect>() && Seats::IsLocalInTurn());
}

static void UnchooseAllBut(const std::vector<GameEntity>& kept)
{
    for (const auto card : Cards::Without(game.All<ChosenForCollect>(), kept))
        card.Remove<ChosenForCollect>();
}

/// Deselects the cards when the turn or the state of the room changes. If the player must now choose the cards to capture, the table cards
/// that they have already tapped stay selected.
void RemoveChosenForCollectWhenOnRoomProperties_Mirror_System()
{
    const auto isPlayersPick = RoomTable::WaitsForPick() && IsMyTurnInRoom();
    // Selecting the dropped card sends the capture if the player has already selected the table cards. `Replace` triggers this even if the
    // dropped card is already selected.
    if (isPlayersPick)
        RoomTable::Dropped().Replace<ChosenForCollect>();
    UnchooseAllBut(isPlayersPick ? Cards::Chosen() : std::vector<GameEntity>());
}

/// Selects the dropped card for the player's capture if the card is a Jack or `AutoCollectMode` is on.
void AddChosenForCollectOnRoomPropertiesUpdated_Mirror_System()
{
    const auto dropped = RoomTable::Dropped();
    const auto isPlayersPick = RoomTable::WaitsForPick() && IsMyTurnInRoom();
    if (!dropped || !isPlayersPick)
        return;
    const auto mustTriggerCaptureWithoutTap = core.Is<AutoCollectMode>() || Cards::RankOf(dropped) == Cards::Jack;
    if (mustTriggerCaptureWithoutTap)
        dropped.Set<ChosenForCollect>();
}

static void SendMove(const std::vector<GameEntity>& droppedAndCapturedCards)
{
    QStringList ids;
    for (const auto id : Cards::IdsOf(droppedAndCapturedCards))
        ids += QString::number(id);
    const auto me = BackendService::LocalId();
    const auto move = QStringList{me, QString::number(Seats::LocalId()), ids.join('-')}.join('|');
    VelloranMirror::SendMessageToTheServer(
        {.content = move, .content2 = "Request", .sender = me, .channel = "Global", .keyCode = VlmKeyCodes::CharbargServerSideMessage});
}

static std::vector<GameEntity> CaptureBy(GameEntity dropped)
{
    const auto takesWholeTable = LegalPicks::ClearsTable(dropped);
    if (takesWholeTable) {
        const auto possibleCaptures = LegalPicks::CapturesOf(dropped);
        return possibleCaptures.empty() ? std::vector<GameEntity>() : possibleCaptures.front();
    }
    const auto chosenTableCards = Cards::Without(Cards::Chosen(), {dropped});
    const auto isLegalChoice = LegalPicks::IsCapture(dropped, chosenTableCards);
    return isLegalChoice ? chosenTableCards : std::vector<GameEntity>();
}

static void SendDrop(const std::vector<GameEntity>& changedCards)
{
    for (const auto card : changedCards) {
        const auto isChosenHandCard = card.Is<ChosenForCollect>() && IsInHandOf(Seats::LocalId(), card);
        if (!isChosenHandCard)
            continue;
        UnchooseAllBut({card});
        return SendMove({card});
    }
}

static void SendCapture(GameEntity dropped)
{
    auto cards = CaptureBy(dropped);
    if (cards.empty())
        return;
    cards.insert(cards.begin(), dropped);
    SendMove(cards);
}

void ProcessWhenOnCardClicked_Mirror_System(const std::vector<GameEntity>& changed)
{
    if (!IsMyTurnInRoom())
        return;
    if (RoomTable::WaitsForDrop())
        SendDrop(changed);
    else if (const auto dropped = RoomTable::Dropped())
        SendCapture(dropped);
}

/// Returns the card that was dropped in the current turn, if there is one. The room keeps "DropedId" after the move. The id is outdated if
/// "Turn" has changed since "DropedId" was set.
static GameEntity CardDroppedInCurrentTurn(GameEntity droppedBeforeUpdates, const std::vector<CoreEntity>& updatesInOrder)
{
    const auto isDroppedCardStillCapturing = RoomTable::WaitsForPick();
    if (isDroppedCardStillCapturing)
        return RoomTable::Dropped();
    auto dropped = droppedBeforeUpdates;
    for (const auto update : updatesInOrder) {
        const auto hasNextTurnBegun = HasChanged(update, "Turn");
        if (hasNextTurnBegun)
            dropped = {};
        else if (HasChanged(update, "DropedId"))
            dropped = RoomTable::Dropped();
    }
    return dropped;
}

void MarkWhatCanBePlayed_Mirror_System(const std::vector<CoreEntity>& updates)
{
    const auto droppedBefore = game.Holder<MirrorDroppedCard>();
    const auto dropped = CardDroppedInCurrentTurn(droppedBefore, updates);
    if (droppedBefore != dropped)
        droppedBefore.Remove<MirrorDroppedCard>();
    dropped.Set<MirrorDroppedCard>();
    const auto mustDropCard = IsMyTurnInRoom() && !dropped;
    for (const auto card : game.All<Card>())
        card.Set<PossibleToDrop>(mustDropCard && IsInHandOf(Seats::LocalId(), card));
}
