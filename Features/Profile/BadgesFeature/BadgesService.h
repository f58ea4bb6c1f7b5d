#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <optional>
#include <QVariantMap>

/// The small pictures that mark a player. An opponent's are his own claims: they are shown, and allow nothing.
namespace BadgesService {

/// Oldest first, without those that end with this frame.
std::vector<CoreEntity> Of(BadgeOwner owner);
CoreEntity Find(BadgeType type, BadgeOwner owner = BadgeOwner::Self);
/// It takes the place of the one of its type that the owner has.
void Give(BadgeType type, BadgeOwner owner = BadgeOwner::Self, const QString& extraData = {});
void Test_CreateAllBadges();

/// The ten fields that go with every line in a chat room.
QString CreateBadgesString();

/// As opponents tell each other.
QString NameOf(BadgeType type);
/// By its name in either case, or by its number.
std::optional<BadgeType> TypeOf(const QString& word);

/// "picture" and "description".
QVariantMap RowOf(BadgeType type, const QString& extraData = {});

struct GiftTier {
    int Given;
    BadgeType Type;
};
inline constexpr GiftTier GiftTiers[] = {{1, BadgeType::GiftedPlus1Time}, {3, BadgeType::GiftedPlus3Times},
    {5, BadgeType::GiftedPlus5Times}, {10, BadgeType::GiftedPlus10Times}, {50, BadgeType::GiftedPlus50Times},
    {100, BadgeType::GiftedPlus100Times}, {1000, BadgeType::GiftedPlus1000Times}};

} // namespace BadgesService
