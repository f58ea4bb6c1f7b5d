import QtQuick

/// The back of a card. The image is always loaded at the same size, so that all cards can share the preloaded image.
Image {
    sourceSize: Qt.size(96, 134)
    asynchronous: true
}
