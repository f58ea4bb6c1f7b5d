#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Messages between opponents identify badges by number or by the name that `BadgesService::NameOf` returns, so don't change either.
enum class BadgeType {
    GiftedPlus1Time,
    GiftedPlus3Times,
    GiftedPlus5Times,
    GiftedPlus10Times,
    GiftedPlus50Times,
    PlusAccount1Month,
    PlusAccount3Months,
    Moderator,
    SpecialPerson,
    WeeklyTop3,
    Season1Legend,
    GiftedPlus100Times,
    GiftedPlus1000Times,
    ChatModerator,
    Season2Legend,
    SeasonsLegend,
    LegendaryTester,
    ChatroomMaster,
};

enum class BadgeOwner { Self, Opponent };

struct Badge {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    BadgeType Type = BadgeType::GiftedPlus1Time;
    BadgeOwner Owner = BadgeOwner::Self;
    /// For the player's own badges, the style of a `SpecialPerson`, the number of seasons of a `SeasonsLegend`, or the level of a
    /// `ChatroomMaster`. Empty for the opponent's badges.
    QString ExtraData;
};

/// The player has just tapped this badge. If it is their own, descriptions of the opponent's badges are hidden, and vice versa.
struct BadgeClicked {
    using Kind = Core<AnyEvent, RemovedAfterFrame>;
};
