#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Shows why a match has ended early.
class DisconnectView : public SceneObject, public Singleton<DisconnectView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DisconnectView::Reason reason MEMBER Shown NOTIFY changed)
    Q_PROPERTY(bool hasLeftToo MEMBER _hasLeftToo NOTIFY changed)

public:
    enum Reason { None, SelfLeft, OpponentLeft, Timeout, OpponentTimeout };
    Q_ENUM(Reason)

    /// Why the match ended early. Later reasons don't replace the first one.
    Reason Shown = None;

signals:
    void noticeWanted();

protected:
    void Start() override;

private:
    void OnPlayerDisconnected(CoreEntity disconnect);
    Routine ShowWhoLeft(Reason reason);
    void Show(Reason reason);

    /// True if the player's time ran out and they then left the room. The notice mentions both.
    bool _hasLeftToo = false;
    Routine _showing;
};
