import QtQuick
import Game

/// The notification that appears when the player completes a challenge.
Notice {
    id: granted

    required property DailyChallengeView view
    readonly property int operationTime: 500

    Item {
        id: group

        Label {
            anchors { left: parent.left; leftMargin: Theme.gap; right: prize.left; rightMargin: 40; verticalCenter: parent.verticalCenter }
            heavy: true
            fontSize: 38
            color: Theme.brassLight
            persian: "چالش انجام شد!"
            english: "Challenge complete!"
            arabic: "اكتمل التحدي!"
        }

        Item {
            id: prize

            anchors { right: parent.right; rightMargin: 60 }
            width: 220
            height: parent.height

            ChallengePrize { anchors.centerIn: parent; scale: 0.62; gems: granted.view.gems }
            Burst { id: hit; x: prize.width / 2; y: prize.height / 2; count: 30; length: 2.4; speed: 600; gravity: 200 }
        }

        Connections { target: granted; function onAppeared() { showing.restart(); } }

        SequentialAnimation {
            id: showing

            paused: running && !granted.isUp

            PropertyAction { target: prize; property: "scale"; value: 1 }
            PropertyAction { target: prize; property: "y"; value: 0 }
            ParallelAnimation {
                NumberAnimation { target: group; property: "opacity"; from: 0.5; to: 1; duration: granted.operationTime }
                NumberAnimation { target: group; property: "scale"; from: 3; to: 1; duration: granted.operationTime }
            }
            PauseAnimation { duration: 1000 }
            ScriptAction { script: hit.Play() }
            NumberAnimation { target: prize; property: "scale"; to: 1.5; duration: granted.operationTime; easing.type: Easing.OutBack }
            PauseAnimation { duration: 2000 }
            ParallelAnimation {
                NumberAnimation { target: prize; property: "y"; to: -160; duration: granted.operationTime; easing.type: Easing.InBack }
                NumberAnimation { target: group; property: "opacity"; to: 0; duration: 2 * granted.operationTime }
            }
        }
    }
}
