import QtQuick
import Game

/// A number or symbol that looks the same in every language.
Text {
    textFormat: Text.PlainText
    font { family: "Noto Sans"; bold: true; pixelSize: Theme.textSize }
    color: Theme.text
}
