#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Displays the robot that captures cards for the player, and its speech bubble.
class AutoCollectView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* iconPanel MEMBER IconPanel)
    Q_PROPERTY(MyCustomPanel* bubble MEMBER Bubble)
    Q_PROPERTY(MyCustomPanel* banner MEMBER Banner)
    Q_PROPERTY(bool isActive READ IsActive NOTIFY changed)
    Q_PROPERTY(bool isSoundOn READ IsSoundOn NOTIFY changed)
    Q_PROPERTY(QString face MEMBER _face NOTIFY changed)
    Q_PROPERTY(Motion motion MEMBER _motion NOTIFY changed)
    Q_PROPERTY(Remark remark MEMBER _remark NOTIFY changed)

public:
    enum Motion { None, Idle, Collect, Ask };
    Q_ENUM(Motion)
    enum Remark { Happened, MoreThanOneOption, NoOption, WhoAmI };
    Q_ENUM(Remark)

    Q_INVOKABLE void OnWhoAmIClicked() { Say(WhoAmI); }

    /// The panel with the robot itself.
    MyCustomPanel* IconPanel = nullptr;
    MyCustomPanel* Bubble = nullptr;
    /// The banner that announces a new hand. A speech bubble about a move waits until the banner closes.
    MyCustomPanel* Banner = nullptr;

protected:
    void Start() override;

private:
    bool IsActive() const;
    bool IsSoundOn() const;

    void ShowOrHide();
    void OnTurn();
    void StopSpeakingForBanner();
    /// Starts the robot's animation and sound for this remark, and shows the remark in the speech bubble. Interrupts an earlier remark.
    /// The bubble for a remark about a move waits until `Banner` has closed. If the player's turn is over by then, the bubble stays
    /// closed.
    void Say(Remark remark);
    Routine ShowBubble(Remark remark, float seconds);

    /// Selects the image of the robot's face: "normal" stands for robot-normal.svg.
    QString _face = "normal";
    Motion _motion = None;
    Remark _remark = Happened;
    Routine _speech;
};
