#pragma once

#include "Engine/Routine.h"
#include "Engine/Tween.h"
#include "Features/Common/MyCustomScripts/HiddenGraphics.h"
#include "Features/Common/MyCustomScripts/TapShield.h"

#include <QEasingCurve>

/// A window or banner of the interface. How it comes and goes, and what happens with it, are settings;
/// `Panel.qml` has them as most windows need them.
class MyCustomPanel : public TapShield {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpen MEMBER IsOpen)
    Q_PROPERTY(bool isUp READ IsUp NOTIFY isUpChanged)
    Q_PROPERTY(Layers panelLayer MEMBER Layer)
    Q_PROPERTY(QQuickItem* blackImage MEMBER BlackImage)
    Q_PROPERTY(float blackImageTransparency MEMBER BlackImageTransparency)
    Q_PROPERTY(bool usesSharedBlackImage MEMBER UsesSharedBlackImage)
    Q_PROPERTY(bool clickBlackImageToClose MEMBER ClickBlackImageToClose)
    Q_PROPERTY(AfterMenuAction afterMenu MEMBER AfterMenu)
    Q_PROPERTY(OpeningEnum panelOpenAnimation MEMBER PanelOpenAnimation)
    Q_PROPERTY(OpeningEnum panelCloseAnimation MEMBER PanelCloseAnimation)
    Q_PROPERTY(QEasingCurve panelOpeningEases MEMBER PanelOpeningEases)
    Q_PROPERTY(QEasingCurve panelClosingEases MEMBER PanelClosingEases)
    Q_PROPERTY(float openTime MEMBER OpenTime)
    Q_PROPERTY(float closeTime MEMBER CloseTime)
    Q_PROPERTY(bool alsoFades MEMBER AlsoFades)
    Q_PROPERTY(QObject* animator MEMBER Animator)
    Q_PROPERTY(PanelMovingPatternEnum panelMovingPattern MEMBER PanelMovingPattern)
    Q_PROPERTY(QQuickItem* movingInTransform MEMBER MovingInTransform)
    Q_PROPERTY(QQuickItem* movingOutTransform MEMBER MovingOutTransform)
    Q_PROPERTY(QQuickItem* resetTransformAfterOut MEMBER ResetTransformAfterOut)
    Q_PROPERTY(bool hideOnStart MEMBER HideOnStart)
    Q_PROPERTY(bool staysOnAfterClose MEMBER StaysOnAfterClose)
    Q_PROPERTY(bool dontCountThisOnManager MEMBER DontCountThisOnManager)
    Q_PROPERTY(QString eventName MEMBER EventName)
    Q_PROPERTY(int browsingPage MEMBER BrowsingPage)
    Q_PROPERTY(bool isOnMenuAfterThis MEMBER IsOnMenuAfterThis)
    Q_PROPERTY(bool isShowingTips MEMBER IsShowingTips)
    Q_PROPERTY(bool isBlockingObjectInteraction MEMBER IsBlockingObjectInteraction)
    Q_PROPERTY(bool turnObjectInteractionWithDelay MEMBER TurnObjectInteractionWithDelay)

public:
    enum class OpeningEnum { Scale, Fade, Move, Animation };
    Q_ENUM(OpeningEnum)
    enum class PanelMovingPatternEnum { Manual, FromLeft, FromTop, FromRight, FromBot };
    Q_ENUM(PanelMovingPatternEnum)
    /// From the lowest up; the menu's bars lie between the pages and the windows. On the highest are what bars the game and the
    /// questions that lead out of it.
    enum class Layers { Own, Pages, Windows, Questions, Exits };
    Q_ENUM(Layers)
    enum class AfterMenuAction { StaysOpen, Closes, Reopens };
    Q_ENUM(AfterMenuAction)

    explicit MyCustomPanel(QQuickItem* parent = nullptr) : TapShield(parent) { }
    ~MyCustomPanel() override;

    Q_INVOKABLE void OpenPanel();
    Q_INVOKABLE void ClosePanel();
    Q_INVOKABLE void ClosePanelWithoutShowingAds();
    /// For a `Fade` panel above which another one fades in: it is seen until that covers it.
    void ClosePanelBeneathAnother();

    // They open the panel, or tell the player what is missing.
    Q_INVOKABLE void OpenPanelAfterInternetCheck(const std::function<void()>& alsoDoAction = [] { });
    Q_INVOKABLE void OpenPanelAfterPlusCheck();

    /// Until then the panel is there as it lies closed.
    Q_INVOKABLE void OpenAfterDelay(float delay);
    Q_INVOKABLE void CloseAfterDelay(float delay);

    /// The end of every opening. An `Animator` calls it at its own end.
    Q_INVOKABLE void OnOpeningAnimationFinished();

    /// From the beginning of the opening until the closing begins.
    bool IsUp() const { return _isUp; }

    enum class Dimming { None, Own, Shared };
    /// A panel that fades in brings its own dimming with it.
    Dimming UsedDimming() const;

    /// Where it opens, above all that is open there. `Own` leaves it where it stands in its scene.
    Layers Layer = Layers::Own;

    /// From the end of the opening until the closing begins.
    bool IsOpen = false;
    /// When the last closing began.
    double ClosedAt = -qInf();

    /// The dimming inside the panel. It follows the opening, and a panel without it is not dimmed.
    QQuickItem* BlackImage = nullptr;
    float BlackImageTransparency = 0.75f;
    /// The dimming that panels share is used instead; it comes with the opening.
    bool UsesSharedBlackImage = false;
    /// A tap beside the content of the window closes it. `Panel.qml` sees to that.
    bool ClickBlackImageToClose = false;
    /// What becomes of a window that the player can't tap away when he goes to a table. One that comes back waits until the menu is free.
    AfterMenuAction AfterMenu = AfterMenuAction::StaysOpen;

    OpeningEnum PanelOpenAnimation = OpeningEnum::Scale;
    /// `Animation` leaves the panel where it is.
    OpeningEnum PanelCloseAnimation = OpeningEnum::Scale;
    QEasingCurve PanelOpeningEases = QEasingCurve::OutBack;
    QEasingCurve PanelClosingEases = QEasingCurve::InBack;
    float OpenTime = 0.3f;
    float CloseTime = 0.4f;
    bool AlsoFades = false;
    /// The animation of an `Animation` opening.
    QObject* Animator = nullptr;

    /// The side from which a `Move` panel without a place of its own comes. It leaves by the other one.
    PanelMovingPatternEnum PanelMovingPattern = PanelMovingPatternEnum::Manual;
    QQuickItem* MovingInTransform = nullptr;
    QQuickItem* MovingOutTransform = nullptr;
    /// Where it waits, if that is not where it leaves to.
    QQuickItem* ResetTransformAfterOut = nullptr;

    bool HideOnStart = false;
    bool StaysOnAfterClose = false;
    bool DontCountThisOnManager = false;

    /// What analytics are told at each opening.
    QString EventName;
    /// What the player does while the panel is open, by the number of `GamePagesToBrows`; 0 for nothing new.
    int BrowsingPage = 0;
    bool IsOnMenuAfterThis = false;
    bool IsShowingTips = false;
    /// Cards take no taps while the panel is open, and for 2 s more if so wished.
    bool IsBlockingObjectInteraction = false;
    bool TurnObjectInteractionWithDelay = false;

signals:
    void isUpChanged();
    void actionBeforeOpen();
    void actionAfterOpen();
    void actionBeforeClose();

protected:
    void Awake() override;
    void Start() override;
    void OnActivated() override;
    void OnDeactivated() override;

private:
    void ApplyMovingPattern();
    void StartHide();
    /// The last closing may have left the panel small, transparent or disabled.
    void UndoClosing();
    void StartOpeningAnimation();
    void StartClosingAnimation();
    void FinishClosing();
    /// Ends what an earlier opening or closing still does.
    void StopAnimations();
    void MoveTo(const QQuickItem* place, float seconds, const QEasingCurve& ease, Tween::End end);
    /// The own dimming goes first, the shared one at the same time.
    void ClearDimmingThen(const std::function<void()>& close);
    void SetIsUp(bool isUp);

    bool _isUp = false;
    HiddenGraphics _graphics;
    /// Opens the panel after a delay.
    Routine Ocr;
    /// Closes it after a delay.
    Routine Ccr;
};
