import QtQuick
import Game

TestRoomInfoService {
    id: inspector

    Plug { slot: "test.tools"; TestTool { name: "Room inspector"; onClicked: { inspector.RefreshData(); panel.OpenPanel() } } }
    Plug { slot: "test.tools"; TestTool { name: "Home server"; onClicked: RealtimeOperations.TransferToHomeServer() } }
    Plug { slot: "test.tools"; TestTool { name: "Rooms over UDP"; onClicked: RealtimeOperations.TestRansferToUDPMirror() } }
    Plug { slot: "test.tools"; TestTool { name: "Rooms over TCP"; onClicked: RealtimeOperations.TestRansferToTCPMirror() } }
    Plug { slot: "test.tools"; TestTool { name: "Pause the server"; onClicked: RealtimeOperations.TestPauseServer() } }
    Plug { slot: "test.tools"; TestTool { name: "Clear the table"; onClicked: RealtimeOperations.TestClearTable() } }

    Panel {
        id: panel

        objectName: "room-inspector"
        title { persian: "Room"; english: "Room"; arabic: "Room" }

        Lazy {
            Column {
                id: list

                spacing: Theme.gap

                Repeater {
                    model: inspector.players

                    PlayerText {
                        required property var row

                        width: list.width
                        wrapMode: Text.Wrap
                        text: row.text
                        color: row.hasLeft ? Theme.ruby : Theme.jade

                        MouseArea { anchors.fill: parent; onClicked: inspector.OpenPageOf(parent.row.id) }
                    }
                }
                PlayerText { width: list.width; wrapMode: Text.Wrap; text: inspector.playerInfo }
                TestTool { width: list.width; name: "Refresh"; onClicked: inspector.RefreshData() }
            }
        }
    }
}
