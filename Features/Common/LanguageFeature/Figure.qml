import QtQuick
import Game

/// Text that looks the same in every language, such as a number or an ID.
Text {
    textFormat: Text.PlainText
    font { family: "Noto Sans"; bold: true; pixelSize: Theme.textSize }
    color: Theme.text
}
