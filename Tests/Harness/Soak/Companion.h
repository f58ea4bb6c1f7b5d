#pragma once

#include "Tests/Harness/Peer.h"
#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"
#include "Tests/Harness/TestServer.h"

/// The other player of a walk. He mostly comes when an opponent is sought, answers what he is asked, chats, invites
/// and gives, and now and then behaves badly.
class Companion {
public:
    Companion(TestServer& server, Dice& dice, Journal& journal);

    /// Before each step of the player.
    void Act();
    QString Id() const;

private:
    void Connect();
    void JoinPlayersRoom();
    void ActOutsideRoom();
    void ActInRoom();
    void AnswerWhisper(const QString& whisper);
    void WhisperToPlayer(const QString& text);

    TestServer& _server;
    Dice& _dice;
    Journal& _journal;
    std::optional<Peer> _peer;
    /// The last room of the player's that he has made up his mind about.
    QString _knownRoom;
    double _nextActionTime = 0;
};
