import QtQuick

/// The face of a card from its pieces. Jack, Queen and King have a picture, the others their suit large.
Item {
    property alias background: sheet.source
    property alias number: number.source
    property alias suit: suit.source
    property alias picture: picture.source

    implicitWidth: 300
    implicitHeight: 420

    Image {
        id: sheet

        anchors.fill: parent
    }
    Image {
        id: number

        x: 16
        y: 18
        width: 76
        height: 76
    }
    Image {
        id: suit

        x: 28
        y: 104
        width: 52
        height: 52
    }
    Image {
        visible: picture.source == ""
        x: 84
        y: 176
        width: 160
        height: 160
        sourceSize: Qt.size(160, 160)
        source: suit.source
    }
    Image {
        id: picture

        x: 66
        y: 108
        width: 220
        height: 300
    }
}
