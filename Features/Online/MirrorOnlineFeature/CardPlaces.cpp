/*
 * Turns the room's list of card positions into the components that place the cards on this device.
 * The cards are created once, then each update stores a seat and a position on them, and the last
 * step moves the cards whose place differs from that position. The steps must run in this order,
 * because positions are only accepted for a full deck and places are derived from positions.
 */
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/MirrorOnlineFeature/MirrorOnlineFeature.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Features/Table/TableServices/RoomTable.h"

#include <algorithm>

static constexpr int deckSize = 52;
static constexpr float delayPerCard = 0.05f;

void CreateCardWhenOnRoomProperties_Mirror_System()
{
    if (game.Count<Card>() > 0)
        return;
    // Ids start at 1 and rise in the order of creation, so the card with id 17 is later found at
    // index 16.
    for (int id = 1; id <= deckSize; ++id)
        InstantiateService::instance().InstantiateCard(game.Create<Card>(Cards::FaceOf(id)).Add<CardId>(id));
}

/// Reads the positions of the cards from the room's property "cardsData". Each of its entries has a card's id, the seat of the player who
/// has the card (if any), and the card's position. If one entry is invalid, all entries are ignored.
void CreateMirrorPositinWhenOnRoomProperties_Mirror_System()
{
    const auto cards = game.All<CardId>();
    if (cards.size() != deckSize)
        return;
    // Entries are collected first and applied only when all have been checked, so an invalid one
    // can't leave the cards half updated. The numbers 17, 2 and 2 put card 17 into the hand of
    // seat 2.
    std::vector<std::array<int, 3>> entries;
    for (const auto& text : RoomTable::Text("cardsData").split('|', Qt::SkipEmptyParts)) {
        const auto entry = WholeNumbers<3>(text);
        const auto hasCardId = entry && entry->front() >= 1 && entry->front() <= deckSize;
        if (!hasCardId)
            return;
        entries.push_back(*entry);
    }
    // `cards` is sorted by id, because the cards were created in this order.
    for (const auto& [id, seat, position] : entries)
        cards[static_cast<std::size_t>(id - 1)].Replace<MirrorPlayerId>(seat).Replace<MirrorPosition>(position);
}

template <class Place>
static std::vector<GameEntity> CardsMovingTo(int position)
{
    // Leaves out cards that already have `Place`, so a repeated update doesn't place them again or
    // restart their delay.
    auto cards = game.All<MirrorPosition>();
    std::erase_if(cards, [&](GameEntity card) { return card.Get<MirrorPosition>().id != position || card.Has<Place>(); });
    return cards;
}

static void PutIntoDeck()
{
    for (int position = 0; const auto card : CardsMovingTo<InDeckCard>(MirrorPosition::Deck))
        card.Add<InDeckCard>(position++);
}

// Returns the lowest slot that no table card has. If 0, 1 and 3 are taken, it is 2, so the cards
// already lying there needn't move.
static int FirstFreeTableSlot()
{
    const auto tableCards = game.All<AtTableCard>();
    const auto slotOf = [](GameEntity card) { return card.Get<AtTableCard>().MidPos; };
    int slot = 0;
    while (std::ranges::find(tableCards, slot, slotOf) != tableCards.end())
        ++slot;
    return slot;
}

static void PutOnTable()
{
    for (const auto card : CardsMovingTo<AtTableCard>(MirrorPosition::Table)) {
        // The count grows with each card placed, so four cards on an empty table get the delays 0,
        // 0.05, 0.1 and 0.15.
        const auto delay = delayPerCard * static_cast<float>(game.Count<AtTableCard>());
        card.Add<AtTableCard>(FirstFreeTableSlot(), delay).Remove<InDeckCard>().Remove<InHandCard>();
    }
}

bool IsInHandOf(int seat, GameEntity card)
{
    const auto* position = card.Find<MirrorPosition>();
    return position && position->id == MirrorPosition::Hand && card.Get<MirrorPlayerId>().id == seat;
}

static std::vector<GameEntity> ServerHandOf(int seat)
{
    auto cards = game.All<MirrorPosition>();
    std::erase_if(cards, [seat](GameEntity card) { return !IsInHandOf(seat, card); });
    return cards;
}

static void PutIntoHand(int seat)
{
    const auto hand = ServerHandOf(seat);
    const auto handSize = static_cast<int>(hand.size());
    for (int slot = 0; const auto card : hand) {
        const auto wasWholeHandDealtBefore = card.Has<InHandCard>();
        if (wasWholeHandDealtBefore)
            continue;
        card.Add<InHandCard>(seat, slot, handSize, delayPerCard * static_cast<float>(slot)).Remove<InDeckCard>();
        ++slot;
    }
}

static void PutIntoWonCards()
{
    const auto wonCards = CardsMovingTo<WonByPlayerCard>(MirrorPosition::Won);
    for (int position = 0; const auto card : wonCards) {
        // Odd seats count as 1 and the others as 2.
        const auto winningSeat = card.Get<MirrorPlayerId>().id % 2 == 1 ? 1 : 2;
        // The position and the total cover only the cards won in this update, not the whole pile.
        card.Add<WonByPlayerCard>(winningSeat, position, static_cast<int>(wonCards.size()));
        card.Remove<InDeckCard>().Remove<AtTableCard>().Remove<InHandCard>();
        ++position;
    }
}

void ProcessCardWhenMirrorPosition_Mirror_System()
{
    // The table comes before the won cards: captured cards still hold their slots while a dropped
    // card is placed, so it can't take one of them.
    PutIntoDeck();
    PutOnTable();
    PutIntoHand(1);
    PutIntoHand(2);
    PutIntoWonCards();
}
