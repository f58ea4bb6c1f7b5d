import QtQuick
import Game

/// The layers on which panels open, and the overlays that darken the background. Also defines the positions where
/// panels and buttons can be placed: on the screen, just outside it on each side, and at the centre of each edge.
PanelsManager {
    id: screen

    /// The layer for the menu's header and footer, above the pages. Used after the menu's opening animation.
    readonly property alias bars: bars

    layers: [pages, windows, questions, exits]
    sharedBlackImage: dimming
    fadingBlackImage: fading
    movingPanels: [screen, left, above, right, below]
    uiPositions: [screen, leftEdge, rightEdge, bottomEdge, topEdge]

    component Dimming: Rectangle {
        anchors.fill: parent
        opacity: 0
        visible: opacity > 0
        color: Theme.dimming

        TouchBlocker {}
    }

    Dimming { id: dimming }
    Dimming { id: fading }

    Item { id: pages; anchors.fill: parent }
    Item { id: bars; anchors.fill: parent }
    Item { id: windows; anchors.fill: parent }
    Item { id: questions; anchors.fill: parent }
    Item { id: exits; anchors.fill: parent }

    Item { id: left; x: -width; width: screen.width; height: screen.height }
    Item { id: above; y: -height; width: screen.width; height: screen.height }
    Item { id: right; x: width; width: screen.width; height: screen.height }
    Item { id: below; y: height; width: screen.width; height: screen.height }

    Item { id: leftEdge; anchors { left: parent.left; verticalCenter: parent.verticalCenter } }
    Item { id: topEdge; anchors { top: parent.top; horizontalCenter: parent.horizontalCenter } }
    Item { id: rightEdge; anchors { right: parent.right; verticalCenter: parent.verticalCenter } }
    Item { id: bottomEdge; anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter } }
}
