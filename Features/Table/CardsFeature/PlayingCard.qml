import QtQuick
import Game

/// A card as it lies on the table, face up or down.
CardView {
    id: card

    width: 300
    height: 420
    transform: Scale {
        origin.x: card.width / 2
        xScale: card.visibleWidth
    }

    /// A dimmed face darkens, and hides what lies below it.
    Rectangle {
        anchors { fill: parent; margins: 3 }
        visible: face.visible && face.opacity < 1
        radius: 22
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
        picturePosition: card.faceImagePosition
        pictureSize: card.faceImageSize

        Behavior on opacity { NumberAnimation { duration: 1000 } }
    }

    Image {
        anchors.fill: parent
        visible: card.isFaceDown
        sourceSize: Qt.size(300, 420)
        source: card.backImage
    }

    /// Dropped in this move, or chosen to be taken with it.
    Rectangle {
        anchors { fill: parent; margins: -6 }
        radius: 30
        color: "transparent"
        border { width: 12; color: card.isChosen ? Theme.brass : Theme.jade }
        opacity: card.isChosen || card.isDropped ? 1 : 0

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    }

    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -20 }
        visible: card.build > 0
        width: value.width + 48
        height: 76
        radius: height / 2
        color: Theme.ruby
        border { width: 4; color: Theme.ivory }

        Label {
            id: value

            anchors.centerIn: parent
            heavy: true
            fontSize: 48
            persian: "Build's " + card.build
            english: "Build's " + card.build
            arabic: "Build's " + card.build
        }
    }

    MouseArea {
        anchors.fill: parent
        enabled: card.isClickable
        onClicked: card.OnClicked()
    }
}
