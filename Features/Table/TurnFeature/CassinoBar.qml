import QtQuick
import Game

/// The buttons that end a turn of Cassino, in a row.
CassinoButtons {
    id: buttons

    implicitWidth: row.width
    implicitHeight: row.height

    component Build: PushButton {
        property int value
        readonly property string caption: "Build's " + value

        visible: value > 0
        width: 240
        height: 104
        face: Theme.jade
        edge: Theme.jadeDark
        ink: Theme.ivory
        persian: caption
        english: caption
        arabic: caption
    }

    Row {
        id: row

        spacing: Theme.gap

        PushButton {
            visible: buttons.canDiscard
            width: 240
            height: 104
            face: Theme.feltLight
            edge: Theme.felt
            ink: Theme.ivory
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
