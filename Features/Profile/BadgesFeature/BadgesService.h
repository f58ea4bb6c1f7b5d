#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <optional>
#include <QVariantMap>

/// The small pictures that mark a player. An opponent's are his own claims: they are shown, and allow nothing.
namespace BadgesService {

/// Oldest first, without those that end with this frame.
std::vector<CoreEntity> BadgesOf(BadgeOwner owner);
CoreEntity FindBadge(BadgeType type, BadgeOwner owner = BadgeOwner::Self);
/// Gives a badge. If the owner has one of that type, it is replaced.
void GiveBadge(BadgeType type, BadgeOwner owner = BadgeOwner::Self, const QString& extraData = {});
void Test_CreateAllBadges();

/// The ten fields that go with every line in a chat room.
QString CreateBadgesString();

/// The name by which opponents tell each other of the badge.
QString NameOf(BadgeType type);
/// The type with this name, in small or capital letters, or with this number.
std::optional<BadgeType> TypeOf(const QString& nameOrNumber);

/// "picture" and "description".
QVariantMap PresentationOf(BadgeType type, const QString& extraData = {});

/// The level of a chat moderator who is on trial.
inline constexpr int ModeratorOnTrial = 6;

struct GiftTier {
    int Given;
    BadgeType Type;
};
inline constexpr GiftTier GiftTiers[] = {{1, BadgeType::GiftedPlus1Time}, {3, BadgeType::GiftedPlus3Times},
    {5, BadgeType::GiftedPlus5Times}, {10, BadgeType::GiftedPlus10Times}, {50, BadgeType::GiftedPlus50Times},
    {100, BadgeType::GiftedPlus100Times}, {1000, BadgeType::GiftedPlus1000Times}};

} // namespace BadgesService
