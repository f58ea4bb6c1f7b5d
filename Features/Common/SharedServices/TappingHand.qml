import QtQuick

/// A hand that shows the player where to tap. It fades in, taps twice and fades out.
Image {
    id: hand

    function show() { tapping.restart() }

    opacity: 0
    source: "qrc:/Assets/Icons/hand.svg"
    sourceSize.width: 160
    transformOrigin: Item.Bottom

    SequentialAnimation {
        id: tapping

        NumberAnimation { target: hand; property: "opacity"; to: 1; duration: 500; easing.type: Easing.OutQuad }
        SequentialAnimation {
            loops: 2

            NumberAnimation { target: hand; property: "scale"; to: 0.82; duration: 200; easing.type: Easing.OutQuad }
            NumberAnimation { target: hand; property: "scale"; to: 1; duration: 400; easing.type: Easing.OutBack }
        }
        NumberAnimation { target: hand; property: "scale"; to: 1; duration: 300 }
        NumberAnimation { target: hand; property: "opacity"; to: 0; duration: 500; easing.type: Easing.OutQuad }
    }
}
