#include "Features/Economy/Catalogues/ItemPurchaseView.h"

#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Profile/TitleFeature/Components.h"

template <class Window>
void ItemPurchaseView::Follow(ItemKind kind)
{
    Listen<Added<Window>>(core, [this, kind] {
        _kind = kind;
        _item = CatalogueView::RowOf(kind, core.Get<Window>().Index);
        emit opened();
    });
    Listen<Removed<Window>>(core, [this] { emit closed(); });
}

void ItemPurchaseView::Start()
{
    Follow<OpenAvatarPurchaseWindow>(ItemKind::Avatar);
    Follow<OpenTitlePurchaseWindow>(ItemKind::Title);
    Follow<OpenBordersPurchaseWindow>(ItemKind::Border);
    Follow<OpenCardBackPurchaseWindow>(ItemKind::CardBack);
    Follow<OpenEmojiPurchaseWindow>(ItemKind::Sticker);
}
