#pragma once

#include "Features/Contexts.h"

enum class CardSuit { Spades, Clubs, Hearts, Diamonds };

/// The face of a card. Ace is 1, Jack 11, Queen 12 and King 13.
struct Card {
    using Kind = Game<EntityEvent>;
    int Rank = 0;
    CardSuit Suit = CardSuit::Spades;
};

/// The card's id, which is the same on all devices. A normal deck has the ids 1 to 52: clubs, diamonds, hearts and spades, each from Ace
/// to King.
struct CardId {
    using Kind = Game<EntityEvent>;
    int Id = 0;
};

// The location of a card: in the deck, in a hand, on the table or among a player's won cards. A card that has just been dealt can still
// have `InDeckCard` until the next frame.

struct InDeckCard {
    using Kind = Game<EntityEvent>;
    /// The position in the deck. `CardsFeature` deals the cards with the lowest positions first.
    int DeckPos = 0;
};

struct InHandCard {
    using Kind = Game<EntityEvent>;
    int PlayerId = 0;
    int PosInHand = 0;
    int TotalCardsInHand = 0;
    /// Seconds before the card starts to move to its place.
    float AnimationDelay = 0;
};

struct AtTableCard {
    using Kind = Game<EntityEvent>;
    int MidPos = 0;
    float AnimationDelay = 0;
};

struct WonByPlayerCard {
    using Kind = Game<EntityEvent>;
    int PlayerId = 0;
    int PositionOnCollectAnimation = 0;
    int TotalCollectedCardsOnThisTry = 0;
    /// True if the card was won without a selection, for example because a Jack cleared the table or the round ended. Always false in
    /// matches on the room server.
    bool IsWonByJack = false;
};

/// Makes the card ignore taps briefly after a tap on any card.
struct ClickCooldown {
    using Kind = Game<EntityEvent>;
};
