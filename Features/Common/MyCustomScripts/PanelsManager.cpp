/*
 * Keeps each panel in at most one of two lists, with the most recently counted panel last, and
 * moves a shared dark overlay between the open ones. The dimming code searches `OpenPanels` from
 * the end, so newer panels take precedence. Two overlay items swap roles when the dimming moves:
 * one fades in while the other fades out. Being in `OpenPanels` isn't enough to count as open, so
 * the helpers also check `IsUp`.
 */
#include "Features/Common/MyCustomScripts/PanelsManager.h"

#include "Engine/Tween.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"

#include <ranges>

void PanelsManager::Start()
{
    // Back on the menu, each window regains its one chance to interrupt a match.
    Listen<Added<OnMainMenu>>(core, [this] { HasInterruptedMatch.clear(); });
}

void PanelsManager::CountAsOpen(MyCustomPanel* panel)
{
    // Removing the panel first prevents duplicates. A panel that is counted again moves to the
    // end, as the newest.
    Forget(panel);
    OpenPanels.append(panel);
}

void PanelsManager::CountAsClosed(MyCustomPanel* panel)
{
    Forget(panel);
    ClosedPanels.append(panel);
}

void PanelsManager::Forget(MyCustomPanel* panel)
{
    OpenPanels.removeAll(panel);
    ClosedPanels.removeAll(panel);
}

void PanelsManager::Raise(MyCustomPanel* panel)
{
    constexpr auto lowestLayer = MyCustomPanel::Layers::Pages;
    // An index outside the list, even a negative one, gives null. The panel then keeps its parent.
    auto* layer = Layers.value(static_cast<int>(panel->Layer) - static_cast<int>(lowestLayer));
    if (!layer)
        return;
    panel->setParentItem(layer);
    if (auto* top = layer->childItems().last(); top != panel)
        panel->stackAfter(top);
}

static bool NeedsSharedDimming(const MyCustomPanel* panel)
{
    return panel->IsUp() && panel->UsedDimming() == MyCustomPanel::Dimming::Shared;
}

static MyCustomPanel* TopPanelWithSharedDimming(const QList<MyCustomPanel*>& openPanels, MyCustomPanel* newPanel)
{
    auto* topPanel = newPanel;
    // The comparison is strict, so the new panel wins against others on its own layer. Among the
    // higher panels, the newest one on the highest layer wins.
    for (auto* other : openPanels | std::views::reverse)
        if (other->Layer > topPanel->Layer && NeedsSharedDimming(other))
            topPanel = other;
    return topPanel;
}

void PanelsManager::DimBehind(MyCustomPanel* panel)
{
    auto* topPanel = TopPanelWithSharedDimming(OpenPanels, panel);
    const auto fadeTime = topPanel->OpenTime / 2;
    const auto isDimmingBehindAnother = _dimmedPanel != topPanel;
    if (isDimmingBehindAnother)
        FadeOutOldDimming(fadeTime);
    _dimmedPanel = topPanel;
    SharedBlackImage->setParentItem(topPanel->parentItem());
    // `stackBefore` works only between siblings, so the overlay needs the panel's parent first.
    SharedBlackImage->stackBefore(topPanel);
    Tween::Fade(SharedBlackImage, topPanel->BlackImageTransparency, fadeTime);
}

void PanelsManager::FadeOutOldDimming(float seconds)
{
    // Both overlays can still be visible if panels open and close in quick succession. The next panel needs one of them at once. Hide the
    // lighter overlay, because this is less noticeable, and let the darker one fade out.
    const auto isFadingImageLighter = FadingBlackImage->opacity() < SharedBlackImage->opacity();
    // For example, if the fading overlay is at 0.1 and the shared one at 0.6, they swap. The one
    // at 0.6 fades out, and the one at 0.1 is hidden and reused.
    if (isFadingImageLighter)
        std::swap(SharedBlackImage, FadingBlackImage);
    SharedBlackImage->setOpacity(0);
    // A linear fade keeps the background about equally dark while one overlay replaces the other.
    Tween::To(FadingBlackImage, "opacity", 0, seconds, QEasingCurve::Linear);
}

void PanelsManager::RemoveDimmingBehind(const MyCustomPanel* panel)
{
    if (!SharedBlackImage)
        return;
    // The closing panel may still be in the list and count as up, so it is skipped explicitly.
    for (auto* other : OpenPanels | std::views::reverse)
        if (other != panel && NeedsSharedDimming(other))
            return DimBehind(other);
    Tween::Fade(SharedBlackImage, 0, panel->CloseTime / 2);
}

static bool IsBlockingCards(const MyCustomPanel* panel)
{
    return panel->IsUp() && panel->IsBlockingObjectInteraction;
}

void PanelsManager::TurnOnObjectInteraction(bool withDelay)
{
    constexpr float delay = 2;
    // The panels are checked when this runs, not when the delay starts. A blocking panel that
    // opens during the delay therefore keeps the cards blocked.
    const auto unblockUnlessCovered = [this] { core.Set<BlockObjectInteraction>(std::ranges::any_of(OpenPanels, IsBlockingCards)); };
    if (withDelay)
        _unblocking = GameController::DoActionWithDelayEnumerator(delay, unblockUnlessCovered);
    else
        unblockUnlessCovered();
}
