import QtQuick
import Game

CassinoButtons {
    id: buttons

    implicitWidth: row.width
    implicitHeight: row.height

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
        PushButton {
            objectName: "Build"
            visible: buttons.build > 0
            width: 240
            height: 104
            face: Theme.jade
            edge: Theme.jadeDark
            ink: Theme.ivory
            persian: "Build's " + buttons.build
            english: "Build's " + buttons.build
            arabic: "Build's " + buttons.build
            onClicked: buttons.ClickOnBuild()
        }
        PushButton {
            visible: buttons.build2 > 0
            width: 240
            height: 104
            face: Theme.jade
            edge: Theme.jadeDark
            ink: Theme.ivory
            persian: "Build's " + buttons.build2
            english: "Build's " + buttons.build2
            arabic: "Build's " + buttons.build2
            onClicked: buttons.ClickOnBuild2()
        }
    }
}
