/*
 * Picks the registered view with the given type and id, or else the type's first registered
 * default piece.
 */
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardElementView.h"

const CosmeticCardElementView* CosmeticCardElementView::Find(Type type, int id)
{
    const CosmeticCardElementView* found = nullptr;
    for (const auto* view : Views)
        if (view->MyType == type && (view->Id == id || (view->Id == 0 && !found)))
            found = view;
    return found;
}
