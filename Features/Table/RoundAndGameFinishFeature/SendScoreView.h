#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Puts the result of a game into words, for the player to share.
class SendScoreView : public SceneObject, public Singleton<SendScoreView> {
    Q_OBJECT
    QML_ELEMENT

public:
    void OnWinner(GameEntity seat);
    /// Sends the result to the chat room of the game, or to everybody.
    Q_INVOKABLE void OnSendScoreClicked(bool toChat);

    QString msg;
    bool msgReady = false;
    bool hasSentScoreToChatThisGame = false;
    bool hasSentScoreToGlobalThisGame = false;

protected:
    void Start() override;
};
