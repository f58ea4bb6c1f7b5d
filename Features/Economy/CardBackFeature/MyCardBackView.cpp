#include "Features/Economy/CardBackFeature/MyCardBackView.h"

#include "Features/Economy/CardBackFeature/CardBackService.h"
#include "Features/Economy/CardBackFeature/Components.h"

#include <algorithm>

void MyCardBackView::Start()
{
    Listen<Added<MyCardBack>>(core, [this](CoreEntity chosen) { Show(chosen.Get<MyCardBack>().Index); });
    Show(core.Has<MyCardBack>() ? core.Get<MyCardBack>().Index : 0);
}

void MyCardBackView::Show(int id)
{
    const auto& backs = CardBackService::instance().CardBackViews;
    const auto found = std::ranges::find(backs, id, &CardBackView::Id);
    if (found == backs.end())
        return;
    CurrentCardBackSprite = found->MyImage;
    emit changed();
}
