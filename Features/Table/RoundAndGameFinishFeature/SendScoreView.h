#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Composes a message with the result of a match, which the player can share.
class SendScoreView : public SceneObject, public Singleton<SendScoreView> {
    Q_OBJECT
    QML_ELEMENT

public:
    void OnWinner(GameEntity seat);
    /// Sends the result to the chat room if `toChat` is true, and otherwise to all players.
    Q_INVOKABLE void OnSendScoreClicked(bool toChat);

    QString msg;
    bool msgReady = false;
    bool hasSentScoreToChatThisGame = false;
    bool hasSentScoreToGlobalThisGame = false;

protected:
    void Start() override;
};
