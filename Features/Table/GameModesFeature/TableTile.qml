import QtQuick
import Game

/// A table to choose: what is played there and for how much, and the medals that the player has won.
GameModeVeiw {
    id: tile

    property alias persian: mode.persian
    property alias english: mode.english
    property alias arabic: mode.arabic

    width: 402
    height: 424
    levelUpCaps: Array.from({ length: 26 }, (_, level) => level + 3)
    Accessible.role: Accessible.Button
    Accessible.name: mode.english

    onProgressed: {
        levelEnd.stop();
        progress.restart();
    }
    onLevelReached: {
        progress.stop();
        levelEnd.restart();
    }

    component Amount: Row {
        property alias icon: icon.source
        property alias number: number.number
        property alias color: number.color
        property alias size: number.fontSize

        spacing: 8

        Image {
            id: icon

            anchors.verticalCenter: parent.verticalCenter
            sourceSize.height: number.fontSize * 1.15
        }
        Digits {
            id: number

            height: fontSize * 1.4
            fontSize: 36
        }
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: Theme.felt
        border { width: 2; color: Theme.panelEdge }
    }

    Image {
        id: picture

        width: parent.width
        height: 170
        sourceSize: Qt.size(width, height)
        source: tile.myTableImage
    }

    Label {
        id: mode

        x: 20
        y: 4
        height: 40
        heavy: true
        outlined: true
        fontSize: 28
    }

    Rectangle {
        anchors { right: parent.right; top: parent.top; margins: 6; rightMargin: 12 }
        visible: tile.extraScore >= 1
        width: bonus.implicitWidth + 28
        height: 38
        radius: height / 2
        color: Theme.ruby

        Digits {
            id: bonus

            anchors.centerIn: parent
            height: parent.height
            fontSize: 26
            number: tile.extraScore + "% +"
        }
    }

    Row {
        id: medals

        anchors { horizontalCenter: parent.horizontalCenter; top: picture.bottom; topMargin: 14 }
        spacing: 14

        Repeater {
            model: tile.medals.length

            Medal {
                id: medal

                readonly property color won: tile.medals[index]

                onWonChanged: {
                    appearance.stop();
                    scale = 1;
                    if (index !== tile.newestMedal) {
                        color = won;
                        return;
                    }
                    coloring.to = won;
                    appearance.start();
                }
                Component.onCompleted: color = won

                SequentialAnimation {
                    id: appearance

                    // A better colour takes the place of a medal that is still seen for a moment.
                    NumberAnimation { target: medal; property: "scale"; from: medal.color.a < 1 ? 0 : 1; to: from; duration: 300 }
                    ParallelAnimation {
                        NumberAnimation { target: medal; property: "scale"; from: 0; to: 1; duration: 300; easing.type: Easing.OutBack }
                        ColorAnimation { id: coloring; target: medal; property: "color"; duration: 500 }
                    }
                }
            }
        }
    }

    Rectangle {
        id: bar

        property real filled: 0

        anchors { horizontalCenter: parent.horizontalCenter; top: medals.bottom; topMargin: 14 }
        width: medals.width
        height: 14
        radius: height / 2
        color: Theme.night

        Rectangle {
            visible: bar.filled > 0
            width: Math.max(height, parent.width * bar.filled)
            height: parent.height
            radius: height / 2
            color: Theme.jade
        }

        NumberAnimation { id: progress; target: bar; property: "filled"; to: tile.progress; duration: 1000; easing.type: Easing.OutQuad }
        SequentialAnimation {
            id: levelEnd

            NumberAnimation { target: bar; property: "filled"; to: 1; duration: 300; easing.type: Easing.OutQuad }
            PropertyAction { target: bar; property: "filled"; value: 0 }
        }
    }

    Amount {
        anchors { horizontalCenter: parent.horizontalCenter; top: bar.bottom; topMargin: 12 }
        icon: "qrc:/Assets/Icons/trophy.svg"
        number: tile.winReward
        color: Theme.brassLight
        size: 44
    }

    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
        width: fee.width + 48
        height: 56
        radius: height / 2
        color: Theme.night

        Row {
            id: fee

            anchors.centerIn: parent
            spacing: 20

            Amount { icon: "qrc:/Assets/Icons/coin.svg"; number: tile.entryCoin }
            Amount { icon: "qrc:/Assets/Icons/gem.svg"; number: tile.entryGem; visible: tile.entryGem !== 0 }
        }
    }

    Rectangle {
        anchors { fill: parent; margins: -5 }
        radius: Theme.radius + 5
        color: "transparent"
        border { width: 7; color: Theme.brass }
        opacity: tile.isCurrent ? 1 : 0
        visible: opacity > 0

        Behavior on opacity { NumberAnimation { duration: tile.isCurrent ? 300 : 200 } }
    }

    MouseArea {
        anchors.fill: parent
        onClicked: tile.ChoseMe()
    }
}
