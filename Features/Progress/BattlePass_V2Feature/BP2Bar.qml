import QtQuick
import Game

/// The player's battle pass level and the progress towards the next one.
Item {
    id: meter

    required property BP2BarView progress

    height: 124

    Connections {
        target: meter.progress

        function onLevelGained() {
            jump.restart();
            sparks.Play();
        }
    }

    ProgressBar {
        id: bar

        anchors { left: medal.horizontalCenter; leftMargin: 36; right: parent.right; verticalCenter: parent.verticalCenter }
        height: 60
        value: meter.progress.fill
        fill: Theme.violet
        label.number: meter.progress.progressText
    }

    BP2Medal {
        id: medal

        anchors.left: parent.left
        width: parent.height
        level: meter.progress.shownLevel

        NumberAnimation on scale { id: jump; running: false; from: 1.8; to: 1; duration: 700; easing.type: Easing.OutBounce }
        Burst { id: sparks; x: medal.width / 2; y: medal.height / 2; count: 16; speed: 600 }
    }
}
