import QtQuick
import Game

/// The local player's portrait and name, shown at the table.
OwnSeatView {
    id: seat

    readonly property string shownName: name || ["شما", "You", "أنت"][Language.current] || "You"

    width: 530
    height: 150

    Rectangle {
        anchors { fill: parent; leftMargin: 60; topMargin: 12; bottomMargin: 12 }
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }
    }

    Portrait { avatar: seat.avatar; border: seat.border; level: seat.level; MyDivisionBadge {} }

    PlayerText {
        // A smaller margin leaves more space for a long name.
        anchors { fill: parent; leftMargin: implicitWidth > 280 ? 156 : 172; rightMargin: 78 }
        text: seat.shownName
        font { bold: true; pixelSize: 38 }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 28
    }
    Column { x: 172; y: 100; Slot { name: "player.sign" } }
}
