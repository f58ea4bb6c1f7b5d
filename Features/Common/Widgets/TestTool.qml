import QtQuick
import Game

/// A button of the test panel: `Plug { slot: "test.tools"; TestTool { name: "…"; onClicked: … } }`.
SecondaryButton {
    property string name

    height: 104
    persian: name
    english: name
    arabic: name
}
