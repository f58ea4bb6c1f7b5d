import QtQuick
import Game

/// The logo of a game. The default is the game that has the same name as the application.
Image {
    /// A value of `TypeOfGame`.
    property int game: GameNames.builtFor

    source: "qrc:/Assets/Scenery/" + ["logo", "logo-ridad", "logo-cassino"][game] + ".svg"
}
