import QtQuick
import Game

/// What a player has typed, a name or a message, letter for letter and never as markup. It is cut short at
/// its width unless it gets a `wrapMode`.
Text {
    textFormat: Text.PlainText
    font { family: "Noto Sans"; pixelSize: Theme.textSize }
    color: Theme.text
    elide: Text.ElideRight
    horizontalAlignment: Text.AlignLeft
    verticalAlignment: Text.AlignVCenter
    lineHeightMode: Text.FixedHeight
    lineHeight: font.pixelSize * 1.5
}
