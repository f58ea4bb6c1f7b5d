#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Tells why a match has ended early.
class DisconnectView : public SceneObject, public Singleton<DisconnectView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Reason reason MEMBER Shown NOTIFY changed)
    Q_PROPERTY(bool hasLeftToo MEMBER _hasLeftToo NOTIFY changed)

public:
    enum Reason { None, SelfLeft, OpponentLeft, Timeout, OpponentTimeout };
    Q_ENUM(Reason)

    /// Of this match. The first one counts.
    Reason Shown = None;

signals:
    void told();

protected:
    void Start() override;

private:
    void OnPlayerDisconnected(CoreEntity disconnect);
    Routine TellWhoLeft(Reason reason);
    void Show(Reason reason);

    /// Who runs out of time leaves the room.
    bool _hasLeftToo = false;
    Routine _telling;
};
