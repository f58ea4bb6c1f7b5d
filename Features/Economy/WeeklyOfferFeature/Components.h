#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class offerType { avatar, border, cardBack, Sticker, UniqueCard };

/// The offers of many weeks: entries of week, kind and id joined by "-", the entries by "|".
struct WeeklyOfferMessage {
    using Kind = Core<Unique, AnyEvent>;
    QString Value;
};

/// On the entity of a catalogue's item: it is on offer this week.
struct WeeklyOffer {
    using Kind = Core<EntityEvent>;
    offerType type = offerType::avatar;
    int id = 0;
    /// Among this week's entries, from 1.
    int PostionId = 0;
};

/// Announces an offer to everybody, on an entity of its own.
struct AnyWeeklyOffer {
    using Kind = Core<AnyEvent>;
    offerType type = offerType::avatar;
    int id = 0;
    int PostionId = 0;
};

/// What is left of the week. The countdown is on the same entity.
struct WeeklyOfferTimer {
    using Kind = Core<Unique, AnyEvent>;
    int Day = 0;
    int Hour = 0;
    int Min = 0;
};
