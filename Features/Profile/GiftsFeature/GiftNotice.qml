import QtQuick
import Game

/// A window that says how it stands with a gift: a picture, whom it is about, a sentence and a button.
Panel {
    id: notice

    property url picture: "qrc:/Assets/Shop/pack-gifts-0.svg"
    property bool isSad: false
    property string who
    property var sentence
    property var button: ({ persian: "باشه", english: "OK", arabic: "حسنًا" })

    signal confirmed()

    floor: MyCustomPanel.Questions
    sheetWidth: Math.min(width, 860)

    Lazy {
        Column {
            spacing: Theme.gap

            Image { anchors.horizontalCenter: parent.horizontalCenter; source: notice.picture; sourceSize.height: 300; opacity: notice.isSad ? 0.5 : 1 }

            PlayerText {
                visible: text !== ""
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: notice.who
                font { bold: true; pixelSize: Theme.buttonSize }
            }

            Label { width: parent.width; words: notice.sentence; color: Theme.textDim }

            PushButton {
                anchors.horizontalCenter: parent.horizontalCenter
                words: notice.button
                onClicked: {
                    notice.ClosePanel();
                    notice.confirmed();
                }
            }
        }
    }
}
