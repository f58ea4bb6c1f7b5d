import QtQuick
import Game

PatchNotesView {
    id: notes

    Plug {
        slot: "settings.buttons"
        order: 22
        shown: notes.patchTexts.length > 0

        SecondaryButton {
            icon: "qrc:/Assets/Icons/icon-spark.svg"
            persian: "تازه‌ها"
            english: "What's new"
            arabic: "ما الجديد"
            onClicked: panel.OpenPanel()
        }
    }

    Plug {
        slot: "update.notes"
        shown: notes.updateText !== ""

        PlayerText { text: notes.updateText; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter; color: Theme.brassLight }
    }

    Panel {
        id: panel

        objectName: "patch-notes"
        title { persian: "تازه‌های این نسخه"; english: "New in this version"; arabic: "جديد هذا الإصدار" }

        Lazy {
            Column {
                id: list

                spacing: 16

                Repeater {
                    model: notes.patchTexts

                    Rectangle {
                        required property int index
                        required property string modelData

                        width: list.width
                        height: note.height + 40
                        radius: Theme.radius
                        color: Theme.night

                        Digits {
                            anchors { left: parent.left; leftMargin: 32; verticalCenter: parent.verticalCenter }
                            number: "-" + (index + 1)
                            color: Theme.brass
                        }
                        PlayerText {
                            id: note

                            anchors {
                                left: parent.left
                                leftMargin: 100
                                right: parent.right
                                rightMargin: 32
                                verticalCenter: parent.verticalCenter
                            }
                            text: modelData
                            wrapMode: Text.Wrap
                        }
                    }
                }

                Item { width: 1; height: 8 }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "عالی!"
                    english: "Great"
                    arabic: "رائع!"
                    onClicked: panel.ClosePanel()
                }
            }
        }
    }
}
