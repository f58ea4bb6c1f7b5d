#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// On a card: the ids of the pieces that make up its face.
struct CosmeticCardTheme {
    using Kind = Game<EntityEvent>;
    int Background = 0;
    int NumberSet = 0;
    int PictureSet = 0;
    int SuitSet = 0;
};

enum class CosmeticCardApplyType { ShowOnlyMyCosmeticCard, ShowMixed };

/// Whether the opponent's cards have the opponent's design or the player's.
struct CosmeticCardApplyMode {
    using Kind = Game<Unique, AnyEvent>;
    CosmeticCardApplyType Type = CosmeticCardApplyType::ShowOnlyMyCosmeticCard;
};

/// The card design of the last human opponent.
struct OpponentCosmeticCardData {
    using Kind = Game<Unique>;
    CosmeticCardTheme Theme;
};

enum class CosmeticCardType { Background, NumberSet, PictureSet, SuitSet };

/// A piece of a card face. Every piece has its own entity, which also has `Unlocked` if the player owns the piece.
struct CosmeticCardPiece {
    using Kind = Core<>;
    CosmeticCardType Type = CosmeticCardType::Background;
    int id = 0;
};

/// Marks the `CosmeticCardPiece` that its carousel currently shows. Each `CosmeticCardType` has its own carousel.
struct CenteredElement {
    using Kind = Core<AnyEvent>;
};

/// Marks the `CosmeticCardPiece` that the player is asked to buy.
struct ChosenCosmeticCardElementToPurchase {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Unlocks a piece that the player has paid for, and uses it in their card design.
struct UnlockCosmeticCardPiece {
    using Kind = Core<>;
    int Id = 0;
    CosmeticCardType Type = CosmeticCardType::Background;
};
