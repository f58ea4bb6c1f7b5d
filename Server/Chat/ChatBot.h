#pragma once

#include "Server/Chat/VelloranMirrorServer.h"

#include <QSet>

namespace Local {

/// Asks a question in a public room after a player has paid for it. The first player with the right answer wins.
class ChatBot {
public:
    explicit ChatBot(VelloranMirrorServer& relay);

    void OnRoomMessage(const VlmNetworkMessage& said);
    void Step(double seconds);
    /// Sends a command such as "PlaySfx:Cheer" to all clients in the room.
    void Command(const QString& room, const QString& command) const;
    /// Returns the right answer, or nothing if no game is running in the room.
    std::optional<int> AnswerIn(const QString& room) const;

    /// The bot's id, which clients have in their configuration.
    static inline const QString Id = "chat-bot";

private:
    struct Game {
        int Id = 0;
        QString Question;
        int Answer = 0;
        double SecondsLeft = 60;
        QSet<QString> Players;
    };

    static Game NewGame(int id);
    void OnGameRequest(const VlmNetworkMessage& request);
    void CheckGuess(const QString& room, const QString& player, const QString& name, int guess);
    void AddPlayer(Game& game, const QString& player) const;
    void Say(const QString& room, const QString& kind, const QString& text) const;
    void Whisper(const QString& player, const QString& word, int value) const;

    VelloranMirrorServer& _relay;
    /// The running games, by room.
    std::map<QString, Game> _games;
    int _gamesStarted = 0;
};

} // namespace Local
