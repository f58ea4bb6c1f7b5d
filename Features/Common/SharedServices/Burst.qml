import QtQuick
import Game

ParticleEffect {
    id: burst

    property int count: 24
    property real size: 26
    /// The length of a particle, as a multiple of its width.
    property real length: 1
    property real roundness: 0.5
    property var colors: [Theme.brass, Theme.brassLight, Theme.ivory]

    Repeater {
        model: burst.count

        Rectangle {
            width: burst.size * (1 - index % 3 / 4)
            height: width * burst.length
            radius: width * burst.roundness
            color: burst.colors[index % burst.colors.length]
        }
    }
}
