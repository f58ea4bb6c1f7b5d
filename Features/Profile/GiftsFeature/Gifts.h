#pragma once

#include "Features/Profile/GiftsFeature/Components.h"

#include <functional>

/// A gift takes three messages, in the room or in private: the offer, the answer, and the gift itself.
namespace Gifts {

inline constexpr int PlusDays = 31;
inline constexpr int Gems = 100;

/// Preferences and statistics have the same names for the counters.
void ApplyCounters(const std::function<int(const QString& name)>& valueOf);

/// Only the alternative back end is there, at which nothing can be given and the counters can't be read.
bool IsOnEmergencyServerOnly();
/// Returns whether gifts can be given and received, or tells the player that only the alternative back end is there.
bool AreGiftsPossibleOrSayWhy();

/// The other player of the room as the server knows him, whatever he says of himself. Empty outside a room.
QString RoomOpponent();

void OfferTo(const QString& player);
void DeliverTo(const QString& player);
/// The gift has arrived. Only now it leaves the player's stock.
void OnDelivered(const QString& player);

// The player's answer to who offers one.

void Accept(GiftType type);
void Decline();

// What another player has said. It counts only if it was his to say.

enum class Response { Accepted, Declined };
void ApplyAnswer(const QString& sender, Response response);
void ReceiveGift(const QString& sender);

} // namespace Gifts
