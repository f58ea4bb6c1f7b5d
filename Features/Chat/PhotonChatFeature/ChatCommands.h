#pragma once

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

/// Commands that players' clients send to each other as private chat messages, through `PhotonChatService::SendMessageToUser`.
namespace ChatCommands {

QString GameInvitation(FriendMatchMode mode, TypeOfGame gameType);
QString AcceptedYourGameRequest(FriendMatchMode mode);
inline constexpr auto DeclinedYourGameRequest = "DeclinedYourGameRequest";
QString ICreatedFriendGameRoom(const QString& roomName, FriendMatchMode mode);

inline constexpr auto GiftRequestSent = "GiftRequestSent";
inline constexpr auto GiftRequestAccepted = "GiftRequestAccepted";
inline constexpr auto GiftRequestDeclined = "GiftRequestDeclined";
inline constexpr auto SentActualGift = "SentActualGift";

/// This command is an emoji, because a client that doesn't know the command shows it as a chat message. The invisible character after the
/// emoji distinguishes the command from an emoji that a player has typed.
inline constexpr auto FriendRequestAccepted = "🤝\u2063";
inline constexpr auto RemoveMeRequest = "RemoveMeRequest";
inline constexpr auto RemoveMeResponse = "RemoveMeResponse";

inline constexpr int FirstFriendsRoom = 500000000;
inline constexpr int LastFriendsRoom = 999999998;

/// Returns whether the text is a command from a player's client or from the chat bot. A command's fields are separated by "|", and the
/// second to last field is its name.
bool IsCommandChatMessage(const QString& text);
void ExecuteCommand(const QString& text, const QString& sender);

} // namespace ChatCommands
