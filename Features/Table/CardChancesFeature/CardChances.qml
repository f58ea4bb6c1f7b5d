import QtQuick
import Game

/// A button that opens and closes a list, which shows how likely the opponent is to hold certain cards. The list covers
/// the opponent's side of the table.
CardChanceView {
    id: view

    width: 96
    height: 96

    /// Uses the Arabic decimal separator in Persian and Arabic. A full stop would look like a zero, because the digit
    /// zero is a dot in these scripts.
    component Percent: Digits {
        persian: number.replace(".", "٫")
        arabic: number.replace(".", "٫")
    }

    RoundButton {
        anchors.fill: parent
        icon: "qrc:/Assets/Icons/icon-chances.svg"
        persian: "کارت‌های احتمالی حریف"; english: "Chances"; arabic: "أوراق الخصم المحتملة"
        onClicked: view.isOpen = !view.isOpen
    }

    Rectangle {
        id: list

        visible: opacity > 0
        opacity: view.isOpen ? 1 : 0
        x: (view.parent.width - width) / 2 - view.x
        y: 8 - view.y
        width: 1020
        height: sheet.height + 28
        radius: Theme.radius
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        MouseArea {
            anchors.fill: parent
            onClicked: view.isOpen = false
        }

        Column {
            id: sheet

            anchors.centerIn: parent

            Label {
                width: ranks.width
                height: 46
                heavy: true
                fontSize: 34
                color: Theme.brassLight
                persian: "حریف چه کارت‌هایی ممکن است داشته باشد؟"
                english: "What your opponent may hold"
                arabic: "ما قد يحمله خصمك"
            }
            Label {
                width: ranks.width
                height: 40
                fontSize: 28
                color: Theme.textDim
                persian: "احتمال هر کارت، و زیر آن احتمال خاجِ همان کارت"
                english: "Chance of each rank, and of its club below"
                arabic: "احتمال كل رقم، وتحته احتمال ورقته السباتي"
            }
            Grid {
                id: ranks

                width: 7 * 140
                columns: 7
                rowSpacing: 6

                Repeater {
                    // Creates the items only while the list is visible, so that updating them doesn't slow down the
                    // match.
                    model: list.visible ? 13 : 0

                    Column {
                        id: chance

                        required property int index

                        width: 140

                        MiniCard { anchors.horizontalCenter: parent.horizontalCenter; width: 42; rank: chance.index + 1 }
                        Percent { width: parent.width; height: 36; number: view.normalChances[chance.index] ?? "-"; fontSize: 30 }
                        Row {
                            anchors.horizontalCenter: parent.horizontalCenter
                            height: 32
                            spacing: 6

                            MiniCard { anchors.verticalCenter: parent.verticalCenter; width: 22; suit: "clubs"; color: Theme.textDim }
                            Percent {
                                height: parent.height
                                number: view.clubsChances[chance.index] ?? "-"
                                fontSize: 28
                                color: Theme.textDim
                            }
                        }
                    }
                }
            }
        }
    }
}
