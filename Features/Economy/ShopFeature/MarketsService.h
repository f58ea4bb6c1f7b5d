#pragma once

#include "Engine/SceneObject.h"

#include <array>
#include <functional>

/// Holds the prices of items, and handles payments in gems.
class MarketsService : public SceneObject, public Singleton<MarketsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Charges the player `price` gems and calls `approvedAction`. If the payment fails, the player sees the reason. A call during another
    /// payment is ignored.
    void PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price);

    /// Requests the player's IP address and country from the geolocation service, and stores both in `UserIp`.
    void GetJsonData();

    int StartingCredit = 5000;
    int StartingGem = 10;
    int OnlineFriendsRoomEntryFee = 0;
    int FirstOfflineWinPrizeFee = 500;

    /// A price for each quality from `Common` to `Part2Legendary`. `GemPrice` is in gems, and the other rows are in coins.
    using PriceRow = std::array<int, 5>;
    static constexpr PriceRow CardBackPrice{5000, 15000, 50000, 100000, 250000};
    static constexpr PriceRow BordersPrice = CardBackPrice;
    static constexpr PriceRow AvatarPrice{3000, 10000, 30000, 75000, 200000};
    static constexpr PriceRow TitlePrice{2000, 5000, 15000, 40000, 100000};
    static constexpr PriceRow StickerPrice{1000, 3000, 10000, 25000, 50000};
    /// Prices in gems for the qualities from `Common` to `Part2Legendary`. Items of these qualities cost both coins and gems, except for
    /// stickers: animated stickers cost only gems, and other stickers cost only coins.
    static constexpr PriceRow GemPrice{700, 900, 1200, 1800, 2400};
    static constexpr int NewStickers_Gem_Price = 2400;
};
