import QtQuick
import Game

/// Displays a position on a leaderboard. The medals of the first three positions are gold, silver and bronze.
Rounded {
    id: medal

    property string place
    /// The text on the medal: a position, or a range such as "11–100".
    property var words: ({ persian: place, english: place, arabic: place })
    /// Wider text is scaled down to this width.
    property int maximumTextWidth: 88
    readonly property var metal: [Theme.brass, "#cfd8dc", "#cd8a52"][place - 1]

    width: 72
    height: width
    radius: width / 2
    color: metal ?? "transparent"

    Label {
        anchors.centerIn: parent
        scale: Math.min(1, medal.maximumTextWidth / width)
        heavy: true
        words: medal.words
        color: medal.metal ? Theme.textDark : Theme.textDim
    }
}
