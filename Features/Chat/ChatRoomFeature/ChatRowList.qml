import QtQuick
import Game

/// The messages in a chat room, newest at the bottom. Near the bottom, the list scrolls to new messages automatically.
/// While the player reads older messages, a button shows the number of new ones and scrolls to the newest.
///
///     ChatRowList { rows: view.rows; onSenderClicked: row => view.OnClicked(row.id) }
Item {
    id: room

    /// `Rows` with the data from `ChatRows::RowOf`, newest first.
    required property var rows
    property bool offersInvitations: false
    /// The scroll position, from 0 at the newest row to 1 at the oldest.
    readonly property real scrolled: list.contentHeight > list.height ? 1 - (list.contentY - list.originY) / (list.contentHeight - list.height) : 0
    /// The list scrolls to new messages if `scrolled` is below this value and below `nearest`.
    property real followedShare: 0.2
    /// The value of `scrolled` after scrolling up by a tenth of the list's height. From further up, the list doesn't
    /// scroll to new messages. `followedShare` isn't enough as a limit, because it can be several pages in a long
    /// conversation.
    ///
    /// The tenth must be shorter than two rows, because the list only estimates the heights of rows out of sight.
    readonly property real nearest: list.height / 10 / Math.max(1, list.contentHeight - list.height)
    readonly property bool isNotOnLastMessage: scrolled > Math.min(0.017, nearest) && !glide.running
    property int jumpToPresentMessageNumber: 0
    // Cached, because QML creates a new function object each time a method is looked up. That would happen each time
    // the list scrolls to new rows.
    readonly property var layOut: list.forceLayout
    readonly property var showNewest: list.positionViewAtBeginning

    signal senderClicked(var row)
    signal senderHeld(var row)

    function glideToPresent() {
        glide.running = false;
        layOut.call(list);
        const from = list.contentY;
        showNewest.call(list);
        glide.to = list.contentY;
        glide.from = Math.max(from, list.contentY - list.height / 2);
        glide.running = glide.from < glide.to;
    }

    onIsNotOnLastMessageChanged: () => {
        if (!isNotOnLastMessage)
            jumpToPresentMessageNumber = 0;
    }

    Connections {
        target: room.visible ? room.rows : null

        function onRowsAboutToBeInserted() {
            if (room.isNotOnLastMessage)
                ++room.jumpToPresentMessageNumber;
            if ((room.scrolled < Math.min(room.followedShare, room.nearest) || glide.running) && !list.moving)
                Qt.callLater(room.glideToPresent);
        }
    }

    NumberAnimation { id: glide; target: list; property: "contentY"; duration: 200; easing.type: Easing.OutQuad }

    ListView {
        id: list

        objectName: "Rows of the room"
        anchors.fill: parent
        clip: true
        spacing: 14
        verticalLayoutDirection: ListView.BottomToTop
        boundsBehavior: Flickable.DragOverBounds
        // Off while the list has no model. Otherwise, pooled rows would reappear with their old contents.
        reuseItems: room.visible
        cacheBuffer: 0
        currentIndex: -1
        model: room.visible ? room.rows : null
        onDragStarted: glide.stop()

        delegate: PublicChatElement {
            width: list.width
            offersInvitation: room.offersInvitations
            ListView.onPooled: () => visible = false
            ListView.onReused: () => visible = true
            onClicked: room.senderClicked(row)
            onHeld: room.senderHeld(row)
        }
    }

    RoundButton {
        id: jump

        anchors { right: parent.right; bottom: parent.bottom; margins: 12 }
        visible: room.jumpToPresentMessageNumber > 0
        persian: "رفتن به تازه‌ترین پیام"; english: "Jump to present"; arabic: "إلى أحدث رسالة"
        icon: "qrc:/Assets/ChatRoom/icon-down.svg"
        onClicked: {
            list.cancelFlick();
            room.glideToPresent();
        }

        CountBadge { count: room.jumpToPresentMessageNumber }
    }
}
