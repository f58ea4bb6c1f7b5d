import QtQuick
import Game

/// Each language in its own words.
Row {
    id: buttons

    spacing: Theme.gap

    LanguageButtonsView { id: view }

    Repeater {
        model: ["فارسی", "English", "العربية"]

        PushButton {
            readonly property bool isCurrent: view.current === index

            width: 290
            height: 100
            persian: modelData
            english: modelData
            arabic: modelData
            face: isCurrent ? Theme.brass : Theme.feltLight
            edge: isCurrent ? Theme.brassDark : Theme.night
            ink: isCurrent ? Theme.textDark : Theme.text
            onClicked: view.Choose(index)
        }
    }
}
