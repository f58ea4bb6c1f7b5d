/*
 * Ties the update windows to components on core: adding one opens its window, and removing a
 * forced or optional update closes it again. Only the optional window is opened through
 * OpenWhenMenuIsFree; the others are urgent.
 */
#include "Features/Account/Notices/UpdateView.h"

#include "Features/Account/AccountFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/StorePage.h"

void UpdateView::Start()
{
    Listen<Added<ForceUpdate>>(core, [] { Windows::OpenUrgently("forced-update"); });
    Listen<Removed<ForceUpdate>>(core, [] { Windows::Close("forced-update"); });
    Listen<Added<OptionalUpdate>>(core, [] { Windows::OpenWhenMenuIsFree("optional-update"); });
    Listen<Removed<OptionalUpdate>>(core, [] { Windows::Close("optional-update"); });
    Listen<Added<UnderMinumumVersion>>(core, [] { Windows::OpenUrgently("minimum-version"); });
}

void UpdateView::OpenStore()
{
    OpenRatePage();
}
