import QtQuick
import Game

/// The name of a game in large letters. The default is the game for which the application was built.
Label {
    /// The number of the game in `TypeOfGame`.
    property int game: GameNames.builtFor

    words: GameNames.names[game]
    heavy: true
    fontSize: Theme.heroSize
    color: Theme.brassLight
}
