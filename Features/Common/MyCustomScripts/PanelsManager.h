#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

#include <map>

/// What panels share: the list of them, the dimming, and the places between which they move.
class PanelsManager : public SceneObject, public Singleton<PanelsManager> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> floors MEMBER Floors)
    Q_PROPERTY(QQuickItem* sharedBlackImage MEMBER SharedBlackImage)
    Q_PROPERTY(QQuickItem* uiPosition_Mid MEMBER UiPosition_Mid)
    Q_PROPERTY(QQuickItem* uiPosition_AttachToLeft MEMBER UiPosition_AttachToLeft)
    Q_PROPERTY(QQuickItem* uiPosition_AttachToRight MEMBER UiPosition_AttachToRight)
    Q_PROPERTY(QQuickItem* uiPosition_AttachToBot MEMBER UiPosition_AttachToBot)
    Q_PROPERTY(QQuickItem* uiPosition_AttachToTop MEMBER UiPosition_AttachToTop)
    Q_PROPERTY(QQuickItem* movingPanelsIn_Mid MEMBER MovingPanelsIn_Mid)
    Q_PROPERTY(QQuickItem* movingPanelsOut_Left MEMBER MovingPanelsOut_Left)
    Q_PROPERTY(QQuickItem* movingPanelsOut_Top MEMBER MovingPanelsOut_Top)
    Q_PROPERTY(QQuickItem* movingPanelsOut_Right MEMBER MovingPanelsOut_Right)
    Q_PROPERTY(QQuickItem* movingPanelsOut_Bot MEMBER MovingPanelsOut_Bot)

public:
    void CountAsOpen(MyCustomPanel* panel);
    void CountAsClosed(MyCustomPanel* panel);
    void Forget(MyCustomPanel* panel);

    /// Puts the panel on top of its floor.
    void Raise(MyCustomPanel* panel);

    void DimBehind(MyCustomPanel* panel);
    /// The dimming goes back to the window beneath, if there is one.
    void ClearDimming(const MyCustomPanel* panel);

    /// Gives the cards back to the fingers, at once or in 2 s, unless another window still blocks them.
    void TurnOnObjectInteraction(bool withDelay);

    QList<MyCustomPanel*> OpenPanels;
    QList<MyCustomPanel*> ClosedPanels;
    /// The windows that wait for their moment to open, by name.
    std::map<QString, Routine> Waiting;
    QHash<QString, bool> HasInterruptedMatch;

    /// Those of pages, windows and questions.
    QList<QQuickItem*> Floors;
    QQuickItem* SharedBlackImage = nullptr;

    QQuickItem* UiPosition_Mid = nullptr;
    QQuickItem* UiPosition_AttachToLeft = nullptr;
    QQuickItem* UiPosition_AttachToRight = nullptr;
    QQuickItem* UiPosition_AttachToBot = nullptr;
    QQuickItem* UiPosition_AttachToTop = nullptr;

    QQuickItem* MovingPanelsIn_Mid = nullptr;
    QQuickItem* MovingPanelsOut_Left = nullptr;
    QQuickItem* MovingPanelsOut_Top = nullptr;
    QQuickItem* MovingPanelsOut_Right = nullptr;
    QQuickItem* MovingPanelsOut_Bot = nullptr;

protected:
    void Start() override;

private:
    Routine _release;
};
