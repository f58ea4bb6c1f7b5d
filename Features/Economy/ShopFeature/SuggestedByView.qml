import QtQuick
import Game

/// Marks a product that the studio recommends. A tap shows the word "Recommended".
RoundButton {
    width: 72
    height: 72
    persian: "پیشنهاد ما"; english: "Recommended"; arabic: "اقتراحنا"
    icon: "qrc:/Assets/Icons/icon-spark.svg"
    onClicked: showing.restart()

    Rectangle {
        anchors { right: parent.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        width: hint.width + 44
        height: 64
        radius: 32
        color: Theme.brass
        scale: 0

        Label {
            id: hint
            anchors.centerIn: parent
            heavy: true
            fontSize: 30
            color: Theme.textDark
            persian: "پیشنهاد ما"
            english: "Recommended"
            arabic: "اقتراحنا"
        }

        SequentialAnimation on scale {
            id: showing

            running: false

            NumberAnimation { to: 1; duration: 200 }
            PauseAnimation { duration: 3000 }
            NumberAnimation { to: 0; duration: 200 }
        }
    }
}
