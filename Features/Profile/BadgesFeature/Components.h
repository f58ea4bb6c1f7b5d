#pragma once

#include "Features/Contexts.h"

/// Their names are sent, and their numbers stored.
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
    using Kind = Core<EntityEvent>;
    BadgeType Type = BadgeType::GiftedPlus1Time;
    BadgeOwner Owner = BadgeOwner::Self;
};
