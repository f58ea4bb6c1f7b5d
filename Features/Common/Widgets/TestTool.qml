import QtQuick
import Game

/// A button for developers. `Plug { slot: "test.tools"; TestTool { … } }` adds it to the test panel.
SecondaryButton {
    property string name

    height: 104
    persian: name
    english: name
    arabic: name
}
