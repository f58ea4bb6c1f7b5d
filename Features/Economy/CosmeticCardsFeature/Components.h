#pragma once

#include "Features/Contexts.h"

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
    int Background = 0;
    int NumberSet = 0;
    int PictureSet = 0;
    int SuitSet = 0;
};

enum class CosmeticCardType { Background, NumberSet, PictureSet, SuitSet };
enum class LockSituation { Locked, Unlocked };

/// Every piece that card faces are made of has an entity with this and a `CosmeticCardLockedState`.
struct CosmeticCardPiece {
    using Kind = Core<>;
    CosmeticCardType Type = CosmeticCardType::Background;
    int id = 0;
};

struct CosmeticCardLockedState {
    using Kind = Core<AnyEvent>;
    LockSituation state = LockSituation::Locked;
};

/// On one piece of each type: it is the one that the player looks at.
struct CenteredElement {
    using Kind = Core<AnyEvent>;
};

/// On a piece: the player is asked whether to buy it.
struct ChosenCosmeticCardElementToPurchase {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int gemPrice = 0;
    int id = 0;
    CosmeticCardType Type = CosmeticCardType::Background;
};

/// The piece has been paid for: it is unlocked and chosen.
struct UnlockCosmeticCardPiece {
    using Kind = Core<>;
    int Id = 0;
    CosmeticCardType Type = CosmeticCardType::Background;
};
