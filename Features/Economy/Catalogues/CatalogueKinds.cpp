#include "Features/Economy/Catalogues/CatalogueKinds.h"

#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/Components.h"

template <class Mine>
static int Worn()
{
    return ValueOf<Mine>();
}

template <class Mine>
static void PutOn(int id)
{
    core.Replace<Mine>(id);
}

const Catalogue::KindRow& Catalogue::RowOf(ItemKind kind)
{
    using namespace PrefsKeys;
    using Prices = MarketsService;
    static const KindRow rows[] = {
        {
            .Name = {"آواتار", "Avatar", "صورة"},
            .Items = Avatars,
            .Prices = Prices::AvatarPrice,
            .OwnedKey = GetOwnedAvatarsKey,
            .Spoken = "Avatar",
            .Bought = {"BuyItem", "Avatar"},
            .Worn = Worn<MyAvatar>,
            .Wear = PutOn<MyAvatar>,
            .WornKey = GetMyAvatarKey,
            .Chosen = {"select_avatar", "avatar_id"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"لقب", "Title", "لقب"},
            .Items = Titles,
            .Prices = Prices::TitlePrice,
            .OwnedKey = GetOwnedTitlesKey,
            .Spoken = "Title",
            .Worn = Worn<MyTitle>,
            .Wear = PutOn<MyTitle>,
            .WornKey = GetMyTitleKey,
            .Chosen = {"Select_Item", "Title"},
        },
        {
            .Name = {"قاب", "Border", "إطار"},
            .Items = Borders,
            .Prices = Prices::BordersPrice,
            .OwnedKey = GetOwnedBorderssKey,
            .Spoken = "Border",
            .Bought = {"P_Border", "Border"},
            .Worn = Worn<MyBorders>,
            .Wear = PutOn<MyBorders>,
            .WornKey = GetMyBordersKey,
            .Chosen = {"Select_Item", "Border"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"پشت کارت", "Card back", "ظهر البطاقة"},
            .Items = CardBacks,
            .Prices = Prices::CardBackPrice,
            .OwnedKey = GetOwnedCardBacksKey,
            .Spoken = "CardBack",
            .Bought = {"P_CardBack", "CardBack"},
            .Worn = Worn<MyCardBack>,
            .Wear = PutOn<MyCardBack>,
            .WornKey = GetMyCardBackKey,
            .Chosen = {"Select_Item", "CardBack"},
            .IsLentToMembers = true,
        },
        {
            .Name = {"استیکر", "Sticker", "ملصق"},
            .Items = Stickers,
            .Prices = Prices::StickerPrice,
            .OwnedKey = GetOwnedEmojisKey,
            .Spoken = "Emoji",
            .Bought = {"P_Sticker", "Sticker"},
        },
    };
    return rows[static_cast<int>(kind)];
}
