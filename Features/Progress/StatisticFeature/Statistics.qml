import QtQuick
import Game

StatisticsView {
    id: statistics

    /// The name of a statistic, with its online and its offline value.
    component Line: Item {
        property alias name: name.words
        property alias online: online
        property alias offline: offline
        property color ink: Theme.text

        width: parent.width
        height: 72

        Label {
            id: name

            anchors { left: parent.left; leftMargin: Theme.gap; right: online.left; verticalCenter: parent.verticalCenter }
            horizontalAlignment: Text.AlignLeft
            fontSize: 34
            color: Theme.textDim
        }

        Digits {
            id: online
            anchors { right: offline.left; verticalCenter: parent.verticalCenter }
            width: 220
            fontSize: 36
            color: parent.ink
        }
        Digits {
            id: offline
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 220
            fontSize: 36
            color: parent.ink
        }
    }

    Plug {
        slot: "profile.statistics"

        Column {
            id: sheet

            objectName: "statistics"
            width: 828
            spacing: Theme.gap

            Column {
                width: parent.width

                Line {
                    online { persian: "آنلاین"; english: "Online"; arabic: "أونلاين" }
                    offline { persian: "آفلاین"; english: "Offline"; arabic: "أوفلاين" }
                    ink: Theme.brassLight
                }

                Repeater {
                    model: statistics.results

                    Line {
                        required property int index
                        required property var row

                        name: row.name
                        online.number: row.online
                        offline.number: row.offline

                        Rounded { anchors.fill: parent; z: -1; visible: parent.index % 2 === 0; radius: 20; color: Theme.night }
                    }
                }
            }

            Flow {
                width: parent.width
                spacing: 12

                Repeater {
                    model: statistics.cards

                    Rectangle {
                        id: tile

                        required property int index
                        required property var row
                        readonly property int inLine: index < 4 ? 4 : 3

                        width: Math.floor((sheet.width - 12 * (inLine - 1)) / inLine)
                        height: 220
                        radius: 28
                        color: Theme.night

                        Image {
                            anchors.horizontalCenter: parent.horizontalCenter
                            y: 10
                            source: "qrc:/Assets/Achievements/counter-" + tile.row.id + ".svg"
                            sourceSize: Qt.size(104, 104)
                        }

                        Digits { y: 108; width: parent.width; number: tile.row.count }

                        Label {
                            anchors.horizontalCenter: parent.horizontalCenter
                            y: 164
                            scale: Math.min(1, (tile.width - 24) / width)
                            words: tile.row.name
                            fontSize: 28
                            color: Theme.textDim
                        }
                    }
                }
            }
        }
    }
}
