import QtQuick
import Game

/// Buttons to choose the language. Their captions and their order are the same in every language.
Row {
    id: buttons

    property real buttonWidth: 290

    spacing: Theme.gap
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Repeater {
        model: ["فارسی", "English", "العربية"]

        PushButton {
            readonly property bool isCurrent: Language.current === index

            width: buttons.buttonWidth
            height: 100
            persian: modelData
            english: modelData
            arabic: modelData
            face: isCurrent ? Theme.brass : Theme.feltLight
            edge: isCurrent ? Theme.brassDark : Theme.night
            ink: isCurrent ? Theme.textDark : Theme.text
            onClicked: Language.Choose(index)
        }
    }
}
