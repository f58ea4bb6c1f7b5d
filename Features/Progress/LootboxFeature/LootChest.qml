import QtQuick
import Game

/// A loot box with its opening animation: the box grows and shakes, then the lid comes off and the prize appears.
Item {
    id: chest

    required property LootBoxView view

    readonly property bool isSwelling: view.phase === LootBoxView.Swelling
    readonly property bool isPrizeOut: view.phase === LootBoxView.Revealing || view.phase === LootBoxView.Opened
    readonly property bool isGone: view.isClosed && view.count <= 0
    readonly property color light: [Theme.textDim, Theme.sky, Theme.brass][view.frame]
    /// The progress of the box's swelling animation, from 0 to 1.
    property real strain: 0
    /// The height of the lid, from 0 (closed) to 1.
    property real lift: isPrizeOut ? 1 : 0

    height: 980
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    NumberAnimation on strain { running: chest.isSwelling; from: 0; to: 1; duration: 1500 }
    Behavior on lift { NumberAnimation { duration: 250; easing.type: Easing.OutQuad } }

    // Blocks notices while the box is opening, until it shows its prize. Otherwise, if an ad delays the prize, a notice
    // about extra coins from a boost could reveal the prize early.
    NoticeBlocker { visible: chest.isSwelling }

    Image {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 90 - 160 * chest.lift
        visible: !chest.isGone
        source: "qrc:/Assets/Dailies/rays.svg"
        width: 820
        height: width
        sourceSize: Qt.size(512, 512)
        opacity: chest.isPrizeOut ? 1 : 0.3 + (chest.isSwelling ? 0.7 * chest.strain : 0)
        rotation: 30 * chest.strain + 30 * chest.lift
    }

    Item {
        id: box

        objectName: "Loot box"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 290 + 250 * chest.lift
        width: 560
        height: 440
        scale: (chest.isSwelling || chest.isPrizeOut ? 1.2 : 1) - 0.4 * chest.lift
        rotation: chest.isSwelling ? 7 * chest.strain * Math.sin(70 * chest.strain * chest.strain) : 0
        opacity: chest.isGone ? 0.45 : 1

        Image { source: "qrc:/Assets/Dailies/box-inside.svg"; sourceSize.width: 560; opacity: chest.lift }
        Image { source: "qrc:/Assets/Dailies/box-body.svg"; sourceSize.width: 560 }
        Image {
            y: -160 * chest.lift - (chest.isSwelling ? 22 * chest.strain : 0)
            source: "qrc:/Assets/Dailies/box-lid.svg"
            sourceSize.width: 560
            opacity: 1 - chest.lift

            FestivalMark { x: 225; y: 60; width: 110; visible: !chest.isGone; place: FestivalMarkView.LootBoxes }
        }
        MouseArea { anchors.fill: parent; enabled: chest.view.isClosed; onClicked: InputService.OnLootBoxClickedAction() }

        Behavior on scale { enabled: chest.isSwelling; NumberAnimation { duration: 1500 } }
    }

    Rectangle {
        id: prize

        anchors.horizontalCenter: parent.horizontalCenter
        y: 480
        width: 460
        height: 500
        scale: 0
        visible: scale > 0
        radius: Theme.sheetRadius
        border { width: chest.view.frame === LootBoxView.Plain ? 3 : 10; color: chest.light }
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.darker(chest.light, 2.2) }
            GradientStop { position: 1; color: Theme.night }
        }
        states: State { name: "out"; when: chest.isPrizeOut; PropertyChanges { target: prize; y: 50; scale: 1 } }
        transitions: [
            Transition {
                to: "out"
                NumberAnimation { properties: "y,scale"; duration: 2000; easing { type: Easing.OutElastic; period: 0.45 } }
            },
            Transition { from: "out"; NumberAnimation { properties: "y,scale"; duration: 250 } }
        ]

        ItemPicture { x: 40; y: 44; width: 380; height: 340; sharpness: 400; row: chest.view.prize }
        Label { y: 400; width: parent.width; heavy: true; fontSize: Theme.buttonSize; words: chest.view.prizeText }
    }

    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        visible: chest.isPrizeOut && duplicate.english !== ""
        width: duplicate.width + 80
        height: 84
        radius: 42
        color: Theme.night
        border { width: 3; color: Theme.brass }

        Label { id: duplicate; anchors.centerIn: parent; heavy: true; color: Theme.brassLight; words: chest.view.duplicateText }
    }

    Burst { id: sparks; x: parent.width / 2; y: 520; count: 44; speed: 1500; spread: 70; duration: 1.3 }
    Connections { target: chest.view; function onSparkled() { sparks.Play(); } }
}
