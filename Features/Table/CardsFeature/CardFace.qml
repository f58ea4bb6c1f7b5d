import QtQuick

/// The face of a card from its pieces. Jack, Queen and King have a picture, the others their suit large.
Item {
    id: face

    property alias background: sheet.source
    property alias number: number.source
    property alias suit: suit.source
    property alias picture: picture.source
    /// For how wide a card its pieces are drawn. On the table it is seen smallest. A window opens up to 960 high, and a higher
    /// one takes finer pieces, in steps of a half.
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
