import QtQuick
import Game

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
