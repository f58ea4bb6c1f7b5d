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

        readonly property bool canOnlyLeave: buttons.canDiscard && !buttons.canCollect && buttons.build <= 0 && buttons.build2 <= 0

        spacing: Theme.gap
        layoutDirection: canOnlyLeave && Language.isRightToLeft ? Qt.RightToLeft : Qt.LeftToRight

        Label {
            visible: row.canOnlyLeave
            height: 96
            heavy: true
            fontSize: 36
            color: Theme.brassLight
            persian: "کارت‌ها را انتخاب کنید، یا"
            english: "Choose cards, or"
            arabic: "اختر الأوراق، أو"
        }
        QuietButton {
            visible: buttons.canDiscard
            width: 240
            height: 104
            persian: "رها کنید"
            english: "Leave it"
            arabic: "اتركها"
            onClicked: buttons.ClickOnDiscard()
        }
        PushButton {
            visible: buttons.canCollect
            width: 240
            height: 104
            persian: "بردارید"
            english: "Collect"
            arabic: "اجمع"
            onClicked: buttons.ClickOnCollect()
        }
        Build { objectName: "Build"; value: buttons.build; onClicked: buttons.ClickOnBuild() }
        Build { value: buttons.build2; onClicked: buttons.ClickOnBuild2() }
    }
}
