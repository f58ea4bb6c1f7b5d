#pragma once

#include "Tests/Harness/Peer.h"
#include "Tests/Harness/Soak/Dice.h"
#include "Tests/Harness/Soak/Journal.h"
#include "Tests/Harness/TestServer.h"

/// A second player in a `Walk`. They usually join the player's search for an opponent, answer requests, chat, send invitations and gifts,
/// and sometimes misbehave.
class Companion {
public:
    Companion(TestServer& server, Dice& dice, Journal& journal);

    /// Call this before each step of the player.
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
    /// The last of the player's rooms that the companion has decided to join or to ignore.
    QString _knownRoom;
    double _nextActionTime = 0;
};
