/*
 * Holds the table of card face pieces and turns a design into image addresses. `ChosenId` and
 * `Choose` read and write the player's choice directly in the preferences, with one key per type,
 * and `MyTheme` gathers the four ids. `FaceOf` passes each id through `FindOrDefault`, so a design
 * with unknown ids still gets images.
 */
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"

#include "Engine/Preferences.h"

namespace CosmeticCardsService {

using enum CosmeticCardType;

const std::vector<CosmeticCardElementView>& Views()
{
    constexpr auto Bp = CosmeticCardUnlockType::Bp;
    // Built on the first call and kept, so references to its rows stay valid. Each type needs a
    // row with id 0. The price 0 of the `Bp` pieces only fills the place before the unlock method.
    static const std::vector<CosmeticCardElementView> piecesWithGemPrices{
        {Background, 0, "", {"عاجی", "Ivory", "عاجي"}},
        {Background, 1, "Paper1/", {"کاشی", "Tiles", "قيشاني"}, 600},
        {Background, 2, "Paper2/", {"شکوفه", "Blossom", "أزهار"}, 900},
        {Background, 3, "Paper3/", {"زرین", "Gilded", "ذهبي"}, 0, Bp},
        {Background, 4, "Paper4/", {"برف", "Snow", "ثلج"}, 0, Bp},
        {Background, 5, "Paper5/", {"دریا", "Sea", "بحر"}, 0, Bp},
        {NumberSet, 0, "", {"کلاسیک", "Classic", "كلاسيكي"}},
        {NumberSet, 1, "Numbers1/", {"ساده", "Plain", "بسيط"}, 450},
        {NumberSet, 2, "Numbers2/", {"فارسی", "Persian", "فارسي"}, 750},
        {NumberSet, 3, "Numbers3/", {"زرین", "Gilded", "ذهبي"}, 0, Bp},
        {NumberSet, 4, "Numbers4/", {"لاکی", "Lacquer", "لاكيه"}, 0, Bp},
        {PictureSet, 0, "", {"دربار", "Court", "البلاط"}},
        {PictureSet, 1, "Court1/", {"زمستان", "Winter", "شتاء"}, 1'200},
        {PictureSet, 2, "Court2/", {"نیمه‌شب", "Midnight", "منتصف الليل"}, 1'800},
        {PictureSet, 3, "Court3/", {"زرین", "Gilded", "ذهبي"}, 0, Bp},
        {PictureSet, 4, "Court4/", {"بهار", "Spring", "ربيع"}, 0, Bp},
        {SuitSet, 0, "", {"کلاسیک", "Classic", "كلاسيكي"}},
        {SuitSet, 1, "Suits1/", {"چهاررنگ", "Four colours", "أربعة ألوان"}, 450},
        {SuitSet, 2, "Suits2/", {"زرین", "Gilded", "ذهبي"}, 0, Bp},
        {SuitSet, 3, "Suits3/", {"خاتم‌کاری", "Inlaid", "صدفي"}, 750},
        {SuitSet, 4, "Suits4/", {"کاغذ رنگی", "Cut paper", "ورق ملون"}, 0, Bp},
    };
    return piecesWithGemPrices;
}

const CosmeticCardElementView& FindOrDefault(CosmeticCardType type, int id)
{
    for (const auto& piece : Views())
        if (piece.Type == type && piece.id == id)
            return piece;
    // Ends because each type has a row with id 0. Without that row, the call would repeat itself
    // endlessly.
    return FindOrDefault(type, 0);
}

CoreEntity EntityOf(CosmeticCardType type, int id)
{
    for (const auto entity : core.All<CosmeticCardPiece>())
        if (const auto& piece = entity.Get<CosmeticCardPiece>(); piece.Type == type && piece.id == id)
            return entity;
    return {};
}

bool ShowsOpponentsDesign()
{
    return game.Get<CosmeticCardApplyMode>().Type == CosmeticCardApplyType::ShowMixed;
}

QString NameOf(CosmeticCardType type)
{
    // Indexed by the enum value, so the order must match `CosmeticCardType`. The names are part of
    // stored keys and entries, so renaming one loses what players saved under it.
    constexpr const char* names[] = {"Background", "NumberSet", "PictureSet", "SuitSet"};
    return names[static_cast<int>(type)];
}

QString KeyOfChoice(CosmeticCardType type)
{
    return "CosmeticCardChosen" + NameOf(type);
}

int ChosenId(CosmeticCardType type)
{
    return Preferences::Int(KeyOfChoice(type));
}

void Choose(CosmeticCardType type, int id)
{
    Preferences::Set(KeyOfChoice(type), id);
}

CosmeticCardTheme MyTheme()
{
    // Filled by position, in the field order of `CosmeticCardTheme`.
    return {ChosenId(Background), ChosenId(NumberSet), ChosenId(PictureSet), ChosenId(SuitSet)};
}

Face FaceOf(const CosmeticCardTheme& theme, int rank, int suit)
{
    constexpr int ranks = 13;
    constexpr int jack = 11;
    constexpr const char* suitNames[] = {"spades", "clubs", "hearts", "diamonds"};
    constexpr int clubsJack = 0, diamondsJack = 3, spadesJack = 6, heartsJack = 9;
    // Translates the suit order of the parameter into the order of the picture files: clubs from
    // 0, diamonds from 3, spades from 6, hearts from 9.
    constexpr int jackImages[] = {spadesJack, clubsJack, heartsJack, diamondsJack};
    const auto image = [](CosmeticCardType type, int id, const QString& name) {
        return QUrl("qrc:/Assets/Cards/" + QString(FindOrDefault(type, id).Folder) + name + ".svg");
    };
    const auto isRed = suit >= 2;
    // Black numerals are images 0 to 12 and red ones 13 to 25, for ranks 1 to 13. The queen of
    // hearts, rank 12 and suit 2, gets number 13 + 12 - 1 = 24 and picture 9 + 12 - 11 = 10.
    const auto firstNumberImage = isRed ? ranks : 0;
    const auto numberImage = firstNumberImage + rank - 1;
    const auto hasPicture = rank >= jack;
    const auto pictureImage = jackImages[suit] + rank - jack;
    return {
        image(Background, theme.Background, "card-face"),
        image(NumberSet, theme.NumberSet, "number-" + QString::number(numberImage)),
        image(SuitSet, theme.SuitSet, QString("suit-") + suitNames[suit]),
        hasPicture ? image(PictureSet, theme.PictureSet, "picture-" + QString::number(pictureImage)) : QUrl(),
    };
}

} // namespace CosmeticCardsService
