import QtQuick
import Game

/// A number, displayed with the digits of the current language.
Label {
    property string number

    persian: number
    english: number
    arabic: number
    heavy: true
}
