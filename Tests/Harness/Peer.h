#pragma once

#include "Engine/Routine.h"
#include "Platform/Realtime/RealtimeClient.h"
#include "Platform/Realtime/Records.h"

#include <QStringList>

/// Returns the deck of the reference match. With this deck, a round between two peers ends 18:7 if seat 1 has the first turn, otherwise
/// 16:4.
std::vector<int> ReferenceDeck();

/// A simulated player at the room server. It plays matches like a real client, but makes the first possible move in the order of the card
/// ids. Its messages are queued until it is connected.
class Peer {
public:
    Peer(const QString& id, quint16 port, TransportType transport = TransportType::Tcp);

    // Rooms

    /// Joins a room with the same `Variant`, or creates a public room if it finds none.
    void Search();
    /// Creates a room for a friend. Searches don't find it.
    void CreateRoom(const QString& name);
    void JoinRoom(const QString& name);
    void Leave();
    /// Closes the connection without leaving the room first.
    void Vanish() { _client.Stop(); }

    void SendInRoom(int opCode, const QString& payload);
    /// Sends a drop, such as "4", or a capture, such as "1-8-15". The numbers are card ids, and the first one is the dropped card.
    void SendMove(const QString& cards);
    /// Returns the move that this peer would send now, or an empty string if it isn't its turn.
    QString NextMove() const;
    /// Returns the move that a peer in this seat would send if its room had these properties.
    static QString NextMove(const Records::Properties& room, int seat);

    // Chat

    void Subscribe(const QString& channel = publicRoom);
    void Say(const QString& text, const QString& channel = publicRoom);
    void Whisper(const QString& to, const QString& text);
    void SetStatus(int status);
    void SetFriends(const QStringList& ids);

    void Send(const VlmNetworkMessage& message);

    // State and received messages

    bool IsConnected() const { return _isGreeted && _client.IsConnected(); }
    bool IsInRoom() const { return !RoomName.isEmpty(); }
    /// Returns whether the final result of the match has arrived.
    bool HasSeenResult() const { return _hasSeenResult; }
    /// Returns the contents of all received messages with this key code, oldest first.
    QStringList ContentsReceived(int keyCode) const;
    /// Returns the payloads of all received room messages with this op code.
    QStringList PayloadsReceived(int opCode) const;

    static inline const QString publicRoom = "publicChatRoom_Tavrenholt";

    const QString Id;
    /// The peer's public data, such as its name, in the format of `Opponent::Identity`. Not sent if empty.
    QString Identity;
    QString CosmeticCard = "0-0-0-0";
    QString TableMode = "OnlineQuickMatch";
    QString Variant = "1QM";
    /// The peer's own seat in rooms that it creates.
    int WantedSeat = 1;
    /// The seat that has the first turn in rooms that the peer creates.
    int FirstTurn = 1;

    /// If false, the peer moves only when `SendMove` is called.
    bool MakesMoves = true;
    /// If false, the peer doesn't start the match when an opponent enters its room.
    bool StartsMatch = true;
    float ThinkingTime = 0.1f;
    float Countdown = 4;
    /// Called for every received message, after the peer has handled it.
    std::function<void(const VlmNetworkMessage&)> OnMessage;
    /// If false, `Received` stays empty.
    bool KeepsMessages = true;

    std::vector<VlmNetworkMessage> Received;
    QString RoomName;
    /// The properties of the current or last room.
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
