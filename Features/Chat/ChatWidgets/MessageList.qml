import QtQuick
import Game

/// The messages between two players, newest at the bottom.
Rectangle {
    id: messages

    /// `Rows` with `text`, `isMine` and optionally `stickerId`, newest first.
    required property var lines
    /// The text shown while there are no messages.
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
