import QtQuick
import Game

/// Displays the last lines of the log. A button at the edge of the screen shows and hides them. Touches pass through
/// the lines.
LogViewer {
    id: log

    property bool isOpen: showsErrorsOnly

    Rectangle {
        width: parent.width
        height: parent.height * 0.3
        visible: log.isOpen && log.lines.length > 0
        color: Theme.shade

        ListView {
            anchors { fill: parent; margins: Theme.gap }
            clip: true
            interactive: false
            model: log.lines
            onCountChanged: positionViewAtEnd()
            delegate: Text {
                required property string modelData

                width: ListView.view.width
                text: modelData
                textFormat: Text.PlainText
                wrapMode: Text.Wrap
                color: Theme.text
                font { family: "Noto Sans"; pixelSize: Theme.smallSize }
            }
        }
    }

    RoundButton {
        anchors { left: parent.left; leftMargin: -30; verticalCenter: parent.verticalCenter; verticalCenterOffset: 150 }
        icon: "qrc:/Assets/Icons/icon-chat.svg"
        persian: english; english: "Log"; arabic: english
        onClicked: log.isOpen = !log.isOpen
    }
}
