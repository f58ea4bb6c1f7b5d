/*
 * Opens and closes panels by animating their scale, opacity or position, and keeps
 * `PanelsManager`, the dimming and the blocking of the cards in step. `Awake` puts the panel into
 * its closed state, and `Start` registers it with the manager. `OpenPanel` leads to
 * `OnOpeningAnimationFinished`, and `ClosePanel` to `FinishClosing`, unless the panel uses
 * `Animation` and has to do the rest itself. Both stop running animations first, so a panel can
 * change direction halfway.
 */
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include "Engine/Clock.h"
#include "Engine/Placement.h"
#include "Engine/Tween.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/MyCustomPositioner.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"
#include "Features/Common/SharedServices/DebugService.h"

/// Returns whether the player is at the table during a match. If so, opening a panel doesn't change the activity status shown to friends.
static bool IsMatchShown()
{
    return Busy::With(Busy::Match) && !core.Is<OnMainMenu>();
}

MyCustomPanel::~MyCustomPanel()
{
    // The manager may be destroyed before the panel, so it is only told if it still exists.
    if (PanelsManager::Exists())
        PanelsManager::instance().Forget(this);
}

void MyCustomPanel::Awake()
{
    // This must come before `StartHide`, which moves a `Move` panel to the `MovingOutTransform`
    // that is chosen here.
    ApplyMovingPattern();
    if (HideOnStart)
        StartHide();
    else
        DebugService::LogError(objectName() + " is not hide on start");
}

// Fills in the places of a `Move` panel from `MovingPanels`, where key 0 is the place on the
// screen and the other keys are the values of `PanelMovingPatternEnum`. For example, `FromLeft`
// (1) enters from place 1, stops at place 0 and leaves to place 3, which is `FromRight`.
void MyCustomPanel::ApplyMovingPattern()
{
    auto &shownPlace = MovingInTransform, &exitPlace = MovingOutTransform, &startPlace = ResetTransformAfterOut;
    const auto areAllPlacesSetByHand = shownPlace != nullptr;
    if (PanelOpenAnimation != OpeningEnum::Move || areAllPlacesSetByHand)
        return;
    using enum PanelMovingPatternEnum;
    static const QHash<PanelMovingPatternEnum, PanelMovingPatternEnum> oppositeSides{
        {FromLeft, FromRight}, {FromRight, FromLeft}, {FromTop, FromBot}, {FromBot, FromTop}};
    const auto& places = PanelsManager::instance().MovingPanels;
    const auto placeOutside = [&](PanelMovingPatternEnum side) { return places.value(static_cast<int>(side)); };
    constexpr int onScreen = 0;
    shownPlace = places.value(onScreen);
    const auto areOtherPlacesSetByHand = PanelMovingPattern == Manual;
    if (areOtherPlacesSetByHand)
        return;
    // A starting place that was set by hand is kept, but the exit is always overwritten.
    if (!startPlace)
        startPlace = placeOutside(PanelMovingPattern);
    exitPlace = placeOutside(oppositeSides[PanelMovingPattern]);
}

void MyCustomPanel::StartHide()
{
    if (auto* positioner = MyCustomPositioner::FindIn(this))
        positioner->Place();
    if (PanelCloseAnimation == OpeningEnum::Scale)
        setScale(0);
    if (PanelCloseAnimation == OpeningEnum::Move)
        Placement::CenterOver(this, MovingOutTransform);
    // Qt still delivers taps to a fully transparent item, so the panel is also disabled.
    // `UndoClosing` enables it again.
    if (PanelCloseAnimation == OpeningEnum::Fade || AlsoFades) {
        setOpacity(0);
        setEnabled(false);
    }
    const auto isVisibleWhileClosed = StaysOnAfterClose;
    setVisible(isVisibleWhileClosed);
}

void MyCustomPanel::Start()
{
    auto& graphicsUntilActivated = _graphics;
    if (!isVisible())
        graphicsUntilActivated.Release(this);
    // Any result but `None` guarantees that `BlackImage` isn't null. Other methods rely on this
    // too.
    if (UsedDimming() != Dimming::None)
        BlackImage->setOpacity(0);
    if (DontCountThisOnManager)
        return;
    if (isVisible())
        PanelsManager::instance().CountAsOpen(this);
    else
        PanelsManager::instance().CountAsClosed(this);
}

void MyCustomPanel::OnActivated()
{
    _graphics.Restore();
}

void MyCustomPanel::OnDeactivated()
{
    _graphics.Release(this);
    // Hiding the panel cancels a scheduled opening or closing, so that it can't take effect later.
    Ocr.Stop();
    Ccr.Stop();
}

/// Sends the panel's analytics event, and updates the activity status shown to friends.
static void ReportOpening(const MyCustomPanel& panel)
{
    if (!panel.EventName.isEmpty())
        core.Create<SendCustomAnalyticEvent>(panel.EventName);
    const auto isPageForFriends = panel.BrowsingPage != 0;
    if (isPageForFriends && !IsMatchShown())
        core.Replace<WhatIsPlayerDoing>(static_cast<GamePagesToBrows>(panel.BrowsingPage));
}

void MyCustomPanel::OpenPanel()
{
    StopAnimations();
    // Listeners run before the panel counts as up. `MenuClass` uses this to close the other pages
    // first.
    emit actionBeforeOpen();
    if (!DontCountThisOnManager)
        PanelsManager::instance().CountAsOpen(this);
    if (Layer != Layers::Own)
        PanelsManager::instance().Raise(this);
    SetIsUp(true);
    setVisible(true);
    UndoClosing();
    StartOpeningAnimation();
    ReportOpening(*this);
    if (IsBlockingObjectInteraction)
        core.Set<BlockObjectInteraction>();
    if (IsShowingTips)
        core.Create<ShowTip>();
}

void MyCustomPanel::SetIsUp(bool isUp)
{
    // Without this check, closing a panel that is already closed would emit `isUpChanged` again.
    if (_isUp == isUp)
        return;
    _isUp = isUp;
    emit isUpChanged();
}

void MyCustomPanel::UndoClosing()
{
    SwallowTaps(false);
    setEnabled(true);
    // A property that the opening animates keeps its current value, so an interrupted closing is
    // reversed smoothly. A `Scale` panel that had shrunk to 0.4 grows again from 0.4.
    const auto willGrow = PanelOpenAnimation == OpeningEnum::Scale;
    const auto willFadeIn = PanelOpenAnimation == OpeningEnum::Fade || AlsoFades;
    if (!willGrow)
        setScale(1);
    if (!willFadeIn)
        setOpacity(1);
    const auto* startPlace = ResetTransformAfterOut;
    Placement::CenterOver(this, startPlace);
}

void MyCustomPanel::StartOpeningAnimation()
{
    constexpr double minValidScale = 0.01;
    const auto onFinished = [this] { OnOpeningAnimationFinished(); };
    // This fade gets no callback. Only the main animation below reports the end.
    if (AlsoFades)
        Tween::Fade(this, 1, OpenTime);
    if (UsedDimming() == Dimming::Shared)
        PanelsManager::instance().DimBehind(this);

    switch (PanelOpenAnimation) {
    case OpeningEnum::Scale:
        // Don't start at a scale of 0, because Qt couldn't convert the position of a tap to the panel's coordinates. The panel would then
        // receive taps that are meant for other items.
        setScale(std::max(scale(), minValidScale));
        return Tween::Scale(this, 1, OpenTime, PanelOpeningEases, onFinished);
    case OpeningEnum::Fade:
        return Tween::Fade(this, 1, OpenTime, onFinished);
    case OpeningEnum::Move: {
        const auto startsAtExit = !ResetTransformAfterOut;
        if (startsAtExit)
            Placement::CenterOver(this, MovingOutTransform);
        return MoveTo(MovingInTransform, OpenTime, PanelOpeningEases, onFinished);
    }
    case OpeningEnum::Animation:
        if (auto* animatorThatCallsOnFinished = Animator)
            QMetaObject::invokeMethod(animatorThatCallsOnFinished, "restart");
    }
}

/// Shows the on-screen keyboard if the panel has opened with the focus in a text field. Pages don't show it, because the player may only
/// want to read.
static void ShowKeyboardForFocusedField(const MyCustomPanel& panel)
{
    // The field is null without a window or a focused item. `isAncestorOf` returns false for null,
    // so the code below can use the pointer.
    const auto* field = panel.window() ? panel.window()->activeFocusItem() : nullptr;
    const auto mayPlayerOnlyWantToRead = panel.Layer == MyCustomPanel::Layers::Pages;
    if (mayPlayerOnlyWantToRead || !panel.isAncestorOf(field))
        return;
    auto& method = *QGuiApplication::inputMethod();
    // The system uses this transform to move the field out from under the keyboard. Qt would only report it one frame later.
    const auto transformThatQtReportsOneFrameLate = field->itemTransform(nullptr, nullptr);
    method.setInputItemTransform(transformThatQtReportsOneFrameLate);
    method.show();
}

void MyCustomPanel::OnOpeningAnimationFinished()
{
    IsOpen = true;
    // The panel's own overlay only starts to fade in now. With the default values, it takes 0.15 s
    // to reach an opacity of 0.75.
    if (UsedDimming() == Dimming::Own)
        Tween::Fade(BlackImage, BlackImageTransparency, OpenTime / 2);
    if (IsBlockingObjectInteraction)
        core.Set<BlockObjectInteraction>();
    ShowKeyboardForFocusedField(*this);
    emit actionAfterOpen();
}

void MyCustomPanel::ClosePanel()
{
    StopAnimations();
    emit actionBeforeClose();
    IsOpen = false;
    ClosedAt = Clock::Now();
    // From here on, the panel counts as closed, although it stays visible until the closing
    // animation ends.
    SetIsUp(false);
    if (!DontCountThisOnManager)
        PanelsManager::instance().CountAsClosed(this);
    if (IsOnMenuAfterThis && !IsMatchShown())
        core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::MainMenu);
    StartClosingAnimation();
}

void MyCustomPanel::StartClosingAnimation()
{
    const auto onFinished = [this] { FinishClosing(); };
    const auto shrink = [this, onFinished] { Tween::Scale(this, 0, CloseTime, QEasingCurve::OutQuad, onFinished); };
    const auto moveOut = [this, onFinished] { MoveTo(MovingOutTransform, CloseTime, PanelClosingEases, onFinished); };
    const auto staysInPlace = PanelCloseAnimation == OpeningEnum::Animation;
    // The shield stays up until `FinishClosing` removes it. An `Animation` panel gets none,
    // because nothing here would call `FinishClosing` for it.
    SwallowTaps(!staysInPlace);
    switch (PanelCloseAnimation) {
    case OpeningEnum::Scale:
        return ClearDimmingThen(shrink);
    case OpeningEnum::Fade:
        // A panel that closes with `Fade` may have opened with another animation, and so may have
        // used the shared overlay.
        PanelsManager::instance().RemoveDimmingBehind(this);
        return Tween::Fade(this, 0, CloseTime, onFinished);
    case OpeningEnum::Move:
        if (AlsoFades)
            Tween::Fade(this, 0, CloseTime);
        return ClearDimmingThen(moveOut);
    case OpeningEnum::Animation:
        return;
    }
}

void MyCustomPanel::FinishClosing()
{
    SwallowTaps(false);
    // This matters for panels that stay visible after closing: one that faded out is disabled,
    // while one that is still opaque keeps receiving taps.
    const auto wouldTakeTapsUnseen = opacity() <= 0;
    setEnabled(!wouldTakeTapsUnseen);
    const auto* startPlace = ResetTransformAfterOut;
    Placement::CenterOver(this, startPlace);
    if (UsedDimming() != Dimming::None)
        BlackImage->setOpacity(0);
    if (!StaysOnAfterClose)
        setVisible(false);
    // The cards stay blocked during the whole closing animation and are only released here.
    if (IsBlockingObjectInteraction)
        PanelsManager::instance().TurnOnObjectInteraction(TurnObjectInteractionWithDelay);
}

void MyCustomPanel::StopAnimations()
{
    Tween::Stop(this);
    // The overlay's tween may carry the callback that starts the closing movement (see
    // `ClearDimmingThen`). If it kept running, it could close a panel that has just been reopened.
    if (BlackImage)
        Tween::Stop(BlackImage);
    if (Animator)
        QMetaObject::invokeMethod(Animator, "stop");
}

void MyCustomPanel::MoveTo(const QQuickItem* place, float seconds, const QEasingCurve& ease, Tween::End end)
{
    // Without a place, the target is the current position. The panel then stays where it is, but
    // `end` is still passed on, so that opening or closing can finish.
    Tween::Move(this, place ? Placement::PositionOver(this, place) : position(), seconds, ease, std::move(end));
}

MyCustomPanel::Dimming MyCustomPanel::UsedDimming() const
{
    if (!BlackImage || PanelOpenAnimation == OpeningEnum::Fade)
        return Dimming::None;
    // Falls back to the panel's own overlay if the manager has no shared one.
    return UsesSharedBlackImage && PanelsManager::instance().SharedBlackImage ? Dimming::Shared : Dimming::Own;
}

void MyCustomPanel::ClearDimmingThen(const std::function<void()>& close)
{
    // With the default `CloseTime` of 0.4 s, the overlay fades for 0.2 s before the panel moves or
    // shrinks for 0.4 s, so closing takes 0.6 s in total. In the other cases, `close` runs at
    // once.
    if (UsedDimming() == Dimming::Own)
        return Tween::Fade(BlackImage, 0, CloseTime / 2, close);
    if (UsedDimming() == Dimming::Shared)
        PanelsManager::instance().RemoveDimmingBehind(this);
    close();
}

void MyCustomPanel::ClosePanelWithoutShowingAds()
{
    DebugService::Log("Closing panel: " + objectName());
    ClosePanel();
}

void MyCustomPanel::ClosePanelBeneathAnother()
{
    ClosePanel();
    // `InExpo` changes the opacity very little at first: after half of `CloseTime`, an opaque
    // panel is still at about 0.97. This hides the background while the new page fades in above.
    Tween::To(this, "opacity", 0, CloseTime, QEasingCurve::InExpo, [this] { FinishClosing(); });
}

void MyCustomPanel::OpenPanelAfterInternetCheck(const std::function<void()>& alsoDoAction)
{
    if (!core.Is<InternetAvailable>()) {
        Say({"برای این کار به اینترنت نیاز دارید.", "You need internet for this.", "أنت بحاجة إلى الإنترنت لهذا الغرض."});
        return;
    }
    OpenPanel();
    // The action runs right after the opening has started, not when the animation ends. It must
    // not be an empty `std::function`, because calling one throws.
    alsoDoAction();
}

void MyCustomPanel::OpenPanelAfterPlusCheck()
{
    if (core.Is<PlusAccount>())
        OpenPanel();
    else
        SayPlusIsNeeded();
}

void MyCustomPanel::OpenAfterDelay(float delay)
{
    // The panel has to be visible while it waits, so that hiding it triggers `OnDeactivated`,
    // which cancels the opening.
    setVisible(true);
    Ocr = GameController::DoActionWithDelayEnumerator(delay, [this] { OpenPanel(); });
}

void MyCustomPanel::CloseAfterDelay(float delay)
{
    // A hidden panel is closed without waiting. This still emits the signals and updates the
    // manager.
    if (isVisible())
        Ccr = GameController::DoActionWithDelayEnumerator(delay, [this] { ClosePanel(); });
    else
        ClosePanel();
}
