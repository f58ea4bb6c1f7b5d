/*
 * Turns the ids of worn items into images and names. Avatars, titles and card backs fall back to
 * the first item of their catalogue, while borders fall back to the image of a league.
 */
#include "Features/Economy/Catalogues/Looks.h"

#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"

namespace Looks {

WornIds WornIds::FromAvatarUrl(const QString& avatarUrl)
{
    // Missing parts get a default: "1005" gives avatar 1005, title -1 and border 0, because
    // `toInt` returns 0 for an empty string.
    const auto ids = avatarUrl.split('|');
    return {ids.value(0, "-1").toInt(), ids.value(1, "-1").toInt(), ids.value(2).toInt()};
}

static const CatalogueItem& FindOrFirst(ItemKind kind, int id)
{
    const auto* item = Catalogue::Find(kind, id);
    return item ? *item : Catalogue::Items(kind).front();
}

QUrl AvatarImage(int id)
{
    return FindOrFirst(ItemKind::Avatar, id).MyImage;
}

Words TitleName(int id)
{
    return FindOrFirst(ItemKind::Title, id).Name;
}

QUrl CardBackImage(int id)
{
    return FindOrFirst(ItemKind::CardBack, id).MyImage;
}

QUrl BorderImage(int id, const QString& league)
{
    if (const auto* border = Catalogue::Find(ItemKind::Border, id); border && id != 0)
        return border->MyImage;
    // Reached for border 0 and for unknown ids. A league without a border gets that of the first
    // league.
    const auto ofLeague = Leagues::BorderOf(league);
    return ofLeague.isEmpty() ? Leagues::BorderOf(Leagues::Names.first()) : ofLeague;
}

QUrl BorderImageInMyLeague(int id)
{
    const auto* rank = core.Find<MyRankMode>();
    return BorderImage(id, Leagues::NameOf(rank ? rank->Mode : RankMode::Bronze));
}

QUrl MyBorder()
{
    return BorderImageInMyLeague(Catalogue::WornId(ItemKind::Border));
}

} // namespace Looks
