/*
 * Fades the loading panel in and out as `GlobalLoading` is set and removed.
 */
#include "Features/Common/GlobalPopUpsFeature/GlobalLoadingView.h"

#include "Engine/Tween.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"

void GlobalLoadingView::Start()
{
    GlobalPanel->setVisible(false);
    Listen<Added<GlobalLoading>, Removed<GlobalLoading>>(core, [this] { FollowFlag(); });
}

void GlobalLoadingView::FollowFlag()
{
    constexpr float fade = LoadingHold::FadeTime;
    if (!core.Is<GlobalLoading>()) {
        // Hidden only once the fade has ended, as it would otherwise vanish at once.
        Tween::Fade(GlobalPanel, 0, fade, [this] { GlobalPanel->setVisible(false); });
        return;
    }
    // A panel that is still fading out is visible, and isn't reset to transparent.
    if (!GlobalPanel->isVisible())
        GlobalPanel->setOpacity(0);
    GlobalPanel->setVisible(true);
    Tween::Fade(GlobalPanel, 1, fade);
}
