#pragma once

#include "Features/Economy/Catalogues/Components.h"

/// On a card: the pieces that its face is made of, by their ids.
struct CosmeticCardTheme {
    using Kind = Game<EntityEvent>;
    int Background = 0;
    int NumberSet = 0;
    int PictureSet = 0;
    int SuitSet = 0;
};

enum class CosmeticCardApplyType { ShowOnlyMyCosmeticCard, ShowMixed };

/// Whose pieces the opponent's cards show.
struct CosmeticCardApplyMode {
    using Kind = Game<Unique, AnyEvent>;
    CosmeticCardApplyType Type = CosmeticCardApplyType::ShowOnlyMyCosmeticCard;
};

/// The pieces that the online opponent has chosen.
struct OpponentCosmeticCardData {
    using Kind = Game<Unique>;
    CosmeticCardTheme Theme;
};

enum class CosmeticCardType { Background, NumberSet, PictureSet, SuitSet };

/// Every piece that card faces are made of has an entity with this, and `Unlocked` once it is the player's.
struct CosmeticCardPiece {
    using Kind = Core<>;
    CosmeticCardType Type = CosmeticCardType::Background;
    int id = 0;
};

/// On one piece of each type: it is the one that the player looks at.
struct CenteredElement {
    using Kind = Core<AnyEvent>;
};

/// On a piece: the player is asked whether to buy it.
struct ChosenCosmeticCardElementToPurchase {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The piece has been paid for: it is unlocked and chosen.
struct UnlockCosmeticCardPiece {
    using Kind = Core<>;
    int Id = 0;
    CosmeticCardType Type = CosmeticCardType::Background;
};
