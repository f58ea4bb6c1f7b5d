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
