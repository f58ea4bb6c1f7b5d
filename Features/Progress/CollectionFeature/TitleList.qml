import QtQuick
import Game

/// The titles that players can buy or earn. Opponents see the selected title under the player's name.
CatalogueView {
    id: view

    kind: CatalogueView.Titles

    ListView {
        anchors { fill: parent; topMargin: 104 }
        clip: true
        spacing: 14
        model: view.items

        delegate: Rectangle {
            id: line

            required property var row

            objectName: "item-" + row.id
            width: ListView.view.width
            height: 120
            radius: Theme.radius
            color: touch.pressed ? Theme.feltLight : row.isOwned ? Theme.panelLight : Theme.night
            border { width: row.isWorn ? 6 : 2; color: row.isWorn ? Theme.brass : Theme.panelEdge }

            Label {
                anchors { left: parent.left; leftMargin: 36; verticalCenter: parent.verticalCenter }
                words: line.row.name
                heavy: true
                color: line.row.isOwned ? Theme.brassLight : Theme.text
            }

            Row {
                anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
                spacing: 20

                LevelRequirement { anchors.verticalCenter: parent.verticalCenter; row: line.row }
                ItemPrice { visible: !line.row.isOwned && line.row.hasPrice; row: line.row; size: 36; spacing: 20 }
                Label { id: tag; visible: !line.row.isOwned && !line.row.hasPrice; words: line.row.tag; fontSize: 32; color: "white" }
                Image {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: tag.visible && line.row.isForAchievement
                    source: "qrc:/Assets/Icons/trophy.svg"
                    sourceSize.height: 44
                }
                Label {
                    visible: line.row.isOwned && !line.row.isWorn
                    persian: " برای انتخاب کلیک کنید"
                    english: "Select"
                    arabic: "اختر"
                    fontSize: Theme.smallSize
                }
                CheckMark { visible: line.row.isWorn }
            }

            MouseArea { id: touch; anchors.fill: parent; onClicked: view.ClickMe(line.row.id) }

            SequentialAnimation {
                id: flash

                ColorAnimation { target: tag; property: "color"; to: "red"; duration: 1000 }
                ColorAnimation { target: tag; property: "color"; to: "white"; duration: 1000 }
            }
            Connections { target: view; function onWithheld(id) { if (id === line.row.id) flash.restart(); } }
        }
    }

    RoundButton {
        id: help

        width: 80
        height: 80
        persian: "لقب چیست؟"; english: "What is a title?"; arabic: "ما هو اللقب؟"
        icon: "qrc:/Assets/Icons/icon-help.svg"
        anchors.left: parent.left
        onClicked: explanation.start()
    }

    Label {
        anchors { left: help.right; right: parent.right; leftMargin: Theme.gap; verticalCenter: help.verticalCenter }
        horizontalAlignment: Text.AlignLeft
        fontSize: Theme.smallSize
        color: explanation.running ? Theme.brassLight : Theme.textDim
        persian: explanation.running ? "لقب‌ها را بخرید یا با کسب افتخارات بگیرید." : "حریف، لقبتان را زیر نامتان می‌بیند."
        english: explanation.running ? "Buy titles, or earn them with achievements." : "Opponents see your title under your name."
        arabic: explanation.running ? "اشتر الألقاب أو اكسبها بالإنجازات." : "يرى الخصم لقبك تحت اسمك."
    }

    Timer { id: explanation; interval: 5000 }
}
