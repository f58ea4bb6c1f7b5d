#pragma once

#include "Features/Contexts.h"

enum class VideoOfferingType { ExtraCreditsOnNextWin, Collector, Credit, Gem };

/// The prize that the player can get now for watching a video. The countdown of the offer is on the same entity.
struct CurrentVideoOffering {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
    /// The number of coins if the type is `Credit`. It is calculated from the player's balance when the offer is made.
    int Coins = 0;
};

/// A prize that the player has received for watching a video. Kept until the application exits, so that `DrawPrize` doesn't choose
/// `Collector` or `ExtraCreditsOnNextWin` again.
struct VideoOfferingPrize {
    using Kind = Core<AnyEvent>;
    VideoOfferingType Type = VideoOfferingType::Credit;
    int Coins = 0;
};

/// Set when a prize is offered, and removed when the main menu appears.
struct AlreadyOfferedVideoOffering {
    using Kind = Core<Unique>;
};
