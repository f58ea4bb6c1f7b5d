import QtQuick
import Game

/// The player whom a window is about.
PlayerText {
    width: parent.width
    visible: text !== ""
    horizontalAlignment: Text.AlignHCenter
    font { bold: true; pixelSize: 52 }
}
