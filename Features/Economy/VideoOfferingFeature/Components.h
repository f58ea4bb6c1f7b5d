#pragma once

#include "Features/Contexts.h"

enum class VideoOfferingType { ExtraCreditsOnNextWin, Collector, Credit, Gem };

/// What a video would bring right now. The countdown of the offer is on the same entity.
struct CurrentVideoOffering {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
};

/// In per cent.
struct CurrentVideoOfferingChances {
    using Kind = Core<Unique>;
    int ExtraCreditsOnNextWinChance = 25;
    int CollectorChance = 25;
    int CreditChance = 25;
    /// The share of the gems.
    int LootBoxChance = 25;
};

/// A prize was taken. These stay for the whole run: the draw avoids what they name.
struct VideoOfferingPrize {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
};

/// Asks for one draw.
struct CreateVideoOffering {
    using Kind = Core<>;
};

/// An offer was made since the main menu came.
struct AlreadyOfferedVideoOffering {
    using Kind = Core<Unique>;
};

/// Marks the countdown to the offer in an offline match.
struct VideoOfferingInOfflineMatchTimer {
    using Kind = Core<Unique>;
};
