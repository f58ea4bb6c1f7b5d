#pragma once

#include "Features/Contexts.h"

enum class CardSuit { Spades, Clubs, Hearts, Diamonds };

/// The face. Ace is 1, Jack 11, Queen 12, King 13.
struct Card {
    using Kind = Game<EntityEvent>;
    int Rank = 0;
    CardSuit Suit = CardSuit::Spades;
};

/// 1 to 52, fixed by the face and the same for every peer: clubs, diamonds, hearts, spades, each from
/// Ace to King.
struct CardId {
    using Kind = Game<EntityEvent>;
    int Id = 0;
};

// A card lies in one place: the deck, a hand, the table or among a seat's won cards. One that leaves the
// deck keeps `InDeckCard` for the rest of the frame.

struct InDeckCard {
    using Kind = Game<EntityEvent>;
    /// The lowest positions are dealt first.
    int DeckPos = 0;
};

struct InHandCard {
    using Kind = Game<EntityEvent>;
    int PlayerId = 0;
    int PosInHand = 0;
    int TotalCardsInHand = 0;
    /// Seconds before the card sets out for its place.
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
    /// The whole table was cleared; no chosen cards were captured.
    bool IsWonByJack = false;
};

/// The card takes no taps for a moment, as another has just been tapped.
struct ClickCooldown {
    using Kind = Game<EntityEvent>;
};
