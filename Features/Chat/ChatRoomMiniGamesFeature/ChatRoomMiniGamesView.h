#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/Components.h"

/// The "Mini-games" window. It shows how often the player has entered and won each game, and starts new games.
class ChatRoomMiniGamesView : public SceneObject, public Singleton<ChatRoomMiniGamesView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* games READ Games CONSTANT)
    Q_PROPERTY(int totalWon READ TotalWon NOTIFY changed)
    Q_PROPERTY(bool seesBot READ SeesBot NOTIFY changed)

public:
    /// Asks the chat bot to start a game. Returns false if the request can't be sent, for example because the player has too few gems.
    Q_INVOKABLE static bool OnStartMiniGameClicked();
    Q_INVOKABLE static void OnLeaderboardClicked();
    Q_INVOKABLE void OnSeeChatRoomMiniGameBotMessagesClicked() const;

    Rows* Games() { return &_games; }
    int TotalWon() const { return ValueOf<TotalChatRoomMiniGameWon>(); }
    bool SeesBot() const { return core.Is<SeeChatRoomMiniGameBotMessages>(); }

protected:
    void Start() override;

private:
    void UpdateRows();

    Rows _games{this};
};
