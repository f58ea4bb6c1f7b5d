#pragma once

#include "Engine/Routine.h"
#include "Platform/Realtime/RealtimeClient.h"
#include "Platform/Realtime/Records.h"

#include <QStringList>

/// The deck of the reference match. Between two peers it ends 18:7 if seat 1 opens, else 16:4.
std::vector<int> ReferenceDeck();

/// Another player at the room server, who lives by the frames. Once told where to go he does what a client does: he
/// starts the match, says who he is, drops his lowest card, takes the set whose sorted ids come first, marks the
/// result and leaves. What he is told before he is connected waits for that.
class Peer {
public:
    Peer(const QString& id, quint16 port, TransportType transport = TransportType::Tcp);

    // Rooms

    /// Joins any room that fits, or else makes one and opens it at once.
    void Search();
    /// As for a friend: open, but hidden.
    void CreateRoom(const QString& name);
    void JoinRoom(const QString& name);
    void Leave();
    /// Closes the connection without a word.
    void Vanish() { _client.Stop(); }

    void SendInRoom(int opCode, const QString& payload);
    /// "4", or "1-8-15".
    void SendMove(const QString& cards);
    /// What he would send now; empty if it is not his move.
    QString NextMove() const;
    /// The same for any seat of a room with these properties.
    static QString NextMove(const Records::Properties& room, int seat);

    // Chat

    void Subscribe(const QString& channel = publicRoom);
    void Say(const QString& text, const QString& channel = publicRoom);
    void Whisper(const QString& to, const QString& text);
    void SetStatus(int status);
    void SetFriends(const QStringList& ids);

    void Send(const VlmNetworkMessage& message);

    // What he has heard

    bool IsConnected() const { return _isGreeted && _client.IsConnected(); }
    bool IsInRoom() const { return !RoomName.isEmpty(); }
    /// The match has been scored to its end.
    bool HasSeenResult() const { return _hasSeenResult; }
    /// The contents of all messages with this key code, oldest first.
    QStringList ContentsReceived(int keyCode) const;
    /// The payloads of all messages in the room with this op code.
    QStringList PayloadsReceived(int opCode) const;

    static inline const QString publicRoom = "publicChatRoom_Tavrenholt";

    const QString Id;
    /// Empty: he publishes none.
    QString Identity;
    QString CosmeticCard = "0-0-0-0";
    QString TableMode = "OnlineQuickMatch";
    QString Variant = "1QM";
    /// Of a room that he makes.
    int WantedSeat = 1;
    int FirstTurn = 1;

    /// Off, he leaves all moves to `SendMove`.
    bool MakesMoves = true;
    /// Off, he does not write the start mark.
    bool StartsMatch = true;
    float ThinkingTime = 0.1f;
    float Countdown = 4;
    /// Hears every message, after he has.
    std::function<void(const VlmNetworkMessage&)> OnMessage;
    /// Off, `Received` stays empty.
    bool KeepsMessages = true;

    std::vector<VlmNetworkMessage> Received;
    QString RoomName;
    /// Of the room that he is in, or was in last.
    Records::Properties Room;
    int Seat = 0;

private:
    enum class Visibility { Hidden, Visible };

    Routine PollEveryFrame();
    void HandleMessage(const VlmNetworkMessage& message);
    void OnGreeted();
    void OnRoomEntered(const VlmNetworkMessage& message);
    void OnPropertiesChanged(const Records::Properties& changes);
    Routine StartAfterCountdown();
    Routine MoveAfterThinking();
    void MarkResult();

    void Request(int keyCode, const QString& content, const QString& content2 = "Request");
    void SendToRelay(int keyCode, const QString& content);
    void PublishProperties();
    void CreateRoom(const QString& name, Visibility visibility);

    RealtimeClient _client;
    std::vector<VlmNetworkMessage> _unsent;
    bool _isGreeted = false;
    bool _hasSeenResult = false;
    bool _hasSentIdentity = false;
    Routine _polling;
    Routine _nextStep;
};
