import QtQuick
import Game

/// Ads, notes on new versions, and notifications.
Item {
    anchors.fill: parent

    AdvertisementService {}
}
