import QtQuick
import Game

Panel {
    id: panel

    required property BP2View pass

    objectName: "battle-pass-quests"
    title { persian: "ماموریت‌های امروز"; english: "Today's quests"; arabic: "مهام اليوم" }

    Lazy {
        Column {
            spacing: Theme.gap

            Repeater {
                model: panel.pass.quests

                Rectangle {
                    id: quest

                    required property var row

                    width: parent.width
                    height: Math.max(184, task.height + 48)
                    radius: Theme.radius
                    color: Theme.night
                    border { width: 2; color: quest.row.isDone ? Theme.jade : Theme.panelEdge }

                    Image {
                        id: icon

                        anchors { left: parent.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                        source: quest.row.icon
                        sourceSize: Qt.size(112, 112)
                    }

                    Column {
                        id: task

                        anchors { left: icon.right; right: experience.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                        spacing: 12

                        Label {
                            width: parent.width
                            horizontalAlignment: Text.AlignLeft
                            words: quest.row.description
                            heavy: true
                            fontSize: 36
                        }
                        ProgressBar {
                            width: parent.width
                            height: 48
                            value: quest.row.isDone ? 1 : quest.row.count / quest.row.cap
                            fill: quest.row.isDone ? Theme.jade : Theme.violet
                            label {
                                number: quest.row.count + " / " + quest.row.cap
                                persian: quest.row.isDone ? "انجام شد" : label.number
                                english: quest.row.isDone ? "DONE" : label.number
                                arabic: quest.row.isDone ? "منتهي" : label.number
                            }
                        }
                    }

                    Rectangle {
                        id: experience

                        anchors { right: parent.right; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                        width: 136
                        height: 72
                        radius: 36
                        color: quest.row.isDone ? Theme.jadeDark : Theme.violetDark

                        Figure { anchors.centerIn: parent; text: quest.row.xp + " XP"; font.pixelSize: 34; color: Theme.brassLight }
                    }
                }
            }

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 16

                Label {
                    fontSize: 36
                    color: Theme.textDim
                    persian: "تا ماموریت‌های تازه"
                    english: "New quests in"
                    arabic: "مهام جديدة بعد"
                }
                Figure {
                    anchors.verticalCenter: parent.verticalCenter
                    text: panel.pass.questTime
                    font.pixelSize: 36
                    color: Theme.brassLight
                }
            }
        }
    }
}
