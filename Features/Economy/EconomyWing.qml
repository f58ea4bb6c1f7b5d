import QtQuick
import Game

/// Coins, gems and what they buy.
Item {
    anchors.fill: parent

    MarketsService {}
    CardBackService {}
}
