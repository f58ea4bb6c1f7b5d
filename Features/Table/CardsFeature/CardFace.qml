import QtQuick

/// The face of a card, composed of several images. Jacks, Queens and Kings show a picture, and all other cards a large
/// suit symbol.
Item {
    id: face

    property alias background: sheet.source
    property alias number: number.source
    property alias suit: suit.source
    property alias picture: picture.source
    /// The card width for which the images are rendered: 150, or more in a tall window. It changes in large steps, so
    /// that resizing the window rarely renders the images again.
    property real drawnWidth: 150 * Math.max(1, Math.round(Window.height / 480) / 2)
    property bool asynchronous: false

    implicitWidth: 300
    implicitHeight: 420

    component Piece: Image {
        readonly property real share: face.drawnWidth / face.implicitWidth

        sourceSize: Qt.size(width * share, height * share)
        asynchronous: face.asynchronous
    }

    Piece {
        id: sheet

        width: 300
        height: 420
    }
    Piece {
        id: number

        x: 16
        y: 18
        width: 76
        height: 76
    }
    Piece {
        id: suit

        x: 28
        y: 104
        width: 52
        height: 52
    }
    Piece {
        visible: picture.source == ""
        x: 84
        y: 176
        width: 160
        height: 160
        source: suit.source
    }
    Piece {
        id: picture

        x: 66
        y: 108
        width: 220
        height: 300
    }
}
