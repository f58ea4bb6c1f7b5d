import QtQuick
import Game

/// The buttons that end a turn of Cassino, in a row.
CassinoButtons {
    id: buttons

    implicitWidth: row.width
    implicitHeight: row.height

    component Build: PushButton {
        id: build

        property int value

        visible: value > 0
        width: 240
        height: 104
        face: Theme.jade
        edge: Theme.jadeDark
        Accessible.name: caption.text

        Figure { id: caption; anchors { centerIn: parent; verticalCenterOffset: -5 } text: "Build's " + build.value }
    }

    Row {
        id: row

        spacing: Theme.gap

        QuietButton {
            visible: buttons.canDiscard
            width: 240
            height: 104
            persian: "رها کن"
            english: "Leave it"
            arabic: "اتركها"
            onClicked: buttons.ClickOnDiscard()
        }
        PushButton {
            visible: buttons.canCollect
            width: 240
            height: 104
            persian: "بردار"
            english: "Collect"
            arabic: "اجمع"
            onClicked: buttons.ClickOnCollect()
        }
        Build { objectName: "Build"; value: buttons.build; onClicked: buttons.ClickOnBuild() }
        Build { value: buttons.build2; onClicked: buttons.ClickOnBuild2() }
    }
}
