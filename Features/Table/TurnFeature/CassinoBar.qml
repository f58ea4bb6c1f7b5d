import QtQuick
import Game

/// The buttons for ending a turn in Cassino.
CassinoButtons {
    id: buttons

    /// A note about the selected cards, such as their sum or the reason why they can't be captured. Only shown while
    /// the cards allow neither a capture nor a build.
    property var remark

    implicitWidth: row.width
    implicitHeight: row.height

    /// A button that keeps its place while it is hidden. Otherwise another button could move there just before the
    /// player taps.
    component Choice: PushButton {
        property bool isOffered

        width: 212
        height: 104
        enabled: isOffered
        opacity: isOffered ? 1 : 0
    }
    component Build: Choice {
        id: build

        property int value

        isOffered: value > 0
        face: Theme.jade
        edge: Theme.jadeDark
        Accessible.name: ({ persian: "ساختن " + value, english: caption.text, arabic: "بناء " + value })[Language.name]

        Figure { id: caption; anchors { centerIn: parent; verticalCenterOffset: -5 } text: "Build " + build.value }
    }

    Row {
        id: row

        spacing: 16
        layoutDirection: Language.isRightToLeft ? Qt.RightToLeft : Qt.LeftToRight

        Choice {
            isOffered: buttons.canCollect
            persian: "بردارید"
            english: "Collect"
            arabic: "اجمع"
            onClicked: buttons.ClickOnCollect()
        }
        Build { objectName: "Build"; value: buttons.build; onClicked: buttons.ClickOnBuild() }
        Build { value: buttons.build2; onClicked: buttons.ClickOnBuild2() }
        Choice {
            id: leaving

            isOffered: buttons.canDiscard
            face: Theme.feltLight
            edge: Theme.night
            ink: Theme.text
            persian: "بیندازید"
            english: "Leave it"
            arabic: "ارم ورقتك"
            onClicked: buttons.ClickOnDiscard()
        }
    }

    Label {
        x: Language.isRightToLeft ? leaving.width + row.spacing : 0
        width: row.width - leaving.width - row.spacing
        height: 96
        visible: buttons.canDiscard && !buttons.canCollect && buttons.build <= 0 && buttons.build2 <= 0
        horizontalAlignment: Language.isRightToLeft ? Text.AlignLeft : Text.AlignRight
        heavy: true
        fontSize: 36
        color: Theme.brassLight
        words: buttons.remark ?? { persian: "کارت‌ها را انتخاب کنید، یا", english: "Choose cards, or", arabic: "اختر الأوراق، أو" }
    }
}
