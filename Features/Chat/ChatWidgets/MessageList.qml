import QtQuick
import Game

/// The lines of a talk between two players, the newest at the bottom.
Rectangle {
    id: messages

    /// `Rows` with `text`, `isMine` and perhaps `stickerId`, the newest first.
    required property var lines
    /// What it says while there are none.
    property var hint

    radius: Theme.radius
    color: Qt.alpha(Theme.night, 0.3)
    border { width: 2; color: Qt.alpha(Theme.panelEdge, 0.6) }

    EmptyHint {
        visible: messages.lines.count === 0 && messages.hint !== undefined
        picture: "qrc:/Assets/ChatRoom/sign-chat-room.svg"
        words: messages.hint
    }

    ListView {
        id: list

        anchors { fill: parent; margins: 20 }
        clip: true
        spacing: 12
        verticalLayoutDirection: ListView.BottomToTop
        boundsBehavior: Flickable.DragOverBounds
        model: messages.lines

        delegate: MessageBubble {
            required property var row

            width: list.width
            text: row.text
            stickerId: row.stickerId ?? -1
            isMine: row.isMine
        }
    }

    Connections { target: messages.lines; function onRowsInserted() { Qt.callLater(list.positionViewAtBeginning) } }
}
