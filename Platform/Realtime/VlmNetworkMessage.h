/*
 * Defines the message of the realtime connection and the numbers that tell its kinds apart. A
 * message has the same few fields whatever its kind, and `keyCode` holds one of the `VlmKeyCodes`.
 * Both sides must agree on these numbers.
 */
#pragma once

#include <QString>

/// The message that clients and the server exchange over the realtime connection. A null string means that the value is absent, and is
/// sent differently from an empty string.
struct VlmNetworkMessage {
    QString content;
    QString content2;
    QString sender;
    QString channel;
    // No code has the value 0, so a message whose code was never set matches none of them.
    int keyCode = 0;

    // `QString` treats a null string and an empty one as equal, so this comparison doesn't show
    // whether a value is absent or empty.
    friend bool operator==(const VlmNetworkMessage&, const VlmNetworkMessage&) = default;
};

enum class TransportType { Tcp, Udp, Ignorance, Multiplex };

namespace VlmKeyCodes {

// A plain enum, so that its values convert to the `int` in `keyCode` without a cast. Each value is
// written out, so adding or removing a name doesn't shift the others. Gaps, such as 5 and 113, are
// harmless.
enum : int {
    // Requests
    CreateRoom = 1,
    JoinRoom = 2,
    JoinRandomRoom = 3,
    UniqueId = 4,
    LeaveRoom = 6,
    UpdateRoomProperties = 7,
    UpdateFriendList = 8,
    SwitchMasterClient = 9,
    UpdatePlayerProperties = 10,
    JoinLobby = 11,
    LeaveLobby = 12,
    GetRoomProperties = 13,
    MakeRoomOpen = 14,
    MakeRoomVisible = 15,
    KickFromRoom = 16,
    InRoomMessage = 17,
    RoomMaxPlayers = 18,
    PlayerControllerType = 19,
    ClanId = 20,
    LastOpponentPlayfabId = 21,

    // Events
    OnCreatedRoomSuccess = 101,
    OnCreatedRoomFailed = 102,
    OnJoinedRoomSuccess = 103,
    OnJoinedRoomFailed = 104,
    OnConnectedToServer = 105,
    OnDisconnected = 106,
    OnLeftRoom = 107,
    OnPlayerEnteredRoom = 108,
    OnPlayerLeftRoom = 109,
    OnRoomPropertiesUpdate = 110,
    OnFriendListUpdate = 111,
    OnMasterClientSwitched = 112,
    OnJoinedLobby = 114,
    OnRoomListUpdate = 115,
    OnLeftLobby = 117,
    CountOfPlayersInRoom = 118,
    CountOfRooms = 119,
    OnJoinedSpecificRoomFailed = 120,
    ServerIsPaused = 121,

    // Chat
    Global = 200,
    Whisper = 201,
    StorePlayfabId = 202,
    FriendList = 203,
    StatusToServer = 204,
    StatusFromServer = 205,
    Subscription = 206,
    UnSubscription = 207,
    AnotherUserSubscribedToChannel = 208,
    AnotherUserUnSubscribedToChannel = 209,
    SubscriptionDelivery = 210,
    UnSubscriptionDelivery = 211,
    Redirect = 212,
    OppositeRedirect = 213,
    TeamMembers = 214,
    RequestMiniGame = 215,

    CharbargServerSideMessage = 302,

    RequestServerStatus = 665,
    ServerStatus = 666,
    PauseServer = 667,
    TEST = 1000,
    RequestServerHealthString = 6667,
    GetServerHealthString = 6668,
    Emergency = 9999,
    AlternativeBackendHello = 999998,
    AlternativeBackendReply = 999999,
};

} // namespace VlmKeyCodes
