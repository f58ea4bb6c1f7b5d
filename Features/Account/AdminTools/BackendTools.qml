import QtQuick
import Game

/// Developer tools for the back ends, including a panel for editing player accounts.
DebugItem {
    component Field: InputField {
        property string name

        width: parent.width
        height: isOneLine ? 110 : 200
        isOneLine: true
        persian: name
        english: name
        arabic: name
    }

    TestChangeServerView { id: server }
    MyPlayfabView { id: uploads }

    Plug {
        slot: "test.tools"

        TestTool { name: "Back end: " + (server.serverText || "?"); onClicked: server.check() }
    }
    Plug { slot: "test.tools"; TestTool { name: "Change the back end"; onClicked: server.ChangeServer() } }
    Plug { slot: "test.tools"; TestTool { name: "Send statistics"; onClicked: uploads.TestSendAndRecieveStatistics(true) } }
    Plug { slot: "test.tools"; TestTool { name: "Apply statistics again"; onClicked: uploads.TestSendAndRecieveStatistics(false) } }
    Plug { slot: "test.tools"; TestTool { name: "Reset the account"; onClicked: TestOperations.ResetPlayfabTest() } }
    Plug { slot: "test.tools"; TestTool { name: "Administration"; onClicked: panel.OpenPanel() } }

    Panel {
        id: panel

        objectName: "administration"
        title { persian: "Administration"; english: "Administration"; arabic: "Administration" }

        Lazy {
            Column {
                id: form

                function takeAndClearKey() {
                    const key = secret.text;
                    secret.text = "";
                    return key;
                }

                spacing: Theme.gap

                Field { id: secret; name: "Secret key, for one use" }
                Field { id: target; name: "Id of the player to change" }

                Field { id: source; name: "Id of the player to copy from" }
                TestTool {
                    width: form.width
                    name: "Copy"
                    onClicked: AdminTools.AdminCopyPlayerData(source.text, target.text, form.takeAndClearKey())
                }

                Field { id: userData; isOneLine: false; name: "User data: key=value in each line" }
                Field { id: statistics; isOneLine: false; name: "Statistics: name=number in each line" }
                TestTool {
                    width: form.width
                    name: "Write"
                    onClicked: AdminTools.AdminPlayFabUpdater(target.text, form.takeAndClearKey(), userData.text, statistics.text)
                }
            }
        }
    }
}
