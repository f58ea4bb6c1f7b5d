#pragma once

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

/// The private texts by which players' clients steer each other. They go by `PhotonChatService::SendMessageToUser`,
/// and arrive as components if their sender has the right to them.
namespace ChatCommands {

QString GameInvitation(FriendMatchMode mode, TypeOfGame gameType);
QString AcceptedYourGameRequest(FriendMatchMode mode);
inline constexpr auto DeclinedYourGameRequest = "DeclinedYourGameRequest";
QString ICreatedFriendGameRoom(const QString& roomName, FriendMatchMode mode);

inline constexpr auto GiftRequestSent = "GiftRequestSent";
inline constexpr auto GiftRequestAccepted = "GiftRequestAccepted";
inline constexpr auto GiftRequestDeclined = "GiftRequestDeclined";
inline constexpr auto SentActualGift = "SentActualGift";

/// A client that doesn't know it shows it as a line of chat. The invisible mark behind the handshake is what nobody types.
inline constexpr auto FriendRequestAccepted = "🤝\u2063";
inline constexpr auto RemoveMeRequest = "RemoveMeRequest";
inline constexpr auto RemoveMeResponse = "RemoveMeResponse";

/// Friends' rooms are named by the numbers from the first to the last of these.
inline constexpr int FirstFriendsRoom = 500000000;
inline constexpr int LastFriendsRoom = 999999998;

/// Whether the text is a command of a player's client or of the chat bot. Its fields are joined by "|", and the command is the last
/// but one.
bool IsCommandChatMessage(const QString& text);
void ExecuteCommand(const QString& text, const QString& sender);

} // namespace ChatCommands
