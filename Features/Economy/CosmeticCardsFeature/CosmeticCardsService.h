#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"

#include <QUrl>

enum class CosmeticCardUnlockType { Gem, Bp };

/// A piece of a card face, such as a set of numerals. Every player owns the pieces with id 0.
struct CosmeticCardElementView {
    CosmeticCardType Type;
    int id;
    /// The folder that contains the piece's images, relative to Assets/Cards.
    const char* Folder;
    Words Name;
    int GemPrice = 0;
    CosmeticCardUnlockType UnlockMethod = CosmeticCardUnlockType::Gem;
};

namespace CosmeticCardsService {

inline constexpr CosmeticCardType AllTypes[]
    = {CosmeticCardType::Background, CosmeticCardType::NumberSet, CosmeticCardType::PictureSet, CosmeticCardType::SuitSet};

/// Returns all pieces of card faces, such as backgrounds, sorted by type and then by id.
const std::vector<CosmeticCardElementView>& Views();
/// Returns the card face piece, or the default piece of this type if the id is unknown.
const CosmeticCardElementView& FindOrDefault(CosmeticCardType type, int id);
CoreEntity EntityOf(CosmeticCardType type, int id);
/// Returns whether the opponent's cards have the opponent's design instead of the player's.
bool ShowsOpponentsDesign();
/// Returns the type's name, as it is stored in preferences and user data.
QString NameOf(CosmeticCardType type);

/// Returns the key of the preference that stores the id of the player's chosen piece of this type, such as their card background.
QString KeyOfChoice(CosmeticCardType type);
int ChosenId(CosmeticCardType type);
void Choose(CosmeticCardType type, int id);
CosmeticCardTheme MyTheme();

struct Face {
    QUrl Background;
    QUrl Number;
    QUrl Suit;
    /// The picture of a jack, queen or king. Empty for other cards.
    QUrl Picture;

    friend bool operator==(const Face&, const Face&) = default;
};

/// Returns the images for a card. Suits are numbered in the order spades, clubs, hearts, diamonds.
Face FaceOf(const CosmeticCardTheme& theme, int rank, int suit);

} // namespace CosmeticCardsService
