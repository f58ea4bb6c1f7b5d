import QtQuick
import Game

Rounded {
    id: sign

    required property BP2View pass

    visible: pass.remainingTime.english !== ""
    width: days.width + 44
    height: 60
    radius: 30
    color: Theme.shade

    Row {
        id: days

        anchors.centerIn: parent
        spacing: 10

        Image { anchors.verticalCenter: parent.verticalCenter; source: "qrc:/Assets/Icons/icon-hourglass.svg"; sourceSize: Qt.size(36, 36) }
        Label { words: sign.pass.remainingTime; heavy: true; fontSize: Theme.smallSize }
    }
}
