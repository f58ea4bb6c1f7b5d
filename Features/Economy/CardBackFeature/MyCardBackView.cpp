/*
 * Follows the card back that the player wears and offers its picture to QML.
 */
#include "Features/Economy/CardBackFeature/MyCardBackView.h"

#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"

#include <algorithm>

void MyCardBackView::Start()
{
    Listen<Added<MyCardBack>>(core, [this](CoreEntity chosen) { Show(chosen.Get<MyCardBack>().Index); });
    // The listener reports later choices; this call shows the one already worn.
    Show(Catalogue::WornId(ItemKind::CardBack));
}

void MyCardBackView::Show(int id)
{
    const auto* back = Catalogue::Find(ItemKind::CardBack, id);
    // An unknown id, such as -1, leaves the previous picture in place.
    if (!back)
        return;
    CurrentCardBackSprite = back->MyImage;
    emit changed();
}
