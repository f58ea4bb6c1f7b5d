import QtQuick
import Game

/// The shop. It has a fifth tab if a `Plug` exists for the "shop.boosts" slot.
MarketsView {
    id: shop

    /// The content above the list of memberships on the Plus tab.
    property Component plusHeader

    readonly property var tabNames: [
        { persian: "سکه", english: "Coins", arabic: "عملات" },
        { persian: "پلاس", english: "Plus", arabic: "بلس" },
        { persian: "الماس", english: "Gems", arabic: "ماسات" },
        { persian: "هدیه", english: "Gifts", arabic: "هدايا" },
        { persian: "تقویتی", english: "Boost", arabic: "تعزيز" }
    ]

    anchors.fill: parent

    Plug {
        slot: "menu.footer"
        order: 1

        FooterButton {
            icon: "qrc:/Assets/Shop/sign-shop.svg"
            persian: "فروشگاه"
            english: "Shop"
            arabic: "المتجر"
            isCurrent: page.isUp
            onClicked: if (!page.isUp) shop.OnShopClicked()
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "Show a video's reward"; onClicked: shop.VideoReward(1000) } }

    Page {
        id: page

        objectName: "shop"
        eventName: "Shop_Opened"
        browsingPage: 1003
        isOnMenuAfterThis: true
        title { persian: "فروشگاه"; english: "Shop"; arabic: "المتجر" }

        Item {
            Tabs {
                id: tabs

                width: parent.width
                names: shop.tabNames.slice(0, Plugs.listFor("shop.boosts").count > 0 ? 5 : 4)
                current: shop.currentPanel
                onChosen: index => shop.OnShopPanelsClicked(index)
            }

            Flickable {
                id: shelves

                anchors { fill: parent; topMargin: tabs.height + Theme.gap }
                visible: !shop.isLoading
                contentHeight: goods.height
                interactive: contentHeight > height
                clip: interactive
                boundsBehavior: Flickable.DragOverBounds

                NumberAnimation on opacity { id: transition; running: false; from: 0; to: 1; duration: 500; easing.type: Easing.OutQuad }
                Connections { target: shop; function onCurrentPanelChanged() { transition.restart(); } }

                Column {
                    id: goods

                    width: parent.width
                    spacing: Theme.gap

                    Loader {
                        width: parent.width
                        visible: active
                        active: shop.currentPanel === MarketsView.Plus
                        sourceComponent: shop.plusHeader
                    }

                    Label {
                        width: parent.width
                        visible: shop.currentPanel === MarketsView.Gifts
                        fontSize: 36
                        color: Theme.textDim
                        persian: "هدیه‌ها را برای بازیکنان دیگر بفرستید. موجودی: " + shop.giftsInStock
                        english: "Send gifts to other players. You have " + shop.giftsInStock + "."
                        arabic: "الهدايا لإرسالها إلى اللاعبين الآخرين. لديك: " + shop.giftsInStock
                    }

                    Flow {
                        id: grid

                        readonly property bool isWide: shop.currentPanel === MarketsView.Coins || shop.currentPanel === MarketsView.Gems
                        readonly property int rowCount: Math.max(1, Math.ceil(shop.tiles.count / (isWide ? 2 : 3)))
                        readonly property int heightForTiles: shelves.height - y - (plusForCoins.visible ? plusForCoins.height + goods.spacing : 0)
                        readonly property real columnWidth: isWide ? (width - spacing) / 2 : Math.floor((width - 2 * spacing) / 3)
                        readonly property int tileHeight: Math.max(400, Math.min(680, (heightForTiles + spacing) / rowCount - spacing))

                        width: parent.width
                        spacing: Theme.gap

                        Repeater {
                            model: shop.tiles

                            ShopTile {
                                readonly property bool isAloneInRow: grid.isWide && index === shop.tiles.count - 1 && index % 2 === 0

                                width: isAloneInRow ? grid.width : grid.columnWidth
                                height: grid.tileHeight
                                onClicked: shop.OnProductClicked(row.id)
                            }
                        }
                    }

                    Rectangle {
                        id: plusForCoins

                        width: parent.width
                        height: 216
                        visible: shop.currentPanel === MarketsView.Plus && shop.plusForCoins.id !== undefined
                        radius: Theme.radius
                        color: Theme.feltLight
                        border { width: 3; color: Theme.panelEdge }

                        Image {
                            id: badge

                            anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                            width: 234
                            height: 190
                            source: "qrc:/Assets/Shop/pack-plus-0.svg"
                            sourceSize: Qt.size(234, 190)
                            asynchronous: true
                        }
                        Label {
                            anchors { left: badge.right; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                            words: shop.plusForCoins.days
                            heavy: true
                            fontSize: 46
                            color: Theme.brassLight
                        }
                        PriceButton {
                            objectName: "Plus for coins"
                            anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                            width: 420
                            persian: shop.plusForCoins.price ?? ""
                            english: shop.plusForCoins.price ?? ""
                            arabic: shop.plusForCoins.price ?? ""
                            onClicked: shop.OnProductClicked(shop.plusForCoins.id)
                        }
                    }

                    Column {
                        width: parent.width
                        visible: shop.currentPanel === MarketsView.Boosts
                        topPadding: (shop.height - 1920) / 2
                        spacing: Theme.gap

                        Slot { name: "shop.boosts"; itemWidth: goods.width }
                    }
                }
            }

            ComingSoonCover { anchors.fill: shelves; isWanted: shop.currentPanel === MarketsView.Gifts }
            Spinner { anchors.centerIn: parent; visible: shop.isLoading }
        }
    }

    ConfirmPanel {
        objectName: "pay-gems"
        title { persian: "خرید"; english: "Purchase"; arabic: "شراء" }
        text.words: shop.question
        onAccepted: shop.OnPaymentConfirmed()
        onDeclined: shop.OnPaymentDeclined()
    }

    ReceivedPanel {
        objectName: "coins-received"
        picture: "qrc:/Assets/Shop/pack-coins-4.svg"
        amount: shop.received[objectName] ?? 0
        what: ({ persian: "%1 سکه", english: "%1 coins", arabic: "%1 عملة" })
    }
    ReceivedPanel {
        objectName: "gems-received"
        picture: "qrc:/Assets/Shop/pack-gems-3.svg"
        amount: shop.received[objectName] ?? 0
        what: ({ persian: "%1 الماس", english: "%1 gems", arabic: "%1 ماسة" })
    }
    ReceivedPanel {
        objectName: "plus-received"
        picture: "qrc:/Assets/Shop/pack-plus-2.svg"
        amount: shop.received[objectName] ?? 0
        what: ({ persian: "%1 روز اشتراک پلاس", english: "%1 days of Plus", arabic: "%1 يوما من بلس" })
    }
}
