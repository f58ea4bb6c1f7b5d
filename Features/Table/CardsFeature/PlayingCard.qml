import QtQuick
import Game

/// A card as it lies on the table, face up or down.
CardView {
    id: card

    /// From 0 to 1: a card that is chosen, or waits for the choice, rises from the table.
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

        /// A dimmed face darkens, and hides what lies below it.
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

        // The mark has the same size on every card, however small the card is drawn.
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

    // As wide as its share of a hand, so that no finger falls between two cards. With a `MouseArea`, a finger that rests elsewhere would
    // keep this one from playing.
    TouchBlocker {
        anchors { leftMargin: -0.04 * card.width; rightMargin: -0.04 * card.width }
        enabled: card.isClickable
        onReleased: points => {
            if (contains(Qt.point(points[0].x, points[0].y)))
                card.OnClicked();
        }
    }
}
