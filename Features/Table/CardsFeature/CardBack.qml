import QtQuick

/// The back of a card. All cards load the image at the same size, so that they share one copy in Qt's image cache.
/// `CardTable` preloads it.
Image {
    sourceSize: Qt.size(96, 134)
    asynchronous: true
}
