import QtQuick
import Game

/// A playing card, face up or face down.
CardView {
    id: card

    /// How far the card is raised, from 0 to 1. Selected cards and the dropped card are raised.
    property real lift: isChosen || isDropped ? 1 : 0

    width: 300
    height: 420
    transform: Scale {
        origin.x: card.width / 2
        xScale: card.visibleWidth
    }

    Behavior on lift { NumberAnimation { duration: 220; easing.type: Easing.OutBack } }

    Rectangle {
        x: 4
        y: 10
        width: parent.width
        height: parent.height
        visible: !card.isFaceDown
        radius: 24
        color: "#44000000"
    }

    Item {
        y: -30 * card.lift
        width: parent.width
        height: parent.height
        scale: 1 + 0.04 * card.lift
        rotation: card.isDropped ? -5 * card.lift : 0

        Rounded {
            anchors { fill: parent; margins: -13 }
            radius: 36
            color: card.isChosen ? Theme.brass : Theme.sky
            visible: card.isChosen || card.isDropped || (card.isPlayedLast && card.build === 0)
        }

        /// A dark background for a dimmed face. The face is translucent, so the table would otherwise show through.
        Rectangle {
            anchors { fill: parent; margins: 6 }
            visible: face.visible && face.opacity < 1
            radius: 20
            color: Theme.night
        }

        CardFace {
            id: face

            anchors.fill: parent
            visible: !card.isFaceDown
            opacity: card.isDimmed ? 0.7 : 1
            background: card.bgImage
            number: card.numberImage
            suit: card.suitImage
            picture: card.faceImage
            asynchronous: true

            Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        }

        CardBack { anchors.fill: parent; visible: card.isFaceDown; source: card.backImage }

        // Shows the value of the card's build. The label has the same size on all cards, even if the card is scaled
        // down.
        Rounded {
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: -24 }
            visible: card.build > 0 && !card.isCovered
            scale: visible ? 1 / card.scale : 1
            width: value.width + 26
            height: 46
            radius: height / 2
            color: Theme.ruby
            border { width: 3; color: Theme.ivory }

            Figure { id: value; anchors.centerIn: parent; font.pixelSize: 28; text: "Build " + card.build }
        }
    }

    // Slightly wider than the card, so that there are no gaps between the cards of a hand. Not a `MouseArea`, because
    // that would ignore taps while another finger is on another `MouseArea`.
    TouchBlocker {
        anchors { leftMargin: -0.04 * card.width; rightMargin: -0.04 * card.width }
        enabled: card.isClickable
        onReleased: points => {
            if (contains(Qt.point(points[0].x, points[0].y)))
                card.OnClicked();
        }
    }
}
