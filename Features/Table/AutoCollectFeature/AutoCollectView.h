#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// The robot that captures for the player, and what it says.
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

    /// The robot itself.
    MyCustomPanel* IconPanel = nullptr;
    MyCustomPanel* Bubble = nullptr;
    /// The robot speaks after it.
    MyCustomPanel* Banner = nullptr;

protected:
    void Start() override;

private:
    bool IsActive() const;
    bool IsSoundOn() const;

    void ShowOrHide();
    void OnTurn();
    void StopSpeakingForBanner();
    /// Lets the robot say this. It breaks off what it was saying.
    void Say(Remark remark);
    Routine ShowBubble(Remark remark, float seconds);

    /// The name of its picture.
    QString _face = "normal";
    Motion _motion = None;
    Remark _remark = Happened;
    Routine _speech;
};
