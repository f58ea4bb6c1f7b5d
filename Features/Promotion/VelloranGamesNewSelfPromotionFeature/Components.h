#pragma once

#include "Features/Contexts.h"

#include <optional>
#include <QStringList>

/// The addresses of the banners' pictures.
struct VelloranSelfPromotionDataList {
    using Kind = Core<Unique, AnyEvent>;
    std::optional<QStringList> DataList;
};

/// The pages that the banners open, in the same order.
struct VelloranSelfPromotionApplicationsUrlList {
    using Kind = Core<Unique>;
    std::optional<QStringList> DataList;
};

/// One in so many requests shows something.
struct VelloranSelfPromotionBreakTimesToShow {
    using Kind = Core<Unique>;
    int Value = 0;
};

struct VelloranSelfPromotionCurrentCounter {
    using Kind = Core<Unique>;
    qint64 Value = 0;
};

/// Now would be a moment for a banner.
struct ShowVelloranSelfPromotionBanner {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Beside `ShowVelloranSelfPromotionBanner`: the player has had his ad, so nothing comes in the turn of one.
struct AdWasShown {
    using Kind = Core<>;
};
