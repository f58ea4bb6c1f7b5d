import QtQuick
import Game

/// The card games, one of which is played.
Row {
    id: choice

    readonly property alias current: view.current
    property real buttonWidth: 290

    /// The player wants another game than before.
    signal chosen()

    spacing: Theme.gap

    GameChoiceView { id: view }

    Repeater {
        model: GameNames.names

        PushButton {
            readonly property bool isCurrent: view.current === index

            width: choice.buttonWidth
            height: 110
            persian: modelData[0]
            english: modelData[1]
            arabic: modelData[2]
            face: isCurrent ? Theme.brass : Theme.feltLight
            edge: isCurrent ? Theme.brassDark : Theme.night
            ink: isCurrent ? Theme.textDark : Theme.text
            onClicked: {
                if (isCurrent)
                    return;
                view.Choose(index);
                choice.chosen();
            }
        }
    }
}
