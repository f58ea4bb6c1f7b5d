import QtQuick
import Game

/// The sign of a game: of the one that the application is built for, or of another.
Image {
    /// By the number of `TypeOfGame`.
    property int game: GameNames.builtFor

    source: "qrc:/Assets/Scenery/" + ["logo", "logo-ridad", "logo-cassino"][game] + ".svg"
}
