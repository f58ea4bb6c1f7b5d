import QtQuick
import Game

/// Shows the coins, gems or membership that the player has received.
Panel {
    id: panel

    property url picture
    /// The text of the window, with "%1" for the amount.
    property var what
    property int amount
    /// The amount with thousands separators.
    readonly property string figure: Number(amount).toLocaleString(Qt.locale("en_US"), "f", 0)

    panelLayer: MyCustomPanel.Questions
    sheetWidth: Math.min(width, 780)
    title { persian: "مبارکه!"; english: "It's yours!"; arabic: "مبروك!" }

    Lazy {
        Column {
            spacing: Theme.gap

            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 560
                height: 455
                source: panel.picture
                sourceSize: Qt.size(560, 455)
                asynchronous: true
            }

            Label {
                width: parent.width
                heavy: true
                fontSize: Theme.titleSize
                persian: panel.what.persian.arg(panel.figure)
                english: panel.what.english.arg(panel.figure)
                arabic: panel.what.arabic.arg(panel.figure)
            }

            PushButton {
                anchors.horizontalCenter: parent.horizontalCenter
                persian: "عالیه"
                english: "Great"
                arabic: "رائع"
                onClicked: panel.ClosePanel()
            }
        }
    }
}
