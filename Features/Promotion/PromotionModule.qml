import QtQuick
import Game

/// Ads, analytics, notifications, notes on new versions, ratings, and ways to contact the studio. `AdMediator`, which
/// shows the full-screen ads, is in `Main.qml` instead, where it is drawn above all modules.
Item {
    anchors.fill: parent

    AdvertisementService {
        id: ads

        Plug { slot: "test.tools"; order: 51; TestTool { name: "Test video"; onClicked: ads.ShowTestVideo() } }
        Plug { slot: "test.tools"; order: 52; TestTool { name: "Test banners on"; onClicked: ads.TESTSetTestMode(true) } }
        Plug { slot: "test.tools"; order: 53; TestTool { name: "Test banners off"; onClicked: ads.TESTSetTestMode(false) } }
    }
    AnalyticsOutlet {}
    SelfPromotion {}
    Reminders {}
    WhatIsNew { anchors.fill: parent }
    RateUs { anchors.fill: parent }
    ContactUs { anchors.fill: parent }
}
