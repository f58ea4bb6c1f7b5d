#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include <map>

/// Manages what panels share, such as the lists of open and closed panels, the dark overlay, and the positions that panels move between.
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

    /// Moves the shared overlay behind this panel, or behind a panel on a higher layer that also needs it.
    void DimBehind(MyCustomPanel* panel);
    /// Moves the shared overlay back to another open panel that needs it, or fades it out if there is none.
    void RemoveDimmingBehind(const MyCustomPanel* panel);

    /// Unblocks taps on the cards, immediately or after 2 s, unless another open panel still blocks them.
    void TurnOnObjectInteraction(bool withDelay);

    QList<MyCustomPanel*> OpenPanels;
    QList<MyCustomPanel*> ClosedPanels;
    /// Routines that wait until a window may open, and then open it. Keyed by the window's name. A finished routine stays in the map, so
    /// check `IsRunning`.
    std::map<QString, Routine> WaitingToOpen;
    QHash<QString, bool> HasInterruptedMatch;

    /// The parent item for the panels of each layer, from `Pages` to `Exits` (see `MyCustomPanel::Layers`).
    QList<QQuickItem*> Layers;
    QQuickItem* SharedBlackImage = nullptr;
    /// Fades out behind the previous panel while `SharedBlackImage` fades in behind the next one.
    QQuickItem* FadingBlackImage = nullptr;

    /// Indexed by `UiPosition`.
    QList<QQuickItem*> UiPositions;
    /// The positions between which `Move` panels slide, indexed by `PanelMovingPatternEnum`. The first item is the position of an open
    /// panel. The others are just outside the screen, one on each side.
    QList<QQuickItem*> MovingPanels;

protected:
    void Start() override;

private:
    void FadeOutOldDimming(float seconds);

    /// The panel in front of the shared overlay. It may have been destroyed, so only compare the pointer.
    const MyCustomPanel* _dimmedPanel = nullptr;
    Routine _unblocking;
};
