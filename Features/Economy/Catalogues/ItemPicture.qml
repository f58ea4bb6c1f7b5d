import QtQuick
import Game

/// Shows the catalogue item that `row` describes. Titles have a rounded background. Borders are shown around the
/// player's avatar.
Item {
    id: picture

    property var row: ({})
    /// The height, in scene units, for which the image is rendered.
    property int sharpness: 256

    readonly property bool isTitle: row.kind === CatalogueView.Titles

    Image {
        anchors.centerIn: parent
        width: Math.min(parent.width, parent.height) * 0.8
        height: width
        source: picture.row.behind ?? ""
        sourceSize.height: picture.sharpness
        asynchronous: true
    }

    Image {
        anchors.fill: parent
        visible: !moving.active
        source: picture.row.picture ?? ""
        sourceSize.height: picture.sharpness
        asynchronous: true
        fillMode: Image.PreserveAspectFit
    }

    Loader {
        id: moving

        anchors.fill: parent
        active: picture.row.isMoving ?? false
        sourceComponent: StickerPicture { stickerId: picture.row.id ?? -1 }
    }

    Loader {
        anchors.centerIn: parent
        active: picture.isTitle
        sourceComponent: Rectangle {
            width: picture.width
            height: Math.min(picture.height, 130)
            radius: height / 2
            color: Theme.night
            border { width: 3; color: Theme.brass }

            Label {
                anchors.centerIn: parent
                scale: Math.min(1, (parent.width - 40) / width)
                words: picture.row.name
                heavy: true
                fontSize: Theme.buttonSize
                color: Theme.brassLight
            }
        }
    }
}
