import QtQuick
import Game

/// The keypad for the player's passcode.
PanelPasswordsView {
    id: view

    passwordsPanel: keypad

    component Key: Rectangle {
        id: key

        default property alias content: content.data

        signal clicked()

        width: 200
        height: 130
        radius: Theme.radius
        color: touch.pressed ? Theme.panelEdge : Theme.feltLight

        Item { id: content; anchors.fill: parent }
        MouseArea {
            id: touch

            anchors.fill: parent
            onClicked: key.clicked()
        }
    }

    Plug {
        slot: "settings.buttons"
        order: 10

        SecondaryButton {
            icon: "qrc:/Assets/Icons/icon-lock.svg"
            persian: view.hasPassword ? "برداشتن رمز چت و دوستان" : "رمز برای چت و دوستان"
            english: view.hasPassword ? "Remove the passcode" : "Lock chat and friends"
            arabic: view.hasPassword ? "إزالة الرمز" : "قفل الدردشة والأصدقاء"
            onClicked: view.hasPassword ? view.OnOpenFromSettingsClicked() : view.OnSetpasswordClicked()
        }
    }

    Panel {
        id: keypad

        objectName: "passcode"
        title {
            persian: view.hasPassword ? "رمز را وارد کنید" : "رمز چهاررقمی"
            english: view.hasPassword ? "Enter your passcode" : "New passcode"
            arabic: view.hasPassword ? "أدخل الرمز" : "رمز جديد"
        }

        Lazy {
            Column {
                spacing: 36

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Theme.gap
                    LayoutMirroring.enabled: false

                    Repeater {
                        model: 4

                        Rectangle {
                            width: 110
                            height: 130
                            radius: Theme.radius
                            color: Theme.night
                            border { width: 3; color: index === view.inputText.length ? Theme.brass : Theme.panelEdge }

                            Digits { anchors.centerIn: parent; number: view.inputText.charAt(index); fontSize: 64 }
                        }
                    }
                }

                Item { width: 1; height: 1 }

                Grid {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: !view.areYouSure
                    LayoutMirroring.enabled: false
                    columns: 3
                    spacing: Theme.gap

                    Repeater {
                        model: [1, 2, 3, 4, 5, 6, 7, 8, 9]

                        Key {
                            objectName: "key-" + modelData
                            onClicked: view.OnPasscodeKeysClicked(modelData)

                            Digits { anchors.centerIn: parent; number: modelData; fontSize: 56 }
                        }
                    }
                    Item { width: 200; height: 130 }
                    Key {
                        objectName: "key-0"
                        onClicked: view.OnPasscodeKeysClicked(0)

                        Digits { anchors.centerIn: parent; number: "0"; fontSize: 56 }
                    }
                    Key {
                        objectName: "key-back"
                        onClicked: view.OnBackSpaceKeysClicked()

                        Image { anchors.centerIn: parent; source: "qrc:/Assets/Icons/icon-back.svg"; sourceSize: Qt.size(64, 64) }
                    }
                }

                Item { width: 1; height: 1 }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: !view.hasPassword && !view.areYouSure
                    enabled: view.canSubmit
                    persian: "ثبت رمز"
                    english: "Set passcode"
                    arabic: "حفظ الرمز"
                    onClicked: view.OnSetThisPasswordClicked()
                }

                Label {
                    width: parent.width
                    visible: view.areYouSure
                    persian: "این رمز ثبت شود؟ آن را به خاطر بسپارید."
                    english: "Set this passcode? Be sure to remember it."
                    arabic: "هل تريد حفظ هذا الرمز؟ تذكره جيدا."
                }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: view.areYouSure
                    spacing: Theme.gap

                    SecondaryButton {
                        width: 300
                        persian: "خیر"
                        english: "No"
                        arabic: "لا"
                        onClicked: view.areYouSure = false
                    }
                    PushButton {
                        width: 300
                        persian: "بله"
                        english: "Yes"
                        arabic: "نعم"
                        onClicked: view.OnAreYouSureYesClicked()
                    }
                }
            }
        }
    }
}
