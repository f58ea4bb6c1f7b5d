#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Messages between opponents identify badges by name or by number, so neither must change.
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
    /// The style of a special person, the number of seasons of a legend, or the level in the chat room.
    QString ExtraData;
};

/// On a badge that was just tapped. The view of the other player's badges then hides its description.
struct BadgeClicked {
    using Kind = Core<AnyEvent, RemovedAfterFrame>;
};
