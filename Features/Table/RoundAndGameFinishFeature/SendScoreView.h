#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Composes a message with the result of a match, which the player can share.
class SendScoreView : public SceneObject, public Singleton<SendScoreView> {
    Q_OBJECT
    QML_ELEMENT

public:
    void OnWinner(GameEntity seat);
    /// Posts the result in the public chat room, as a chat message if `toChat` is true, and otherwise as a pop-up for the players who have
    /// joined the room.
    Q_INVOKABLE void OnSendScoreClicked(bool toChat);

    QString msg;
    bool msgReady = false;
    bool hasSentScoreToChatThisGame = false;
    bool hasSentScoreToGlobalThisGame = false;

protected:
    void Start() override;
};
