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

/// During a match friends are told that the player is in one, and not which panel he opens over it.
static bool IsAtTheTable()
{
    return Busy::With(Busy::Match) && !core.Is<OnMainMenu>();
}

MyCustomPanel::~MyCustomPanel()
{
    if (PanelsManager::Exists())
        PanelsManager::instance().Forget(this);
}

void MyCustomPanel::Awake()
{
    TakePlacesOfPattern();
    if (HideOnStart)
        StartHide();
    else
        DebugService::LogError(objectName() + " is not hide on start");
}

void MyCustomPanel::TakePlacesOfPattern()
{
    if (PanelOpenAnimation != OpeningEnum::Move || MovingInTransform)
        return;
    const auto& places = PanelsManager::instance().MovingPanels;
    const auto side = static_cast<int>(PanelMovingPattern);
    MovingInTransform = places.value(0);
    if (PanelMovingPattern == PanelMovingPatternEnum::Manual)
        return;
    if (!ResetTransformAfterOut)
        ResetTransformAfterOut = places.value(side);
    const auto opposite = (side + 1) % 4 + 1;
    MovingOutTransform = places.value(opposite);
}

void MyCustomPanel::StartHide()
{
    if (auto* positioner = MyCustomPositioner::Of(this))
        positioner->Place();
    if (PanelCloseAnimation == OpeningEnum::Scale)
        setScale(0);
    if (PanelCloseAnimation == OpeningEnum::Move)
        Placement::CenterOver(this, MovingOutTransform);
    if (PanelCloseAnimation == OpeningEnum::Fade || AlsoFades) {
        setOpacity(0);
        setEnabled(false);
    }
    setVisible(StaysOnAfterClose);
}

void MyCustomPanel::Start()
{
    if (!isVisible())
        _paint.Shelve(this);
    if (HowDimmed() != Dimming::None)
        BlackImage->setOpacity(0);
    if (!DontCountThisOnManager)
        isVisible() ? PanelsManager::instance().CountAsOpen(this) : PanelsManager::instance().CountAsClosed(this);
}

void MyCustomPanel::OnActivated()
{
    _paint.Restore();
}

void MyCustomPanel::OnDeactivated()
{
    _paint.Shelve(this);
    Ocr.Stop();
    Ccr.Stop();
}

void MyCustomPanel::OpenPanel()
{
    StopMoving();
    emit actionBeforeOpen();
    if (!DontCountThisOnManager)
        PanelsManager::instance().CountAsOpen(this);
    if (Floor != Floors::Own)
        PanelsManager::instance().Raise(this);
    SetUp(true);
    setVisible(true);
    ComeIn();

    if (!EventName.isEmpty())
        core.Create<SendCustomAnalyticEvent>(EventName);
    if (BrowsingPage != 0 && !IsAtTheTable())
        core.Replace<WhatIsPlayerDoing>(static_cast<GamePagesToBrows>(BrowsingPage));
    if (IsBlockingObjectInteraction)
        core.Set<BlockObjectInteraction>();
    if (IsShowingTips)
        core.Create<ShowTip>();
}

void MyCustomPanel::SetUp(bool isUp)
{
    if (std::exchange(_isUp, isUp) != isUp)
        emit isUpChanged();
}

void MyCustomPanel::ComeIn()
{
    const auto finish = [this] { OnOpeningAnimationFinished(); };
    // The last closing may have left the panel small, transparent or disabled.
    TakeAllTaps(false);
    setEnabled(true);
    if (PanelOpenAnimation != OpeningEnum::Scale)
        setScale(1);
    if (AlsoFades)
        Tween::Fade(this, 1, OpenTime);
    else if (PanelOpenAnimation != OpeningEnum::Fade)
        setOpacity(1);
    Placement::CenterOver(this, ResetTransformAfterOut);
    if (HowDimmed() == Dimming::Shared)
        PanelsManager::instance().DimBehind(this);

    switch (PanelOpenAnimation) {
    case OpeningEnum::Scale:
        // Without any size it would take taps that are meant for others.
        setScale(std::max(scale(), 0.01));
        return Tween::Scale(this, 1, OpenTime, PanelOpeningEases, finish);
    case OpeningEnum::Fade:
        return Tween::Fade(this, 1, OpenTime, finish);
    case OpeningEnum::Move:
        if (!ResetTransformAfterOut)
            Placement::CenterOver(this, MovingOutTransform);
        return MoveTo(MovingInTransform, OpenTime, PanelOpeningEases, finish);
    case OpeningEnum::Animation:
        if (Animator)
            QMetaObject::invokeMethod(Animator, "restart");
    }
}

/// A window that opens with the focus in a field is for writing; a page may be for reading.
static void CallKeyboard(const MyCustomPanel& panel)
{
    const auto* field = panel.window() ? panel.window()->activeFocusItem() : nullptr;
    if (panel.Floor == MyCustomPanel::Floors::Pages || !panel.isAncestorOf(field))
        return;
    auto& method = *QGuiApplication::inputMethod();
    // The system moves the picture so that this place is seen. Qt would only tell it with the next picture.
    method.setInputItemTransform(field->itemTransform(nullptr, nullptr));
    method.show();
}

void MyCustomPanel::OnOpeningAnimationFinished()
{
    IsOpen = true;
    if (HowDimmed() == Dimming::Own)
        Tween::Fade(BlackImage, BlackImageTransparency, OpenTime / 2);
    if (IsBlockingObjectInteraction)
        core.Set<BlockObjectInteraction>();
    CallKeyboard(*this);
    emit actionAfterOpen();
}

void MyCustomPanel::ClosePanel()
{
    StopMoving();
    emit actionBeforeClose();
    IsOpen = false;
    ClosedAt = Clock::Now();
    SetUp(false);
    if (!DontCountThisOnManager)
        PanelsManager::instance().CountAsClosed(this);
    if (IsOnMenuAfterThis && !IsAtTheTable())
        core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::MainMenu);
    GoOut();
}

void MyCustomPanel::GoOut()
{
    const auto finish = [this] { FinishClosing(); };
    TakeAllTaps(PanelCloseAnimation != OpeningEnum::Animation);
    switch (PanelCloseAnimation) {
    case OpeningEnum::Scale:
        return ClearDimming([this, finish] { Tween::Scale(this, 0, CloseTime, QEasingCurve::OutQuad, finish); });
    case OpeningEnum::Fade:
        PanelsManager::instance().ClearDimming(this);
        return Tween::Fade(this, 0, CloseTime, finish);
    case OpeningEnum::Move:
        if (AlsoFades)
            Tween::Fade(this, 0, CloseTime);
        return ClearDimming([this, finish] { MoveTo(MovingOutTransform, CloseTime, PanelClosingEases, finish); });
    case OpeningEnum::Animation:
        return;
    }
}

void MyCustomPanel::FinishClosing()
{
    TakeAllTaps(false);
    setEnabled(opacity() > 0);
    Placement::CenterOver(this, ResetTransformAfterOut);
    if (HowDimmed() != Dimming::None)
        BlackImage->setOpacity(0);
    if (!StaysOnAfterClose)
        setVisible(false);
    if (IsBlockingObjectInteraction)
        PanelsManager::instance().TurnOnObjectInteraction(TurnObjectInteractionWithDelay);
}

void MyCustomPanel::StopMoving()
{
    Tween::Stop(this);
    if (BlackImage)
        Tween::Stop(BlackImage);
    if (Animator)
        QMetaObject::invokeMethod(Animator, "stop");
}

void MyCustomPanel::MoveTo(const QQuickItem* place, float seconds, const QEasingCurve& ease, Tween::End end)
{
    Tween::Move(this, place ? Placement::PositionOver(this, place) : position(), seconds, ease, std::move(end));
}

MyCustomPanel::Dimming MyCustomPanel::HowDimmed() const
{
    if (!BlackImage || PanelOpenAnimation == OpeningEnum::Fade)
        return Dimming::None;
    return UsesSharedBlackImage && PanelsManager::instance().SharedBlackImage ? Dimming::Shared : Dimming::Own;
}

void MyCustomPanel::ClearDimming(const std::function<void()>& goOn)
{
    if (HowDimmed() == Dimming::Own)
        return Tween::Fade(BlackImage, 0, CloseTime / 2, goOn);
    if (HowDimmed() == Dimming::Shared)
        PanelsManager::instance().ClearDimming(this);
    goOn();
}

void MyCustomPanel::ClosePanelWithoutShowingAds()
{
    DebugService::Log("Closing panel: " + objectName());
    ClosePanel();
}

void MyCustomPanel::ClosePanelBeneathAnother()
{
    ClosePanel();
    Tween::To(this, "opacity", 0, CloseTime, QEasingCurve::InExpo, [this] { FinishClosing(); });
}

void MyCustomPanel::OpenPanelAfterInternetCheck(const std::function<void()>& alsoDoAction)
{
    if (!core.Is<InternetAvailable>()) {
        Say({"برای این کار به اینترنت نیاز دارید.", "You need internet for this.", "أنت بحاجة إلى الإنترنت لهذا الغرض."});
        return;
    }
    OpenPanel();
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
    setVisible(true);
    Ocr = GameController::DoActionWithDelayEnumerator(delay, [this] { OpenPanel(); });
}

void MyCustomPanel::CloseAfterDelay(float delay)
{
    if (isVisible())
        Ccr = GameController::DoActionWithDelayEnumerator(delay, [this] { ClosePanel(); });
    else
        ClosePanel();
}
