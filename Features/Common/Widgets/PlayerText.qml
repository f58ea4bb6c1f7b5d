import QtQuick
import Game

/// Displays text from outside the application, such as a player's name or message, without interpreting markup. The
/// text is cut off after one line, or after 16 lines if `wrapMode` is set.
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
