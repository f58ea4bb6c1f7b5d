import QtQuick
import Game

LootBoxView {
    id: boxes

    readonly property bool isOpened: phase === LootBoxView.Opened

    Plug {
        slot: "menu.leftRail"
        order: 5

        RailButton {
            icon: "qrc:/Assets/Dailies/sign-box.svg"
            persian: "صندوقچه"
            english: "Loot boxes"
            arabic: "الصناديق"
            badge { count: boxes.count; number: boxes.countText }
            onClicked: panel.OpenPanel()

            FestivalMark { x: 8; y: 76; place: FestivalMarkView.LootBoxes }
        }
    }

    Panel {
        id: panel

        objectName: "loot-boxes"
        eventName: "LootBoxes_Opened"
        title { persian: "صندوقچه‌ی شانس"; english: "Loot boxes"; arabic: "صناديق الحظ" }
        canBeClosed: boxes.phase !== LootBoxView.Swelling && boxes.phase !== LootBoxView.Revealing
        afterMenu: MyCustomPanel.Closes
        browsingPage: 1002
        isOnMenuAfterThis: true

        Lazy {
            Column {
                spacing: Theme.gap

                LootChest { width: parent.width; view: boxes }

                Item {
                    width: parent.width
                    height: 120

                    PushButton {
                        anchors.fill: parent
                        visible: boxes.isClosed && boxes.count > 0
                        persian: "باز کنید"
                        english: "Open"
                        arabic: "افتح"
                        onClicked: InputService.OnLootBoxClickedAction()
                    }
                    Label {
                        anchors.centerIn: parent
                        width: parent.width
                        visible: boxes.isClosed && boxes.count <= 0
                        fontSize: 36
                        color: Theme.textDim
                        persian: "صندوقچه‌ای نمانده. چالش روزانه و هر ده سطح یکی می‌دهند."
                        english: "No boxes left. Get one from daily challenges and every tenth level."
                        arabic: "لم تبق صناديق. تنال واحدا مع كل تحد يومي وكل عشرة مستويات."
                    }
                    Row {
                        visible: boxes.isOpened
                        spacing: Theme.gap

                        PushButton {
                            width: video.visible ? video.width : 2 * video.width + Theme.gap
                            persian: boxes.count > 0 ? "صندوقچه‌ی بعدی" : "عالیه"
                            english: boxes.count > 0 ? "Next box" : "Great"
                            arabic: boxes.count > 0 ? "الصندوق التالي" : "رائع"
                            onClicked: InputService.OnResetLootBoxClickedAction()
                        }
                        PriceButton {
                            id: video

                            width: (parent.parent.width - Theme.gap) / 2
                            height: 120
                            visible: boxes.offersVideo
                            currency: PriceButton.Video
                            persian: "یکی رایگان"
                            english: "Free box"
                            arabic: "صندوق مجاني"
                            onClicked: boxes.OnVideoClicked()
                        }
                    }
                }

                Rectangle {
                    width: parent.width
                    height: 144
                    radius: Theme.radius
                    color: Theme.night

                    Row {
                        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        spacing: 16

                        Image { source: "qrc:/Assets/Dailies/sign-box.svg"; sourceSize: Qt.size(96, 96) }
                        Digits { anchors.verticalCenter: parent.verticalCenter; number: boxes.countText; fontSize: 56 }
                    }
                    Label {
                        anchors { right: buy.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        color: Theme.textDim
                        persian: "یکی دیگر"
                        english: "One more"
                        arabic: "واحد آخر"
                    }
                    PriceButton {
                        id: buy

                        objectName: "Buy a box"
                        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        width: 230
                        currency: PriceButton.Gems
                        price: boxes.price
                        onClicked: boxes.BuyMoreLootBox()
                    }
                }
            }
        }
    }
}
