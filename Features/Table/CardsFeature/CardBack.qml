import QtQuick

/// Always drawn in the same size, so that what is drawn ahead serves every card.
Image {
    sourceSize: Qt.size(96, 134)
    asynchronous: true
}
