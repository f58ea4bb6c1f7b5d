import QtQuick
import Game

/// The "Not enough coins" window, with a button that opens the shop.
Panel {
    id: panel

    required property CreditView credit

    signal shopWanted()

    objectName: "not-enough-coins"
    panelLayer: MyCustomPanel.Questions
    title { persian: "سکه‌ی کافی ندارید"; english: "Not enough coins"; arabic: "عملاتك لا تكفي" }

    Lazy {
        Column {
            spacing: 36

            Image { anchors.horizontalCenter: parent.horizontalCenter; source: panel.credit.sadImage; sourceSize.width: 440 }

            Label {
                width: parent.width
                color: Theme.textDim
                persian: "با بردن بازی سکه بگیرید، یا به فروشگاه سر بزنید."
                english: "Win matches for coins, or visit the shop."
                arabic: "اربح المباريات لتكسب العملات، أو قم بزيارة المتجر."
            }

            PushButton {
                anchors.horizontalCenter: parent.horizontalCenter
                persian: "فروشگاه"
                english: "Go to shop"
                arabic: "إلى المتجر"
                onClicked: panel.shopWanted()
            }
        }
    }
}
