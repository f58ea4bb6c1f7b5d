#pragma once

#include "Features/Profile/GiftsFeature/Components.h"

#include <functional>

/// Giving a gift takes three steps: the offer, the response, and the delivery. Each step sends the other player a message in the match
/// room, in a private chat, or in both.
namespace Gifts {

inline constexpr int PlusDays = 31;
inline constexpr int Gems = 100;

/// Sets the gift counters. `valueOf` returns the value of a counter by its name, such as "GiftsStock". The preferences and the statistics
/// use the same names.
void ApplyCounters(const std::function<int(const QString& name)>& valueOf);

/// Returns whether the player is connected only to the alternative back end (the emergency server). Players can't give gifts there, and
/// the counters can't be read.
bool IsOnEmergencyServerOnly();
/// Returns false and shows a message if the player is connected only to the emergency server, where gifts aren't available.
bool AreGiftsPossibleOrSayWhy();

/// Returns the id of the other player in the current room, or an empty string if there is none. Still returns the id after that player has
/// left the room. The id comes from the room server, because an id in the opponent's messages could be forged.
QString RoomOpponent();

void OfferTo(const QString& player);
void DeliverTo(const QString& player);
/// Updates the player's gift counters after a gift has been delivered. If the player offered the gift in the public chat room and still
/// has its page open, also announces the gift there.
void OnDelivered(const QString& player);

// The player's responses to a gift offer

void Accept(GiftType type);
void Decline();

// Messages from other players. An answer is ignored if the player hasn't offered the sender a gift, and a gift is ignored if the player
// hasn't accepted it.

enum class Response { Accepted, Declined };
void ApplyAnswer(const QString& sender, Response response);
void ReceiveGift(const QString& sender);

} // namespace Gifts
