import QtQuick
import Game

/// Coins, gems, the shop, and items such as card faces.
Item {
    anchors.fill: parent

    MarketsService {}

    BalancePictures { id: balances; onShopWanted: tab => shop.OpenTab(tab) }
    MatchPrize { credit: balances.credit }
    NotEnoughCoins { credit: balances.credit; onShopWanted: shop.OpenTab(MarketsView.Coins) }
    PlusPictures { id: plus; onShopWanted: tab => shop.OpenTab(tab) }
    Shop { id: shop; plusHeader: plus.header }
    Bundle {}
    WeeklyOffers {}
    VideoOffer {}
    ItemPurchase {}
    CardFaces {}
}
