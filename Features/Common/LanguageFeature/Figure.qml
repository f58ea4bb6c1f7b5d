import QtQuick
import Game

/// A number or mark that reads alike in every language.
Text {
    textFormat: Text.PlainText
    font { family: "Noto Sans"; bold: true; pixelSize: Theme.textSize }
    color: Theme.text
}
