import QtQuick
import Game

/// The emblem of a league with the division on it. It is briefly enlarged when the division changes.
Image {
    id: emblem

    /// The map returned by `MMRView.StandingOf`.
    required property var standing
    readonly property string division: standing.division

    width: 120
    height: width
    source: standing.emblem
    sourceSize: Qt.size(width, height)
    onDivisionChanged: if (visible) jump.restart()

    Figure {
        anchors { centerIn: parent; verticalCenterOffset: emblem.height * 0.02 }
        scale: Math.min(1, emblem.width * 0.46 / width)
        text: emblem.division
        font.pixelSize: emblem.width * 0.3
    }

    NumberAnimation { id: jump; target: emblem; property: "scale"; from: 1.5; to: 1; duration: 500; easing.type: Easing.OutBack }
}
