import QtQuick

/// The back of a card. The image always has the same size in memory, so that all cards can share a preloaded one.
Image {
    sourceSize: Qt.size(96, 134)
    asynchronous: true
}
