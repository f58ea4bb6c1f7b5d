import QtQuick
import Game

/// The battle pass experience gained in a match, counted up on the result screen.
Rectangle {
    id: result

    required property var match
    readonly property int gained: Math.round(match.gained * count.progress)
    /// The level, with the progress towards the next one as the fractional part. Can exceed `match.maxLevel`, because
    /// the player still gains points at the highest level.
    readonly property real reachedLevels: (match.total - match.gained + gained) / match.cap

    width: 420
    height: 104
    radius: Theme.radius
    color: Theme.night
    border { width: 2; color: Theme.violet }

    CountUp { id: count; running: result.visible }

    BP2Medal {
        id: medal

        anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
        width: 88
        level: Math.min(result.match.maxLevel, Math.floor(result.reachedLevels))
    }

    Label { anchors.left: bar.left; y: 10; fontSize: 30; color: Theme.textDim; persian: "بتل پس"; english: "Battle pass"; arabic: "بتل بس" }
    Digits { anchors.right: bar.right; y: 6; number: "+" + result.gained; fontSize: 36; color: Theme.brassLight }

    ProgressBar {
        id: bar

        anchors { left: medal.right; leftMargin: 12; right: parent.right; rightMargin: Theme.gap }
        y: 62
        height: 24
        value: result.reachedLevels - medal.level
        fill: Theme.violet
    }
}
