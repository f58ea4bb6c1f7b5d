import QtQuick
import Game

/// Adds a banner ad to a `Panel` or a `Page`, whose content makes room for it. Declare it as a sibling of the panel:
///
///     PanelBanner { panel: friends }
ShowBannerOnThisPanel {
    id: banner

    readonly property var advert: AdMotifs.of(motif)

    parent: panel
    y: panel.hasBars ? Theme.headerHeight : 0
    width: panel.width
    height: bannerHeight

    Binding { target: banner.panel; property: "topInset"; value: banner.bannerHeight }

    Lazy {
        fills: true
        // Hides the banner while an animation scales its window, because the animation would scale the banner too.
        visible: banner.bannerHeight > 0 && banner.panel.scale === 1

        Rectangle {
            objectName: "Banner ad"
            color: banner.advert.shade

            TouchBlocker {}

            Image {
                id: picture

                anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                source: banner.advert.picture
                sourceSize: Qt.size(128, 128)
            }

            Column {
                anchors { left: picture.right; right: mark.left; verticalCenter: parent.verticalCenter }

                Label { width: parent.width; words: banner.advert.title; heavy: true; color: Theme.brassLight }
                Label { width: parent.width; words: banner.advert.line; fontSize: Theme.smallSize }
            }

            AdMark { id: mark; anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter } }
        }
    }
}
