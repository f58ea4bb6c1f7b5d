#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <optional>
#include <QVariantMap>

/// Badges are small images for a player's achievements and roles, such as moderator. The opponent's badges aren't verified, so never use
/// them to check permissions.
namespace BadgesService {

/// Returns the owner's badges, oldest first. Omits badges that are marked as `Destroyed`.
std::vector<CoreEntity> BadgesOf(BadgeOwner owner);
CoreEntity FindBadge(BadgeType type, BadgeOwner owner = BadgeOwner::Self);
/// Gives the owner a badge. An existing badge of the same type is replaced.
void GiveBadge(BadgeType type, BadgeOwner owner = BadgeOwner::Self, const QString& extraData = {});
void Test_CreateAllBadges();

/// Returns the player's badges as ten values separated by ",". Each value stands for one badge, or for a group of similar badges such as
/// those for giving gifts. The string is sent with the player's messages in a chat room.
QString CreateBadgesString();

/// Returns the name that identifies the badge in messages between opponents. Some badges, such as `SpecialPerson`, are also stored under
/// this name in the user data.
QString NameOf(BadgeType type);
/// Returns the badge type with this name or number. Names are case-insensitive.
std::optional<BadgeType> TypeOf(const QString& nameOrNumber);

/// Returns the image of the badge as "picture" and its text as "description".
QVariantMap PresentationOf(BadgeType type, const QString& extraData = {});

/// The level of a chat moderator who is on probation.
inline constexpr int ModeratorOnTrial = 6;

struct GiftTier {
    int Given;
    BadgeType Type;
};
inline constexpr GiftTier GiftTiers[] = {{1, BadgeType::GiftedPlus1Time}, {3, BadgeType::GiftedPlus3Times},
    {5, BadgeType::GiftedPlus5Times}, {10, BadgeType::GiftedPlus10Times}, {50, BadgeType::GiftedPlus50Times},
    {100, BadgeType::GiftedPlus100Times}, {1000, BadgeType::GiftedPlus1000Times}};

} // namespace BadgesService
