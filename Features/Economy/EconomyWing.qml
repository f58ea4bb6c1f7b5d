import QtQuick
import Game

/// Coins, gems and what they buy.
Item {
    anchors.fill: parent

    MarketsService {}
    CardBackService {}

    BalancePictures { onShopWanted: tab => shop.OpenAt(tab) }
    PlusPictures { id: plus; onShopWanted: tab => shop.OpenAt(tab) }
    Shop { id: shop; plusHeader: plus.header }
    Bundle {}
    WeeklyOffers {}
    VideoOffer {}
    ItemPurchase {}
    CardFaces {}
    ChatRulesCheck {}
}
