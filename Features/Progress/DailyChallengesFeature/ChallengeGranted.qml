import QtQuick
import Game

/// The ribbon that tells of a completed challenge. It takes no taps, so the match goes on beneath it.
Item {
    id: granted

    required property DailyChallengeView view
    readonly property int operationTime: 500

    Connections {
        target: granted.view

        function onCompleted() {
            ribbon.active = true;
            ribbon.item.play();
        }
    }

    Loader {
        id: ribbon

        anchors.horizontalCenter: parent.horizontalCenter
        active: false
        sourceComponent: Rectangle {
            id: plate

            function play() { showing.restart(); }

            width: 760
            height: 290
            visible: showing.running
            radius: Theme.sheetRadius
            color: Theme.panel
            border { width: 5; color: Theme.brass }

            Label {
                y: 20
                width: parent.width
                heavy: true
                fontSize: 48
                color: Theme.brassLight
                persian: "چالش انجام شد!"
                english: "Challenge complete!"
                arabic: "اكتمل التحدي!"
            }
            ChallengePrize { id: prize; anchors.horizontalCenter: parent.horizontalCenter; gems: granted.view.gems }
            Burst { id: hit; x: 380; y: 190; count: 30; length: 2.4; speed: 1100; gravity: 500 }

            SequentialAnimation {
                id: showing

                PropertyAction { target: prize; property: "scale"; value: 1 }
                PropertyAction { target: prize; property: "y"; value: 140 }
                ParallelAnimation {
                    NumberAnimation { target: plate; property: "opacity"; from: 0.5; to: 1; duration: granted.operationTime }
                    NumberAnimation { target: plate; property: "scale"; from: 3; to: 1; duration: granted.operationTime }
                    NumberAnimation { target: plate; property: "y"; from: 1100; to: 600; duration: granted.operationTime; easing.type: Easing.OutBack }
                }
                PauseAnimation { duration: 1000 }
                ScriptAction { script: hit.Play() }
                ParallelAnimation {
                    NumberAnimation { target: prize; property: "scale"; to: 1.5; duration: granted.operationTime; easing.type: Easing.OutBack }
                    NumberAnimation { target: prize; property: "y"; to: 130; duration: granted.operationTime }
                }
                PauseAnimation { duration: 2000 }
                ParallelAnimation {
                    NumberAnimation { target: prize; property: "y"; to: -760; duration: granted.operationTime; easing.type: Easing.InBack }
                    NumberAnimation { target: plate; property: "opacity"; to: 0; duration: 2 * granted.operationTime }
                }
            }
        }
    }
}
