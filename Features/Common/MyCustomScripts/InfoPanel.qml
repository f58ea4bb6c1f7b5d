import QtQuick
import Game

/// A window with a message and a button below it. The button closes the window and emits `confirmed`, which can be used
/// for an action such as opening the shop. A picture and the name of a player can be displayed above the message.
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
