import QtQuick
import Game

WeeklyOfferView {
    id: weekly

    anchors.fill: parent

    Plug {
        slot: "menu.rightRail"
        order: 3
        shown: weekly.isOnMenu

        RailButton {
            icon: "qrc:/Assets/Shop/sign-weekly.svg"
            persian: "پیشنهاد هفته"
            english: "This week"
            arabic: "عرض الأسبوع"
            onClicked: panel.OpenPanel()
        }
    }

    Panel {
        id: panel

        objectName: "weekly-offer"
        eventName: "WeeklyOffer_Opened"
        title { persian: "پیشنهاد هفته"; english: "Weekly offer"; arabic: "عرض الأسبوع" }

        Lazy {
            Column {
                spacing: Theme.gap

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 16

                    Repeater {
                        model: [
                            { persian: "روز", english: "days", arabic: "يوم" },
                            { persian: "ساعت", english: "hours", arabic: "ساعة" },
                            { persian: "دقیقه", english: "minutes", arabic: "دقيقة" }
                        ]

                        Rounded {
                            id: unit

                            required property int index
                            required property var modelData

                            visible: weekly.timeLeft[index] >= 1
                            width: 170
                            height: 140
                            radius: 28
                            color: Theme.night

                            Digits { y: 8; width: parent.width; number: weekly.timeLeft[unit.index]; fontSize: 54; color: Theme.brassLight }
                            Label { y: 84; width: parent.width; words: unit.modelData; fontSize: 28; color: Theme.textDim }
                        }
                    }
                }

                Repeater {
                    model: weekly.offers

                    Rectangle {
                        id: offer

                        required property var row
                        readonly property var item: row.item

                        width: parent.width
                        height: 270
                        radius: Theme.radius
                        color: Theme.night
                        border { width: 2; color: Theme.panelEdge }

                        ItemPicture {
                            id: face

                            anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                            width: 222
                            height: 222
                            row: offer.item
                        }

                        ItemPrice {
                            anchors { left: face.right; leftMargin: 28; verticalCenter: parent.verticalCenter }
                            visible: !offer.item.isOwned
                            row: offer.item
                            size: 34
                        }

                        PushButton {
                            anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                            width: 190
                            height: 104
                            enabled: !offer.item.isOwned
                            persian: enabled ? "خرید" : "مال شماست"
                            english: enabled ? "Buy" : "Yours"
                            arabic: enabled ? "شراء" : "لك"
                            onClicked: weekly.OnOfferClicked(offer.item.kind, offer.item.id)
                        }
                    }
                }
            }
        }
    }
}
