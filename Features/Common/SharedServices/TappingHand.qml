import QtQuick
import Game

PointingHand {
    id: hand

    width: 160
    height: 200
    opacity: 0
    onHandClick: tap.restart()

    Image {
        id: picture

        source: "qrc:/Assets/Icons/hand.svg"
        sourceSize.width: 160
        transformOrigin: Item.Bottom
    }

    SequentialAnimation {
        id: tap

        loops: 2

        NumberAnimation { target: picture; property: "scale"; to: 0.82; duration: 200; easing.type: Easing.OutQuad }
        NumberAnimation { target: picture; property: "scale"; to: 1; duration: 400; easing.type: Easing.OutBack }
    }
}
