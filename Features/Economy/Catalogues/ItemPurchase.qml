import QtQuick
import Game

ItemPurchaseView {
    id: view

    anchors.fill: parent
    onOpened: panel.OpenPanel()
    onClosed: panel.ClosePanel()

    Panel {
        id: panel

        objectName: "item-purchase"
        canBeClosed: false
        afterMenu: MyCustomPanel.Closes
        title { persian: "می‌خرید؟"; english: "Buy this?"; arabic: "هل تريد الشراء؟" }

        Lazy {
            Column {
                spacing: Theme.gap

                ItemPicture { width: parent.width; height: isTitle ? 160 : 420; row: view.item; sharpness: 512 }
                ItemPrice { anchors.horizontalCenter: parent.horizontalCenter; row: view.item; size: 56 }

                Row {
                    readonly property real buttonWidth: (width - spacing) / 2

                    width: parent.width
                    spacing: Theme.gap

                    SecondaryButton {
                        width: parent.buttonWidth
                        persian: "نه"
                        english: "Not now"
                        arabic: "ليس الآن"
                        onClicked: view.Decline()
                    }
                    PushButton { width: parent.buttonWidth; persian: "خرید"; english: "Buy"; arabic: "اشتر"; onClicked: view.Accept() }
                }
            }
        }
    }
}
