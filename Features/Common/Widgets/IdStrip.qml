import QtQuick
import Game

/// Displays the player's ID below a caption. A tap anywhere emits `clicked`, whose handler should copy the ID. While
/// the ID is empty, taps are ignored.
Rectangle {
    id: strip

    property alias caption: caption.words
    property alias playerId: figure.text

    signal clicked()

    width: parent.width
    height: 132
    radius: Theme.radius
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    MouseArea { anchors.fill: parent; enabled: copy.visible; onClicked: strip.clicked() }

    Column {
        anchors { left: parent.left; right: copy.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }

        Label { id: caption; anchors.left: parent.left; fontSize: 30; color: Theme.textDim }
        Figure {
            id: figure
            anchors.left: parent.left
            visible: copy.visible
            color: Theme.brassLight
            font.pixelSize: text.length > 20 ? 30 : 40
        }
    }

    RoundButton {
        id: copy

        anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
        visible: strip.playerId !== ""
        persian: "کپی شناسه‌ی من"; english: "Copy my ID"; arabic: "نسخ معرّفي"
        icon: "qrc:/Assets/ChatRoom/icon-copy.svg"
        onClicked: strip.clicked()
    }
}
