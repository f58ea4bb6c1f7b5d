import QtQuick
import Game

/// The window that appears when another player offers a gift. The player chooses a Plus membership or gems, or
/// declines.
ConfirmPanel {
    id: request

    required property GiftsView gifts

    component Choice: ItemTile {
        id: choice

        required property bool isPlus
        property alias name: name

        width: (parent.width - parent.spacing) / 2
        height: 320
        isChosen: request.gifts.takesPlus === isPlus
        scale: isChosen ? 1.1 : 0.9
        onClicked: request.gifts.takesPlus = isPlus

        Label { id: name; width: parent.width; heavy: true; fontSize: 34 }
    }

    objectName: "gift-request"
    afterMenu: MyCustomPanel.Reopens
    title { persian: "یک هدیه برای شما!"; english: "A gift for you!"; arabic: "هدية لك!" }
    subjectName: gifts.requester || "…"
    text {
        persian: "می‌خواهد به شما هدیه بدهد. یکی را انتخاب کنید."
        english: "wants to give you a gift. Choose one."
        arabic: "يريد أن يقدم لك هدية. اختر واحدة."
    }
    yes { persian: "قبول"; english: "Accept"; arabic: "قبول" }
    no { persian: "نه، ممنون"; english: "No, thanks"; arabic: "لا، شكرًا" }
    onAccepted: gifts.Accept()
    onDeclined: gifts.Decline()

    details: Lazy {
        Column {
            topPadding: 12
            bottomPadding: 20

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                width: parent.width - 80
                spacing: 30

                Choice {
                    isPlus: true
                    picture: "qrc:/Assets/Shop/pack-plus-0.svg"
                    name { persian: "31 روز پلاس"; english: "31 days of Plus"; arabic: "31 يومًا من بلس" }
                }
                Choice {
                    isPlus: false
                    picture: "qrc:/Assets/Shop/pack-gems-1.svg"
                    name { persian: "100 الماس"; english: "100 gems"; arabic: "100 ماسة" }
                }
            }
        }
    }
}
