import QtQuick
import Game

BoostedDailyRewardView {
    id: envelope

    Plug {
        slot: "menu.leftRail"
        order: 2
        shown: envelope.isOffered

        RailButton {
            icon: "qrc:/Assets/Dailies/sign-envelope.svg"
            persian: "پاکت جایزه"
            english: "Envelope"
            arabic: "الظرف"
            badge.isAlert: true
            onClicked: panel.OpenPanel()
        }
    }

    Panel {
        id: panel

        objectName: "reward-envelope"
        title { persian: "پاکت جایزه"; english: "Your envelope"; arabic: "ظرف المكافأة" }
        onActionBeforeClose: envelope.OnClosed()

        Lazy {
            Item {
                id: scene

                readonly property bool hasItem: envelope.item.picture !== undefined
                readonly property bool invitesTap: envelope.takesTaps && visible

                height: 1080
                LayoutMirroring.enabled: false
                LayoutMirroring.childrenInherit: true
                onInvitesTapChanged: if (invitesTap) hand.show()
                Component.onCompleted: if (invitesTap) hand.show()

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: paper.y - 330 + (envelope.isUnsealed ? -280 : 270)
                    source: "qrc:/Assets/Dailies/rays.svg"
                    width: 760
                    height: width
                    sourceSize: Qt.size(512, 512)
                    opacity: scene.hasItem ? 1 : 0.4
                }

                Image {
                    id: paper

                    objectName: "Open the envelope"
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: envelope.isUnsealed ? 520 : 200
                    source: `qrc:/Assets/Dailies/envelope-${envelope.isUnsealed ? "open" : "closed"}.svg`
                    sourceSize.width: 500
                    Component.onCompleted: envelope.paper = paper
                    transform: Scale {
                        origin { x: paper.width / 2; y: paper.height }
                        xScale: envelope.isSquashed ? 1.05 : 1
                        yScale: 2 - xScale

                        Behavior on xScale { NumberAnimation { duration: envelope.isSquashed ? 300 : 100 } }
                    }

                    Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutQuad } }
                }

                Column {
                    id: shown

                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 30
                    visible: scene.hasItem

                    Item {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 460
                        height: 380

                        ItemPicture { anchors.fill: parent; visible: !moving.visible; sharpness: 400; row: envelope.item }
                        StickerPicture {
                            id: moving
                            anchors.fill: parent
                            visible: stickerId >= 0
                            stickerId: envelope.item.isMoving ? envelope.item.id : -1
                        }
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        heavy: true
                        outlined: true
                        fontSize: 64
                        words: envelope.itemText
                    }
                }

                ParallelAnimation {
                    id: rising

                    NumberAnimation { target: shown; property: "y"; from: 520; to: 30; duration: 600; easing.type: Easing.OutBack }
                    NumberAnimation { target: shown; property: "scale"; from: 0.1; to: 1; duration: 600; easing.type: Easing.OutBack }
                    ScriptAction { script: sparks.Play() }
                }
                Connections { target: envelope; function onRevealed() { rising.restart(); } }

                Burst { id: sparks; x: parent.width / 2; y: 700; count: 36; speed: 1600; spread: 50; duration: 1.2 }
                TappingHand { id: hand; x: parent.width / 2 + 60; y: paper.y + 300 }
                Label {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    heavy: true
                    color: Theme.brassLight
                    words: envelope.stepsText
                }
                MouseArea { anchors.fill: parent; onClicked: envelope.OnEnvelopeClicked() }
            }
        }
    }
}
