import QtQuick
import Game

/// Ads, notes on new versions, notifications, and the ways to the studio. The ad mediator stands in `Main.qml`.
Item {
    anchors.fill: parent

    AdvertisementService {}
    AnalyticsOutlet {}
    SelfPromotion {}
    Reminders {}
    WhatIsNew { anchors.fill: parent }
    RateUs { anchors.fill: parent }
    ContactUs { anchors.fill: parent }
}
