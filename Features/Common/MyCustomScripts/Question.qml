import QtQuick
import Game

/// A window that asks for a yes or a no, and is gone with either:
///
///     Question {
///         id: leaving
///         title { persian: "…"; english: "Leave the game?"; arabic: "…" }
///         text { persian: "…"; english: "The match will be lost."; arabic: "…" }
///         yes { persian: "…"; english: "Leave"; arabic: "…" }
///         no { persian: "…"; english: "Stay"; arabic: "…" }
///         onAccepted: manager.QuitGame()
///     }
Panel {
    id: question

    property alias text: text
    property alias yes: yes
    property alias no: no

    signal accepted()
    signal declined()

    floor: MyCustomPanel.Questions
    canBeClosed: false

    Label {
        id: text

        width: parent.width
        color: Theme.textDim
    }

    Row {
        readonly property real buttonWidth: (width - spacing) / 2

        width: parent.width
        spacing: Theme.gap

        QuietButton {
            id: no

            width: parent.buttonWidth
            persian: "خیر"
            english: "No"
            arabic: "لا"
            onClicked: {
                question.ClosePanel();
                question.declined();
            }
        }

        PushButton {
            id: yes

            width: parent.buttonWidth
            persian: "بله"
            english: "Yes"
            arabic: "نعم"
            onClicked: {
                question.ClosePanel();
                question.accepted();
            }
        }
    }
}
