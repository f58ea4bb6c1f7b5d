/*
 * Builds the rows that QML shows for one kind of item and passes taps on. Changes in the game only
 * mark the list as stale, and the next `Update` rebuilds it from the catalogue, leaving out items
 * that `IsListed` rejects. Each row combines ownership, price, level and a tag that takes the
 * place of the price when the item isn't simply for sale. A tap either highlights the tag of a
 * locked title or goes to `Catalogue::OnItemTapped`.
 */
#include "Features/Economy/Catalogues/CatalogueView.h"

#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"

// Empty `Words` serve as the signal for "show the price". `RowOf` compares by value, so a tag that
// happened to be empty would also bring up the price.
static const Words showPriceInstead;

static Words TagInsteadOfPrice(ItemKind kind, const CatalogueItem& item)
{
    const auto hasRoomForSentence = kind == ItemKind::Title;
    const auto& howToGet = item.OthersTypeExplanation;
    // Comes before the unlock method, so a title with its own explanation shows that sentence even
    // if its method is `Credit`.
    if (hasRoomForSentence && howToGet != Words{})
        return howToGet;
    switch (item.UnlockMthd) {
    case UnlockMethod::Credit:
        // Battle pass items also have the method `Credit`, so they must be picked out before the
        // price is chosen.
        if (item.BattlePass)
            return {"بتل پس", "Battle pass", "بتل بس"};
        if (Catalogue::IsOutOfSeason(item))
            return {"فستیوال", "Festival", "مهرجان"};
        return showPriceInstead;
    case UnlockMethod::Achievement:
        // If the achievement isn't found, the title gets the general label below.
        if (hasRoomForSentence)
            if (const auto* achievement = AchievementService::Find(item.PriceOrAchievementId))
                return achievement->Title;
        return {"افتخاری", "achievement", "إنجاز"};
    case UnlockMethod::Plus:
        return {"پلاس", kind == ItemKind::Avatar ? "Subscription" : "Plus", "الاشتراك"};
    case UnlockMethod::Video:
        return {"تبليغ", "Ad", "الإعلان"};
    case UnlockMethod::Bundles:
        return {"بسته", "Bundle", "حزمة"};
    case UnlockMethod::Other:
        break;
    }
    return {"ویژه", "Special", "خاص"};
}

QVariantMap CatalogueView::RowOf(ItemKind kind, int id)
{
    const auto* item = Catalogue::Find(kind, id);
    if (!item)
        return {};
    const auto price = Catalogue::PriceOf(kind, *item);
    const auto howToGet = Catalogue::HowToGet(kind, *item);
    const auto level = Catalogue::LevelRequirementOf(kind, *item);
    const auto isAvailableNow = howToGet == Words{};
    // `IsOwned` stays true for lent items after a membership ends. For such a player `HowToGet`
    // returns a text, so the row shows the item as not owned. For a member the text is empty and
    // the item counts as owned.
    const auto isLoanOver = Catalogue::IsLentToMembers(kind, *item) && !isAvailableNow;
    const auto isOwned = Catalogue::IsOwned(kind, id) && !isLoanOver;
    const auto isBorder = kind == ItemKind::Border;
    const auto tag = TagInsteadOfPrice(kind, *item);
    const auto hasPrice = tag == showPriceInstead;
    return {
        {"id", id},
        {"kind", static_cast<int>(kind)},
        {"picture", isBorder ? Looks::BorderImageInMyLeague(id) : item->MyImage},
        {"behind", isBorder ? Looks::AvatarImage(Catalogue::WornId(ItemKind::Avatar)) : QUrl()},
        {"name", item->Name.ToVariant()},
        {"quality", static_cast<int>(item->Quality)},
        {"isMoving", item->Gif},
        {"isOwned", isOwned},
        {"isWorn", Catalogue::WornId(kind) == id},
        {"hasPrice", hasPrice},
        {"coins", price.Coins},
        {"gems", price.Gems},
        {"level", isOwned || !hasPrice ? 0 : level},
        {"isLevelReached", Catalogue::PlayersLevel() >= level},
        {"isForAchievement", item->UnlockMthd == UnlockMethod::Achievement},
        {"tag", tag.ToVariant()},
        {"howToGet", (isOwned ? Words{} : howToGet).ToVariant()},
    };
}

void CatalogueView::componentComplete()
{
    // `_isStale` starts as true, so this call of `Update` fills the list. The next one returns at
    // once unless something has changed in between.
    SceneObject::componentComplete();
    Update();
}

void CatalogueView::Start()
{
    // Setting a flag is cheap, so several changes between two updates cost a single rebuild. A new
    // component that affects `RowOf` or `IsListed` has to be added here, or the list keeps showing
    // old data.
    Listen<Added<Unlocked>, Added<PlusPrices>, Added<MyAvatar>, Added<MyTitle>, Added<MyBorders>, Added<MyCardBack>, Added<MyRankMode>,
        Added<CurrentFestival>, Added<WeeklyOffer>, Removed<WeeklyOffer>, Added<BazarMode>>(core, [this] { _isStale = true; });
}

void CatalogueView::Update()
{
    if (!_isStale)
        return;
    _isStale = false;
    QList<QVariantMap> rows;
    int indexOfWorn = 0;
    for (const auto& item : Catalogue::Items(Kind())) {
        if (!IsListed(item))
            continue;
        // Counts listed rows, not catalogue positions. If the equipped item is the 11th in the
        // catalogue and 3 items before it are hidden, the index is 7.
        if (item.Id == Catalogue::WornId(Kind()))
            indexOfWorn = static_cast<int>(rows.size());
        rows.append(RowOf(Kind(), item.Id));
    }
    // Must be read before `Show` fills the list. Later rebuilds of a filled list then don't move
    // the player's scroll position.
    const auto needsStartPosition = _items.All().isEmpty();
    _items.Show(rows);
    if (needsStartPosition)
        emit startPositionFound(indexOfWorn);
}

bool CatalogueView::IsListed(const CatalogueItem& item) const
{
    const auto entity = Catalogue::EntityOf(Kind(), item.Id);
    const auto isHiddenInStoreBuild = (item.NeedsFullMarket && _isMarketReduced) || !BazarService::MayList(Kind(), item);
    const auto isOfferOfOtherWeek = item.WeeklyOffer && !entity.Has<WeeklyOffer>();
    // Other kinds stay listed out of season and carry the "Festival" tag instead.
    const auto isTitleOutOfSeason = Kind() == ItemKind::Title && Catalogue::IsOutOfSeason(item);
    const auto isObtainable = !isOfferOfOtherWeek && !isTitleOutOfSeason;
    // Owning an item overrides the weekly offer and the season, but not the restrictions of a
    // store build.
    return !isHiddenInStoreBuild && (entity.Is<Unlocked>() || isObtainable);
}

void CatalogueView::ClickMe(int id)
{
    using enum UnlockMethod;
    const auto* item = Catalogue::Find(Kind(), id);
    // An unknown id gives false here, so the tap goes on to `OnItemTapped`. So does a tap on a
    // locked title from a bundle, while one for an achievement emits `withheld`.
    const auto doesTagSayHowToGet = item && (item->UnlockMthd == Achievement || item->UnlockMthd == Plus || item->UnlockMthd == Video);
    const auto isLockedTitle = Kind() == ItemKind::Title && !Catalogue::IsOwned(Kind(), id);
    if (isLockedTitle && doesTagSayHowToGet)
        emit withheld(id);
    else
        Catalogue::OnItemTapped(Kind(), id);
}
