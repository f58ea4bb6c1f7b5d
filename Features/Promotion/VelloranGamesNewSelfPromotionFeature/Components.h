#pragma once

#include "Features/Contexts.h"

#include <optional>
#include <QStringList>

/// The URLs of the banner pictures.
struct VelloranSelfPromotionDataList {
    using Kind = Core<Unique, AnyEvent>;
    std::optional<QStringList> DataList;
};

/// The URLs that the banners open, in the order of the pictures.
struct VelloranSelfPromotionApplicationsUrlList {
    using Kind = Core<Unique>;
    std::optional<QStringList> DataList;
};

/// Only one in `Value` `ShowVelloranSelfPromotionBanner` requests can show a banner or an ad, beginning with the first request after the
/// title data is loaded. If 0, only that first request can.
struct VelloranSelfPromotionBreakTimesToShow {
    using Kind = Core<Unique>;
    int Value = 0;
};

struct VelloranSelfPromotionCurrentCounter {
    using Kind = Core<Unique>;
    qint64 Value = 0;
};

/// A request to show a banner for another game of the studio, or an ad.
struct ShowVelloranSelfPromotionBanner {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// On a `ShowVelloranSelfPromotionBanner` entity: an ad was due at the end of the last round. This request can then only show a banner, so
/// that the player doesn't see two ads in a row.
struct AdWasShown {
    using Kind = Core<>;
};
