import QtQuick
import Game

/// A window with a yes-or-no question. Both answers close it:
///
///     ConfirmPanel {
///         id: leaving
///         title { persian: "…"; english: "Leave the table?"; arabic: "…" }
///         text { persian: "…"; english: "The match will be lost."; arabic: "…" }
///         yes { persian: "…"; english: "Leave"; arabic: "…" }
///         no { persian: "…"; english: "Stay"; arabic: "…" }
///         onAccepted: manager.QuitGame()
///     }
Panel {
    id: question

    /// An optional picture, and the name of the player or group that the question is about. They are displayed above
    /// the text.
    property url picture
    property string subjectName
    property alias text: text
    property alias yes: yes
    property alias no: no
    /// Items between the text and the buttons.
    property alias details: details.data
    /// Highlights "no" instead of "yes", for example if the player would lose something by answering "yes".
    property bool isYesRisky: false

    signal accepted()
    signal declined()

    panelLayer: MyCustomPanel.Questions
    canBeClosed: false
    afterMenu: MyCustomPanel.Closes

    component Answer: PushButton {
        property bool isGold

        width: (parent.width - parent.spacing) / 2
        face: isGold ? Theme.brass : Theme.feltLight
        edge: isGold ? Theme.brassDark : Theme.night
        ink: isGold ? Theme.textDark : Theme.text
    }

    Lazy {
        visible: question.picture != "" || question.subjectName !== ""

        Subject { picture: question.picture; subjectName: question.subjectName }
    }

    Label {
        id: text

        width: parent.width
        color: Theme.textDim
    }

    Column { id: details; width: parent.width }

    Row {
        width: parent.width
        spacing: Theme.gap

        Answer {
            id: no

            isGold: question.isYesRisky
            persian: "خیر"
            english: "No"
            arabic: "لا"
            onClicked: {
                question.ClosePanel();
                question.declined();
            }
        }

        Answer {
            id: yes

            isGold: !question.isYesRisky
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
