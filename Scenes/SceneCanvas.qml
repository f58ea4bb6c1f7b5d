import QtQuick
import Game

/// A portrait area of at least 1080 × 1920 points that is scaled to fill the window. In a wide window, dark areas fill
/// the space on both sides.
Item {
    id: canvas

    readonly property real usualRatio: 1080 / 1920
    readonly property real ratio: parent && parent.height > 0 ? Math.min(parent.width / parent.height, 0.8) : usualRatio

    width: ratio < usualRatio ? 1080 : 1920 * ratio
    height: ratio < usualRatio ? 1080 / ratio : 1920
    scale: parent ? parent.height / height : 1
    transformOrigin: Item.TopLeft
    x: parent ? (parent.width - width * scale) / 2 : 0

    component Side: Rectangle {
        width: canvas.x / canvas.scale
        height: canvas.height
        visible: width > 0
        gradient: Gradient {
            orientation: Gradient.Horizontal

            GradientStop { position: 0; color: Theme.dimming }
            GradientStop { position: Math.min(1, 40 / canvas.width); color: Theme.night }
            GradientStop { position: 1; color: Theme.bubble }
        }
    }

    Side { x: -width; rotation: 180 }
    Side { x: canvas.width }
}
