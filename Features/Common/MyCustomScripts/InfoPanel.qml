import QtQuick
import Game

/// A window that only informs the player. It shows a message, with an optional picture and name, and a button that
/// closes the window.
Panel {
    id: news

    property url picture
    property bool isSad: false
    property string subjectName
    property var sentence
    property var button

    signal confirmed()

    Lazy {
        Column {
            spacing: 36

            Column {
                width: parent.width
                spacing: 12

                Subject { picture: news.picture; subjectName: news.subjectName; isSad: news.isSad }
                Label { width: parent.width; words: news.sentence; color: Theme.textDim }
            }

            OkButton {
                caption: news.button
                onClicked: {
                    news.ClosePanel();
                    news.confirmed();
                }
            }
        }
    }
}
