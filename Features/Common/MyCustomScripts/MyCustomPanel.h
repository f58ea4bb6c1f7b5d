#pragma once

#include "Engine/Routine.h"
#include "Engine/Tween.h"
#include "Features/Common/MyCustomScripts/HiddenGraphics.h"
#include "Features/Common/MyCustomScripts/TapShield.h"

#include <QEasingCurve>

/// A panel that opens and closes with an animation, such as a window or a page. `Panel.qml` provides defaults that suit most windows.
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
    /// The layers on which panels open, from bottom to top. The menu's header and footer are between `Pages` and `Windows`.
    ///
    /// - `Own`: The panel isn't moved to a layer, but stays where it is in the scene.
    /// - `Exits`: For confirmations before leaving the table or the application, and for windows that prevent the player from continuing,
    ///   such as the one about a ban.
    enum class Layers { Own, Pages, Windows, Questions, Exits };
    Q_ENUM(Layers)
    enum class AfterMenuAction { StaysOpen, Closes, Reopens };
    Q_ENUM(AfterMenuAction)

    explicit MyCustomPanel(QQuickItem* parent = nullptr) : TapShield(parent) { }
    ~MyCustomPanel() override;

    Q_INVOKABLE void OpenPanel();
    Q_INVOKABLE void ClosePanel();
    Q_INVOKABLE void ClosePanelWithoutShowingAds();
    /// Closes a `Fade` panel while another one fades in above it. The old panel remains visible until the new one covers it.
    void ClosePanelBeneathAnother();

    /// Opens the panel and calls `alsoDoAction`, or shows a message if there is no internet connection.
    Q_INVOKABLE void OpenPanelAfterInternetCheck(const std::function<void()>& alsoDoAction = [] { });
    /// Opens the panel if the player has a Plus subscription. Otherwise, shows a message that they need one.
    Q_INVOKABLE void OpenPanelAfterPlusCheck();

    /// Opens the panel after `delay` seconds. `visible` is set at once, but the player normally sees nothing yet, because a closed panel
    /// is transparent, scaled down to 0 or outside the screen.
    Q_INVOKABLE void OpenAfterDelay(float delay);
    Q_INVOKABLE void CloseAfterDelay(float delay);

    /// Called at the end of every opening animation. If `PanelOpenAnimation` is `Animation`, the `Animator` must call it.
    Q_INVOKABLE void OnOpeningAnimationFinished();

    /// Returns true from the start of the opening animation until the panel starts to close.
    bool IsUp() const { return _isUp; }

    enum class Dimming { None, Own, Shared };
    /// Returns which overlay the panel fades in and out to darken the background. `Fade` panels return `None`, because their overlay fades
    /// with them.
    Dimming UsedDimming() const;

    /// The layer on which the panel opens, above the panels that are already there. With `Own`, the panel keeps its place in the scene.
    Layers Layer = Layers::Own;

    /// True from the end of the opening animation until the panel starts to close.
    bool IsOpen = false;
    /// The time at which the panel last started to close.
    double ClosedAt = -qInf();

    /// The overlay inside the panel that darkens the background. Null disables all dimming.
    QQuickItem* BlackImage = nullptr;
    float BlackImageTransparency = 0.75f;
    /// Darkens the background with the shared overlay of `PanelsManager`, instead of with `BlackImage`. The shared overlay fades in
    /// earlier, while the panel is still opening. Set `BlackImage` anyway, because null disables all dimming.
    bool UsesSharedBlackImage = false;
    /// Makes the panel close when the player taps outside it (see `Panel.qml`) or when `Windows::CloseAll` is called. `MenuClass` sets
    /// this for panels on the layer `Pages`.
    bool ClickBlackImageToClose = false;
    /// What `Windows::CloseAll` does with the panel, for example when the player leaves the table. A panel with `ClickBlackImageToClose`
    /// always closes. With `Reopens`, the panel closes, and opens again later, when `Windows::IsMenuFree` returns true.
    AfterMenuAction AfterMenu = AfterMenuAction::StaysOpen;

    OpeningEnum PanelOpenAnimation = OpeningEnum::Scale;
    /// With `Animation`, `ClosePanel` neither animates nor hides the panel. The panel must do that itself.
    OpeningEnum PanelCloseAnimation = OpeningEnum::Scale;
    QEasingCurve PanelOpeningEases = QEasingCurve::OutBack;
    QEasingCurve PanelClosingEases = QEasingCurve::InBack;
    float OpenTime = 0.3f;
    float CloseTime = 0.4f;
    bool AlsoFades = false;
    /// The animation to run if `PanelOpenAnimation` is `Animation`.
    QObject* Animator = nullptr;

    /// The side from which a `Move` panel enters. It leaves on the opposite side. Ignored if `MovingInTransform` is set.
    PanelMovingPatternEnum PanelMovingPattern = PanelMovingPatternEnum::Manual;
    QQuickItem* MovingInTransform = nullptr;
    QQuickItem* MovingOutTransform = nullptr;
    /// The place from which a `Move` panel enters. The default is the side given by `PanelMovingPattern`. If the pattern is `Manual` or
    /// ignored, the default is `MovingOutTransform`.
    QQuickItem* ResetTransformAfterOut = nullptr;

    bool HideOnStart = false;
    bool StaysOnAfterClose = false;
    bool DontCountThisOnManager = false;

    /// The analytics event to send whenever the panel opens.
    QString EventName;
    /// The activity to report to friends when the panel opens, as a `GamePagesToBrows` value. 0 keeps the previous activity. Nothing is
    /// reported during a match.
    int BrowsingPage = 0;
    bool IsOnMenuAfterThis = false;
    bool IsShowingTips = false;
    /// Blocks taps on the cards while the panel is open. With `TurnObjectInteractionWithDelay`, they stay blocked for another 2 s.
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
    /// Restores properties that `ClosePanel` has changed, such as the opacity, unless the opening animation restores them.
    void UndoClosing();
    void StartOpeningAnimation();
    void StartClosingAnimation();
    void FinishClosing();
    void StopAnimations();
    void MoveTo(const QQuickItem* place, float seconds, const QEasingCurve& ease, Tween::End end);
    /// Removes the overlay that darkens the background, and calls `close`. If the overlay is the panel's own, `close` is only called after
    /// the overlay has faded out.
    void ClearDimmingThen(const std::function<void()>& close);
    void SetIsUp(bool isUp);

    bool _isUp = false;
    HiddenGraphics _graphics;
    /// The call to `OpenPanel` that `OpenAfterDelay` has scheduled.
    Routine Ocr;
    /// The call to `ClosePanel` that `CloseAfterDelay` has scheduled.
    Routine Ccr;
};
