#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include <map>

/// What panels share: the list of them, the dimming, and the places between which they move.
class PanelsManager : public SceneObject, public Singleton<PanelsManager> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> layers MEMBER Layers)
    Q_PROPERTY(QQuickItem* sharedBlackImage MEMBER SharedBlackImage)
    Q_PROPERTY(QQuickItem* fadingBlackImage MEMBER FadingBlackImage)
    Q_PROPERTY(QList<QQuickItem*> uiPositions MEMBER UiPositions)
    Q_PROPERTY(QList<QQuickItem*> movingPanels MEMBER MovingPanels)

public:
    void CountAsOpen(MyCustomPanel* panel);
    void CountAsClosed(MyCustomPanel* panel);
    void Forget(MyCustomPanel* panel);

    /// Puts the panel on top of its layer.
    void Raise(MyCustomPanel* panel);

    /// Or behind what lies above it.
    void DimBehind(MyCustomPanel* panel);
    /// The dimming goes back to the window beneath, if there is one.
    void RemoveDimmingBehind(const MyCustomPanel* panel);

    /// Gives the cards back to the fingers, at once or in 2 s, unless another window still blocks them.
    void TurnOnObjectInteraction(bool withDelay);

    QList<MyCustomPanel*> OpenPanels;
    QList<MyCustomPanel*> ClosedPanels;
    /// The windows that wait for their moment to open, by name.
    std::map<QString, Routine> WaitingToOpen;
    QHash<QString, bool> HasInterruptedMatch;

    /// The items in which pages, windows, questions and exits open, in this order.
    QList<QQuickItem*> Layers;
    QQuickItem* SharedBlackImage = nullptr;
    /// Goes from where the dimming has been, while that comes elsewhere.
    QQuickItem* FadingBlackImage = nullptr;

    /// By the numbers of `UiPosition`.
    QList<QQuickItem*> UiPositions;
    /// Where panels come to rest, and where they come from, by the numbers of `PanelMovingPatternEnum`.
    QList<QQuickItem*> MovingPanels;

protected:
    void Start() override;

private:
    void FadeOutOldDimming(float seconds);

    /// The panel behind which the dimming lies, if it still exists.
    const MyCustomPanel* _dimmedPanel = nullptr;
    Routine _unblocking;
};
