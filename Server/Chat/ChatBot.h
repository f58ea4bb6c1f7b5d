#pragma once

#include "Server/Chat/VelloranMirrorServer.h"

#include <QSet>

namespace Local {

/// Lives in the public rooms. It asks a question for whoever has paid, and the first right answer wins.
class ChatBot {
public:
    explicit ChatBot(VelloranMirrorServer& relay);

    void OnRoomMessage(const VlmNetworkMessage& said);
    void Step(double seconds);
    /// Makes every client in the room do something, such as "PlaySfx:Cheer".
    void Command(const QString& room, const QString& command) const;
    /// Nothing while no game runs there.
    std::optional<int> AnswerIn(const QString& room) const;

    /// Clients know it from their configuration.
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
    /// The running games, by the room in which they are played.
    std::map<QString, Game> _games;
    int _gamesStarted = 0;
};

} // namespace Local
