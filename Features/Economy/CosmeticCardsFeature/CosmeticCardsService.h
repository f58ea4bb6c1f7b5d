#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"

#include <QUrl>

enum class CosmeticCardUnlockType { Gem, Bp };

/// One piece that card faces are made of, such as a set of numerals. Id 0 of each type is everybody's.
struct CosmeticCardElementView {
    CosmeticCardType Type;
    int id;
    /// Where its pictures lie, inside Assets/Cards.
    const char* Folder;
    Words Name;
    int GemPrice = 0;
    CosmeticCardUnlockType UnlockMethod = CosmeticCardUnlockType::Gem;
};

namespace CosmeticCardsService {

inline constexpr CosmeticCardType AllTypes[]
    = {CosmeticCardType::Background, CosmeticCardType::NumberSet, CosmeticCardType::PictureSet, CosmeticCardType::SuitSet};

/// Each type's pieces in the order of their ids.
const std::vector<CosmeticCardElementView>& Views();
/// The piece, or the default one of its type if there is no such id.
const CosmeticCardElementView& FindOrDefault(CosmeticCardType type, int id);
CoreEntity EntityOf(CosmeticCardType type, int id);
/// The opponent's cards show the opponent's pieces.
bool ShowsOpponentsDesign();
/// As stored texts have it.
QString NameOf(CosmeticCardType type);

/// The preference that holds the chosen id.
QString KeyOfChoice(CosmeticCardType type);
int ChosenId(CosmeticCardType type);
void Choose(CosmeticCardType type, int id);
CosmeticCardTheme MyTheme();

struct Face {
    QUrl Background;
    QUrl Number;
    QUrl Suit;
    /// Only Jack, Queen and King have one.
    QUrl Picture;

    friend bool operator==(const Face&, const Face&) = default;
};

/// `suit` counts as the rules do: spades, clubs, hearts, diamonds.
Face FaceOf(const CosmeticCardTheme& theme, int rank, int suit);

} // namespace CosmeticCardsService
