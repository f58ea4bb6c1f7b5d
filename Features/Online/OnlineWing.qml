import QtQuick
import Game

/// The room server and the way to an online table.
Item {
    anchors.fill: parent

    VelloranMirror {}
    RealtimeTools { anchors.fill: parent }
    PhotonAuthenticateService {}
    NewOnlineService { id: guard }
    Matchmaking {}
    PingLabels {}
    DisconnectNotice {}

    // Over the cards, not over the buttons at the edges.
    Plug {
        slot: "table.over"

        Item {
            MouseArea {
                id: prohibitor

                anchors { fill: parent; topMargin: 380; bottomMargin: 170 }
                visible: false
                opacity: 0
                onClicked: mouse => guard.TapLater(mapToItem(null, mouse.x, mouse.y))
                Component.onCompleted: guard.prohibittor = prohibitor
            }
        }
    }
}
