import QtQuick
import Game

/// A tile for selecting a table. It shows the table's game mode, entry fee and prize, and the player's progress there.
Rectangle {
    id: tile

    required property GameModeVeiw table
    /// The part of the tile's height that exceeds 410. It is used for larger text and more spacing.
    readonly property real spareHeight: Math.max(0, height - 410)

    objectName: "table-" + table.tableId
    radius: Theme.radius
    color: table.isCurrent ? Theme.panelLight : Theme.panel
    scale: touch.pressed ? 0.97 : 1
    Accessible.role: Accessible.Button
    Accessible.name: mode[Language.name]
    Accessible.onPressAction: ScreenReader.Press(tile)

    Behavior on scale { NumberAnimation { duration: Theme.quick } }

    Connections {
        target: tile.table

        function onProgressed() {
            levelEnd.stop();
            progress.restart();
        }
        function onLevelReached() {
            progress.stop();
            levelEnd.restart();
        }
    }

    component Amount: Row {
        property alias icon: icon.source
        property alias number: number.number
        property alias color: number.color

        spacing: 6

        Image { id: icon; anchors.verticalCenter: parent.verticalCenter; sourceSize.height: 36 }
        Digits { id: number; fontSize: 32 + tile.spareHeight / 24 }
    }

    component Term: Item {
        property alias caption: caption
        default property alias amounts: amounts.data

        width: (tile.width - 24) / 2
        height: 84

        Label {
            id: caption
            anchors.horizontalCenter: parent.horizontalCenter
            heavy: true
            fontSize: 28 + tile.spareHeight / 30
            color: Theme.textDim
        }
        Row {
            id: amounts

            anchors.horizontalCenter: parent.horizontalCenter
            y: caption.height - 5
            spacing: 10
            scale: Math.min(1, (parent.width - 24) / width)
        }
    }

    Image {
        id: picture

        width: parent.width
        // In a wide window, tiles are wider but not taller. The limit leaves room for the text below the picture.
        height: Math.min(width * 170 / 400, tile.height - 180)
        fillMode: Image.PreserveAspectCrop
        verticalAlignment: Image.AlignBottom
        sourceSize: Qt.size(500, 212)
        asynchronous: true
        source: tile.table.myTableImage
    }

    Rectangle {
        id: band

        anchors { left: parent.left; right: parent.right; bottom: picture.bottom; bottomMargin: 36 - height }
        height: 60 + tile.spareHeight / 5
        color: Theme.night

        Label {
            id: mode

            anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            words: TableNames.names[tile.table.myMode]
            heavy: true
            fontSize: 34
        }
        Label {
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            words: TableNames.terms[tile.table.myMode]
            heavy: true
            fontSize: 28
            color: Theme.textDim
        }
    }

    Rounded {
        anchors { right: parent.right; top: parent.top; margins: 14 }
        visible: tile.table.extraScore >= 1
        width: bonus.implicitWidth + 28
        height: 44
        radius: height / 2
        color: Theme.ruby
        border { width: 2; color: Theme.ivory }

        Digits { id: bonus; anchors.centerIn: parent; fontSize: 28; number: tile.table.extraScore + "% +" }
    }

    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: (band.y + band.height + tile.height - height) / 2
        spacing: 6 + tile.spareHeight / 4

        Row {
            Term {
                caption { persian: "ورودی"; english: "Entry"; arabic: "الدخول" }

                Amount { icon: "qrc:/Assets/Icons/coin.svg"; number: tile.table.entryCoin }
                Amount { icon: "qrc:/Assets/Icons/gem.svg"; number: tile.table.entryGem; visible: tile.table.entryGem !== 0 }
            }
            Term {
                caption { persian: "جایزه"; english: "Prize"; arabic: "الجائزة" }

                Amount { icon: "qrc:/Assets/Icons/trophy.svg"; number: tile.table.winReward; color: Theme.brassLight }
            }
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8

            Repeater {
                model: tile.table.medals.length

                Medal {
                    id: medal

                    readonly property color won: tile.table.medals[index]

                    width: 48
                    onWonChanged: {
                        appearance.stop();
                        scale = 1;
                        if (index !== tile.table.newestMedal) {
                            color = won;
                            return;
                        }
                        coloring.to = won;
                        appearance.start();
                    }
                    Component.onCompleted: color = won

                    SequentialAnimation {
                        id: appearance

                        // Keeps an existing medal visible for a moment before the next medal replaces it.
                        NumberAnimation { target: medal; property: "scale"; from: medal.color.a < 1 ? 0 : 1; to: from; duration: 300 }
                        ParallelAnimation {
                            NumberAnimation { target: medal; property: "scale"; from: 0; to: 1; duration: 300; easing.type: Easing.OutBack }
                            ColorAnimation { id: coloring; target: medal; property: "color"; duration: 500 }
                        }
                    }
                }
            }

            ProgressBar {
                id: bar

                anchors.verticalCenter: parent.verticalCenter
                width: tile.width - 340
                height: 24
                Component.onCompleted: value = tile.table.progress

                NumberAnimation {
                    id: progress
                    target: bar
                    property: "value"
                    to: tile.table.progress
                    duration: 1000
                    easing.type: Easing.OutQuad
                }
                SequentialAnimation {
                    id: levelEnd

                    NumberAnimation { target: bar; property: "value"; to: 1; duration: 300; easing.type: Easing.OutQuad }
                    NumberAnimation {
                        target: bar
                        property: "value"
                        from: 0
                        to: tile.table.progress
                        duration: 300
                        easing.type: Easing.OutQuad
                    }
                }
            }
        }
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border { width: 2; color: Theme.panelEdge }
    }

    Rectangle {
        anchors { fill: parent; margins: -5 }
        radius: Theme.radius + 8
        color: "transparent"
        border { width: 8; color: Theme.brass }
        opacity: tile.table.isCurrent ? 1 : 0
        visible: opacity > 0

        Behavior on opacity { NumberAnimation { duration: tile.table.isCurrent ? 300 : 200 } }
    }

    MouseArea { id: touch; anchors.fill: parent; onClicked: tile.table.ChoseMe() }
}
