import QtQuick
import Game

/// Developer tools, opened with a button at the edge of the screen.
DebugItem {
    id: tools

    property string address

    RoundButton {
        icon: "qrc:/Assets/Icons/icon-bug.svg"
        persian: english; english: "Test panel"; arabic: english
        onClicked: panel.OpenPanel()
        transform: Translate { x: 18 }

        MyCustomPositioner { position: MyCustomPositioner.AttachToLeft }
    }

    Panel {
        id: panel

        objectName: "test"
        title { persian: "Test"; english: "Test"; arabic: "Test" }

        Lazy {
            Column {
                id: list

                spacing: Theme.gap

                TestTool { width: list.width; name: "Next language"; onClicked: TestOperations.OnTestLanguage() }
                TestTool { width: list.width; name: "Connect to the chat"; onClicked: TestOperations.ConnectToChatRoom() }
                TestTool { width: list.width; name: "Spam the chat"; onClicked: TestOperations.SpamChat() }
                TestTool { width: list.width; name: "Points at the table"; onClicked: TestOperations.TestGamePoints() }
                TestTool { width: list.width; name: "Drop out of the match"; onClicked: TestOperations.TestCreatePlayerDisconnected() }
                TestTool { width: list.width; name: "Pause and resume"; onClicked: TestOperations.SimulatePause(true) }
                TestTool { width: list.width; name: "Delete all preferences"; onClicked: TestOperations.DelPrefs() }
                TestTool {
                    width: list.width
                    name: tools.address || "Network address"
                    onClicked: tools.address = TestOperations.GetMacAdress()
                }
                Slot { name: "test.tools"; itemWidth: list.width }
            }
        }
    }
}
