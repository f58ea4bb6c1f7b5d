import QtQuick
import Game

/// The list of weekly rewards, and the announcement of the player's reward for last week.
WeeklyMMRRewardView {
    id: view

    component Place: Rectangle {
        id: place

        required property var row
        property bool isMine

        width: parent.width
        height: 96
        radius: 28
        color: isMine ? Theme.feltLight : Theme.night
        border { width: place.isMine ? 3 : 0; color: Theme.brass }

        RankMedal {
            id: number
            anchors { left: parent.left; leftMargin: 44; verticalCenter: parent.verticalCenter }
            maximumTextWidth: 128
            place: place.row.id
            words: place.row.place
        }
        PlayerText {
            anchors { left: number.right; right: reward.left; margins: 16; leftMargin: 44; verticalCenter: parent.verticalCenter }
            visible: !place.isMine
            text: place.row.name
            font { pixelSize: 36; bold: true }
        }
        Label {
            anchors { left: number.right; margins: 44; verticalCenter: parent.verticalCenter }
            visible: place.isMine
            heavy: true
            fontSize: 36
            persian: "شما"
            english: "You"
            arabic: "أنت"
        }
        Row {
            id: reward

            anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
            spacing: 12

            Digits { number: place.row.amount || "-"; color: Theme.brassLight }
            Image {
                anchors.verticalCenter: parent.verticalCenter
                visible: place.row.amount > 0
                source: "qrc:/Assets/Icons/" + (place.row.isGems ? "gem" : "coin") + ".svg"
                sourceSize: Qt.size(56, 56)
            }
        }
    }

    Plug {
        slot: "leaderboards.week"
        shown: view.places.count > 0

        PushButton {
            width: 300
            height: 84
            icon: "qrc:/Assets/Icons/icon-gift.svg"
            persian: "جوایز"
            english: "Rewards"
            arabic: "الجوائز"
            onClicked: table.OpenPanel()
        }
    }

    Panel {
        id: table

        objectName: "weekly-rewards"
        title { persian: "جوایز هفته"; english: "Weekly rewards"; arabic: "جوائز الأسبوع" }

        Lazy {
            Column {
                spacing: 8

                Label {
                    width: parent.width
                    fontSize: Theme.smallSize
                    color: Theme.textDim
                    persian: "صد نفر برتر در پایان هفته جایزه می‌گیرند."
                    english: "The top 100 get rewards when the week ends."
                    arabic: "يحصل أفضل مئة لاعب على جوائز في نهاية الأسبوع."
                }
                Item { width: 1; height: 8 }
                Repeater { model: view.places; Place {} }
                Item { width: 1; height: 8 }
                Repeater { model: view.mine; Place { isMine: true } }
            }
        }
    }

    ReceivedPanel {
        objectName: "weekly-reward"
        title { persian: "جایزه‌ی هفته"; english: "Weekly reward"; arabic: "جائزة الأسبوع" }
        picture: "qrc:/Assets/Shop/pack-" + (view.paid.isGems ? "gems-3" : "coins-4") + ".svg"
        amount: view.paid.amount
        what: ({
            persian: "رتبه " + view.paid.place.persian + "\n%1 " + (view.paid.isGems ? "الماس" : "سکه"),
            english: "Place " + view.paid.place.english + "\n%1 " + (view.paid.isGems ? "gems" : "coins"),
            arabic: "المركز " + view.paid.place.arabic + "\n%1 " + (view.paid.isGems ? "ماسة" : "عملة")
        })
    }
}
