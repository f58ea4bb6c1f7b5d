#pragma once

#include "Features/Contexts.h"

#include <optional>
#include <QStringList>

/// The URLs of the banner images.
struct VelloranSelfPromotionDataList {
    using Kind = Core<Unique, AnyEvent>;
    std::optional<QStringList> DataList;
};

/// The URLs that the banners open, in the order of the banner images.
struct VelloranSelfPromotionApplicationsUrlList {
    using Kind = Core<Unique>;
    std::optional<QStringList> DataList;
};

/// Determines which `ShowVelloranSelfPromotionBanner` requests can show a banner or an ad: the first one after `TitleData` is loaded, and
/// then every `Value`-th one. With 6, these are the first, the seventh, the thirteenth and so on. With 0, it is only the first.
struct VelloranSelfPromotionBreakTimesToShow {
    using Kind = Core<Unique>;
    int Value = 0;
};

struct VelloranSelfPromotionCurrentCounter {
    using Kind = Core<Unique>;
    qint64 Value = 0;
};

/// A request to show an ad, or a banner for one of the studio's other games.
struct ShowVelloranSelfPromotionBanner {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Marks a `ShowVelloranSelfPromotionBanner` request that must not show an ad, because the player may already have seen one at the end of
/// the last round.
struct AdWasShown {
    using Kind = Core<>;
};
