import QtQuick
import Game

/// The rows of a room, the newest at the bottom. It follows new rows while the reader is near them, and else offers
/// the way back:
///
///     ChatRowList { rows: view.rows; onSenderClicked: row => view.OnClicked(row.id) }
Item {
    id: room

    /// `Rows` of `ChatRows::RowOf`, the newest first.
    required property var rows
    property bool offersInvitations: false
    /// From 0 at the newest row to 1 at the oldest.
    readonly property real scrolled: list.contentHeight > list.height ? 1 - (list.contentY - list.originY) / (list.contentHeight - list.height) : 0
    /// So near to the newest row it follows new ones.
    property real followedShare: 0.2
    /// A tenth of a page. No share counts for more, as that of a long talk is pages. It is less than two rows, because the list only
    /// guesses the heights of those that are out of sight.
    readonly property real nearest: list.height / 10 / Math.max(1, list.contentHeight - list.height)
    readonly property bool isNotOnLastMessage: scrolled > Math.min(0.017, nearest) && !glide.running
    property int jumpToPresentMessageNumber: 0
    // Kept here, as QML makes a new function object each time that a method is looked up, which is for every row.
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
        // Without a model nothing is pooled: a pooled row would come back to the next model as it was.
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
