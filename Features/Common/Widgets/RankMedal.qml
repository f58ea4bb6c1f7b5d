import QtQuick
import Game

/// A place on a board. The first three are of gold, silver and bronze.
Rounded {
    id: medal

    property string place
    /// The text on the medal. It differs from the place where several places share one medal.
    property var words: ({ persian: place, english: place, arabic: place })
    /// How wide a long number may be.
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
