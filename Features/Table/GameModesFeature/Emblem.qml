import QtQuick
import Game

/// The logo of a game. The default is the game for which the application was built.
Image {
    /// A value of `TypeOfGame`.
    property int game: GameNames.builtFor

    source: "qrc:/Assets/Scenery/" + ["logo", "logo-ridad", "logo-cassino"][game] + ".svg"
}
