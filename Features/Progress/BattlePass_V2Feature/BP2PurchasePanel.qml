import QtQuick
import Game

/// The window that sells the premium battle pass in two versions, "Premium" and "Full Premium".
Panel {
    id: panel

    required property BP2PurchaseView purchase
    required property BP2View pass

    readonly property var normalGains: [
        { persian: "همه‌ی جوایز مسیر ویژه", english: "All premium rewards", arabic: "كل الجوائز المميزة" },
        { persian: "آیتم‌های ویژه‌ی این فصل", english: "This season's exclusives", arabic: "عناصر حصرية لهذا الموسم" },
        { persian: "امتیاز لیگ بیشتر", english: "More rating points", arabic: "نقاط دوري أكثر" },
    ]
    readonly property var plusGains: [
        { persian: "همه‌ی مزایای ویژه", english: "All of Premium", arabic: "كل مزايا المميز" },
        { persian: "10 سطح فوری", english: "10 levels at once", arabic: "10 مستويات فورا" },
        { persian: "100 الماس", english: "100 gems", arabic: "100 ماسة" },
    ]

    objectName: "battle-pass-premium"
    sheetWidth: 984
    title { persian: "بتل پس ویژه"; english: "Premium pass"; arabic: "البتل بس المميز" }

    // Shows how much time is left in the season, because a pass bought on the season's last day leaves less than a day
    // to claim the rewards.
    Lazy { Item { height: 60; BP2DaysLeft { anchors.centerIn: parent; pass: panel.pass } } }
    Lazy {
        Row {
            id: offers

            spacing: Theme.gap

            Repeater {
                model: panel.purchase.offers

                Rectangle {
                    id: offer

                    required property var row

                    width: (offers.width + offers.spacing) / panel.purchase.offers.count - offers.spacing
                    height: lines.height + 2 * Theme.gap
                    radius: Theme.radius
                    gradient: Gradient {
                        GradientStop { position: 0; color: offer.row.isPlus ? Theme.rubyDark : Theme.violetDark }
                        GradientStop { position: 1; color: Theme.night }
                    }
                    border { width: offer.row.isPlus ? 5 : 2; color: offer.row.isPlus ? Theme.brass : Theme.violet }

                    Column {
                        id: lines

                        anchors.centerIn: parent
                        width: parent.width - 2 * Theme.gap
                        spacing: 16

                        Image {
                            anchors.horizontalCenter: parent.horizontalCenter
                            source: "qrc:/Assets/BattlePass/pass-" + (offer.row.isPlus ? "plus" : "normal") + ".svg"
                            sourceSize.width: 360
                        }
                        Label {
                            width: parent.width
                            heavy: true
                            color: Theme.brassLight
                            persian: offer.row.isPlus ? "ویژه‌ی کامل" : "ویژه"
                            english: offer.row.isPlus ? "Full Premium" : "Premium"
                            arabic: offer.row.isPlus ? "مميز كامل" : "مميز"
                        }
                        Repeater {
                            model: offer.row.isPlus ? panel.plusGains : panel.normalGains

                            Label {
                                required property var modelData

                                anchors.horizontalCenter: lines.horizontalCenter
                                scale: Math.min(1, lines.width / width)
                                words: modelData
                                fontSize: 34
                            }
                        }
                        Item { width: 1; height: 4 }
                        MoneyButton {
                            objectName: offer.row.isPlus ? "Buy the plus pass" : "Buy the pass"
                            width: parent.width
                            price: offer.row.price
                            isInDollars: offer.row.isInDollars
                            onClicked: panel.purchase.OnOfferClicked(offer.row.id)
                        }
                    }
                }
            }
        }
    }
}
