import QtQuick
import Game

/// The name of a game in large letters. By default, this is the game that the application was built for.
Label {
    /// The game, as a `TypeOfGame` value.
    property int game: GameNames.builtFor

    words: GameNames.names[game]
    heavy: true
    fontSize: Theme.heroSize
    color: Theme.brassLight
}
