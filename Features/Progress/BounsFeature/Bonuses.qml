import QtQuick
import Game

/// A menu button and its window, where the player can activate bonuses for online matches and buy boosts.
BounsView {
    id: view

    required property Boost boost

    readonly property var kinds: [
        {
            picture: "double",
            name: { persian: "امتیاز لیگ 2 برابر", english: "Double rating", arabic: "الرتبة المزدوجة" },
            effect: {
                persian: "برد و باخت دو برابر حساب می‌شود.",
                english: "Gains and losses count twice.",
                arabic: "الربح والخسارة يحسبان مرتين."
            }
        },
        {
            picture: "shield",
            name: { persian: "سپر امتیاز لیگ", english: "Rating shield", arabic: "درع المرتبة" },
            effect: { persian: "با باخت امتیاز لیگ کم نمی‌شود.", english: "A loss costs no rating.", arabic: "الخسارة لا تنقص نقاطك." }
        },
        {
            picture: "half-fee",
            name: { persian: "نصف ورودی", english: "Half fee", arabic: "نصف الرسوم" },
            effect: {
                persian: "با باخت نصف ورودی برمی‌گردد.",
                english: "A loss gives half the fee back.",
                arabic: "الخسارة تعيد نصف الرسوم."
            }
        }
    ]

    Plug {
        slot: "menu.rightRail"
        order: 1

        RailButton {
            icon: "qrc:/Assets/Leagues/bonus-double.svg"
            persian: "تقویتی‌ها"
            english: "Bonuses"
            arabic: "المعززات"
            badge { count: view.activeCount; color: Theme.jadeDark }
            onClicked: panel.OpenPanel()
        }
    }

    Panel {
        id: panel

        objectName: "bonuses"
        eventName: "Bonuses_Opened"
        sheetWidth: 984
        title { persian: "تقویتی‌ها"; english: "Bonuses"; arabic: "المعززات" }

        Lazy {
            Column {
                id: list

                spacing: 16

                Label {
                    width: parent.width
                    fontSize: 36
                    color: Theme.textDim
                    persian: "برای بازی آنلاین بعدی"
                    english: "For your next online match"
                    arabic: "لمباراتك التالية أونلاين"
                }

                Repeater {
                    model: view.bonuses

                    Rectangle {
                        id: bonus

                        required property var row
                        readonly property var kind: view.kinds[row.id]

                        width: list.width
                        height: 232
                        radius: Theme.radius
                        color: Theme.night
                        border { width: row.isActive ? 4 : 2; color: row.isActive ? Theme.jade : Theme.panelEdge }

                        Image {
                            id: picture

                            anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                            source: "qrc:/Assets/Leagues/bonus-" + bonus.kind.picture + ".svg"
                            sourceSize: Qt.size(140, 140)
                        }

                        Column {
                            anchors { left: picture.right; right: payments.left; margins: 16; verticalCenter: parent.verticalCenter }

                            Label { width: parent.width; horizontalAlignment: Qt.AlignLeft; words: bonus.kind.name; heavy: true }
                            Label {
                                width: parent.width
                                horizontalAlignment: Qt.AlignLeft
                                words: bonus.kind.effect
                                fontSize: 28
                                color: Theme.textDim
                            }
                        }

                        Column {
                            id: payments

                            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                            width: 250
                            spacing: 12

                            PriceButton {
                                objectName: bonus.kind.picture + " for gems"
                                visible: !bonus.row.isActive && bonus.row.gems > 0 && bonus.row.tokens < 1
                                width: parent.width
                                height: 90
                                currency: PriceButton.Gems
                                price: bonus.row.gems
                                onClicked: view.PayWithGems(bonus.row.id)
                            }
                            PushButton {
                                objectName: bonus.kind.picture + " for a token"
                                visible: !bonus.row.isActive && bonus.row.tokens > 0
                                width: parent.width
                                height: 90
                                persian: "توکن"
                                english: "Token"
                                arabic: "رمز"
                                onClicked: view.PayWithToken(bonus.row.id)

                                CountBadge { count: bonus.row.tokens }
                            }
                            PriceButton {
                                objectName: bonus.kind.picture + " for a video"
                                visible: !bonus.row.isActive
                                width: parent.width
                                height: 90
                                currency: PriceButton.Video
                                onClicked: view.PayWithVideo(bonus.row.id)
                            }
                            Row {
                                anchors.horizontalCenter: parent.horizontalCenter
                                visible: bonus.row.isActive
                                spacing: 12

                                CheckMark { anchors.verticalCenter: parent.verticalCenter }
                                Label { heavy: true; persian: "فعال"; english: "Active"; arabic: "مفعّل" }
                            }
                        }
                    }
                }

                Item { width: 1; height: 8 }
                BoostOffer { width: list.width; boost: view.boost }
            }
        }
    }
}
