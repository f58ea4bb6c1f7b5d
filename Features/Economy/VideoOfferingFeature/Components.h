#pragma once

#include "Features/Contexts.h"

enum class VideoOfferingType { ExtraCreditsOnNextWin, Collector, Credit, Gem };

/// What a video would bring right now. The countdown of the offer is on the same entity.
struct CurrentVideoOffering {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
    /// For `Credit`. They stay as promised, whatever the player spends meanwhile.
    int Coins = 0;
};

/// A prize was taken. These stay for the whole run: the draw avoids what they name.
struct VideoOfferingPrize {
    using Kind = Core<AnyEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
    int Coins = 0;
};

/// An offer was made since the main menu came.
struct AlreadyOfferedVideoOffering {
    using Kind = Core<Unique>;
};
