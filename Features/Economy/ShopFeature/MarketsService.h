#pragma once

#include "Engine/SceneObject.h"

#include <array>
#include <functional>

/// What things cost, and the one way to spend gems.
class MarketsService : public SceneObject, public Singleton<MarketsService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Acts once the gems are spent on the back end, which may refuse; the player is told why. While one spend is
    /// under way another is ignored.
    void PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price);

    /// Asks where the player is. A good answer replaces `UserIp`.
    void GetJsonData();

    int StartingCredit = 5000;
    int StartingGem = 10;
    int OnlineFriendsRoomEntryFee = 0;
    int FirstOfflineWinPrizeFee = 500;

    /// Prices by quality: common, rare, epic, second epic, second legendary.
    using PriceRow = std::array<int, 5>;
    static constexpr PriceRow CardBackPrice{5000, 15000, 50000, 100000, 250000};
    static constexpr PriceRow BordersPrice = CardBackPrice;
    static constexpr PriceRow AvatarPrice{3000, 10000, 30000, 75000, 200000};
    static constexpr PriceRow TitlePrice{2000, 5000, 15000, 40000, 100000};
    static constexpr PriceRow StickerPrice{1000, 3000, 10000, 25000, 50000};
    /// In gems, on top of the coins, for every kind.
    static constexpr PriceRow GemPrice{700, 900, 1200, 1800, 2400};
    static constexpr int NewStickers_Gem_Price = 2400;
};
