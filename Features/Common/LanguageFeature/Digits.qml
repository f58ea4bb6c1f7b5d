import QtQuick
import Game

/// A number in the digits of the language.
Label {
    property string number

    persian: number
    english: number
    arabic: number
    heavy: true
}
