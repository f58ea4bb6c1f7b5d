import QtQuick
import Game

/// The frame of most windows: a sheet above the dimmed game, with a title and a close button. Its children form a
/// column below the title, and scroll if they are too tall:
///
///     Panel {
///         id: rules
///         title { persian: "…"; english: "Rules"; arabic: "…" }
///
///         Lazy { Label { persian: "…"; english: "…"; arabic: "…" } }
///     }
///
/// `rules.OpenPanel()` opens it. Layouts inside it are mirrored in Persian and Arabic.
MyCustomPanel {
    id: panel

    property alias title: title
    property real sheetWidth: Math.min(width - 2 * Theme.margin, 940)
    property bool canBeClosed: true
    /// The height that a `PanelBanner` takes up at the top.
    property real topInset: 0
    /// The height of the area at the bottom of the screen that the window leaves free.
    property real bottomInset: 0
    /// The maximum height of the content before it scrolls.
    readonly property real maximumContentHeight: height - topInset - bottomInset - 2 * Theme.margin - scroll.y - Theme.sheetMargin
    default property alias content: content.data

    width: parent.width
    height: parent.height
    panelLayer: MyCustomPanel.Windows
    hideOnStart: true
    usesSharedBlackImage: true
    isBlockingObjectInteraction: true
    clickBlackImageToClose: canBeClosed
    blackImage: dimming
    LayoutMirroring.enabled: Language.isRightToLeft
    LayoutMirroring.childrenInherit: true
    Accessible.role: Accessible.Dialog
    Accessible.name: title[Language.name]

    Rectangle {
        id: dimming

        anchors.fill: parent
        color: Theme.dimming
    }

    TouchBlocker {
        // Only a short tap outside the sheet closes the panel, not a long press or a drag.
        onPressed: tap.restart()
        onUpdated: points => {
            if (points.some(point => Math.hypot(point.x - point.startX, point.y - point.startY) > Theme.gap))
                tap.stop();
        }
        onReleased: if (tap.running && panel.clickBlackImageToClose) panel.ClosePanel()

        Timer { id: tap; interval: 800 }
    }

    Lazy {
        fills: true
        anchors.fill: sheet

        Item {
            SoftShadow { anchors.fill: parent }

            Rectangle {
                anchors.fill: parent
                radius: Theme.sheetRadius
                border { width: 2; color: Theme.panelEdge }
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.panelLight }
                    GradientStop { position: 1; color: Theme.panel }
                }
            }

            TouchBlocker {}

            Rectangle {
                anchors { right: parent.right; rightMargin: (Theme.sheetMargin - width) / 2 }
                visible: scroll.interactive
                y: scroll.y + scroll.height * Math.max(0, Math.min(scroll.visibleArea.yPosition, 1 - scroll.visibleArea.heightRatio))
                width: 10
                height: scroll.height * scroll.visibleArea.heightRatio
                radius: width / 2
                color: Theme.panelEdge
            }

            // The place for the player's turn timer, which must stay visible while the window covers the table.
            Item {
                width: sheet.crossSize
                height: width
                anchors { left: parent.left; top: parent.top; margins: Theme.gap }

                Slot { name: "window.corner"; itemWidth: sheet.crossSize }
            }

            RoundButton {
                persian: "بستن"; english: "Close"; arabic: "إغلاق"
                icon: "qrc:/Assets/Icons/icon-close.svg"
                width: sheet.crossSize
                height: width
                anchors { right: parent.right; top: parent.top; margins: Theme.gap }
                visible: panel.canBeClosed
                onClicked: panel.ClosePanel()
            }
        }
    }

    Item {
        id: sheet

        readonly property int crossSize: 80

        anchors { centerIn: parent; verticalCenterOffset: (panel.topInset - panel.bottomInset) / 2 }
        width: panel.sheetWidth
        height: scroll.y + scroll.height + Theme.sheetMargin

        Label {
            id: title

            anchors.horizontalCenter: parent.horizontalCenter
            y: Theme.sheetMargin
            width: parent.width - 2 * (Theme.sheetMargin + (panel.canBeClosed ? sheet.crossSize : 0))
            heavy: true
            fontSize: Theme.titleSize
            color: Theme.brassLight
        }

        Flickable {
            id: scroll

            anchors.horizontalCenter: parent.horizontalCenter
            y: title.y + title.height + Theme.margin
            width: parent.width - 2 * Theme.sheetMargin
            height: Math.min(content.height, panel.maximumContentHeight)
            contentHeight: content.height
            interactive: contentHeight > height
            clip: interactive
            boundsBehavior: Flickable.DragOverBounds

            Column {
                id: content

                width: parent.width
                spacing: 36
            }
        }
    }
}
