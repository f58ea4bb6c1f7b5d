import QtQuick
import Game

/// The card games, one of which is played.
Tabs {
    objectName: "game-choice"
    names: GameNames.names
    current: view.current
    onChosen: index => {
        if (index === current)
            return;
        view.Choose(index);
        GameNames.chosen();
    }

    GameChoiceView { id: view }
}
