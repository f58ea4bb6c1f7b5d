#pragma once

#include "Features/Contexts.h"

#include <QString>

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
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    BadgeType Type = BadgeType::GiftedPlus1Time;
    BadgeOwner Owner = BadgeOwner::Self;
    /// A special person's style, a legend's seasons, or the level in the chat room.
    QString ExtraData;
};

/// A badge was tapped: no other keeps its description.
struct BadgeClicked {
    using Kind = Core<AnyEvent, RemovedAfterFrame>;
};
