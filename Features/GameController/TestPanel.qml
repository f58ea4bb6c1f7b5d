import QtQuick
import Game

/// Tools for developers, behind a button at the edge of the screen.
DebugItem {
    id: tools

    property string address

    component Tool: PushButton {
        property string name

        width: parent.width
        height: 100
        face: Theme.feltLight
        edge: Theme.night
        ink: Theme.text
        persian: name
        english: name
        arabic: name
    }

    RoundButton {
        anchors { left: parent.left; leftMargin: -30; verticalCenter: parent.verticalCenter }
        icon: "qrc:/Assets/icon-bug.svg"
        name: "Test panel"
        onClicked: panel.OpenPanel()
    }

    Panel {
        id: panel

        objectName: "test"
        title { persian: "Test"; english: "Test"; arabic: "Test" }

        Tool { name: "Next language"; onClicked: TestOperations.OnTestLanguage() }
        Tool { name: "Points at the table"; onClicked: TestOperations.TestGamePoints() }
        Tool { name: "Pause and resume"; onClicked: TestOperations.SimulatePause(true) }
        Tool { name: "Delete all preferences"; onClicked: TestOperations.DelPrefs() }
        Tool { name: tools.address || "Network address"; onClicked: tools.address = TestOperations.GetMacAdress() }
    }
}
