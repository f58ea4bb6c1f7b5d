import QtQuick
import Game

/// What a player has typed, a name or a message, never as markup. It is one line that is cut short at its width,
/// unless it gets a `wrapMode` and a `maximumLineCount`.
TypedText {
    property string text
    property bool hasLines

    shown: Language.DisplayTextOf(text, hasLines, Language.name)
    textFormat: Text.PlainText
    font { family: "Noto Sans"; pixelSize: Theme.textSize }
    color: Theme.text
    elide: Text.ElideRight
    maximumLineCount: wrapMode === Text.NoWrap ? 1 : 16
    horizontalAlignment: Text.AlignLeft
    verticalAlignment: Text.AlignVCenter
    lineHeightMode: Text.FixedHeight
    lineHeight: font.pixelSize * 1.5
}
