import QtQuick
import Game

/// The name of a game, large: of the one that the application is built for, or of another.
Label {
    /// By the number of `TypeOfGame`.
    property int game: GameNames.builtFor

    words: GameNames.names[game]
    heavy: true
    fontSize: Theme.heroSize
    color: Theme.brassLight
}
