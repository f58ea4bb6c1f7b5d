import QtQuick
import Game

/// The name of a game, large: of the one that the application is built for, or of another.
Label {
    /// By the number of `TypeOfGame`.
    property int game: GameNames.builtFor

    readonly property var name: GameNames.names[game]

    persian: name[0]
    english: name[1]
    arabic: name[2]
    heavy: true
    fontSize: Theme.heroSize
    color: Theme.brassLight
}
