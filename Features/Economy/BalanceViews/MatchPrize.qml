import QtQuick
import Game

/// The coins won in a match, or the refunded part of the entry fee, on the result screen.
Plug {
    id: prize

    required property CreditView credit

    slot: "result.rewards"
    order: 1
    shown: credit.prize > 0

    Rectangle {
        objectName: "Prize"
        width: 260
        height: 130
        radius: Theme.radius
        color: Theme.night
        border { width: 2; color: Theme.brassDark }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 12
            spacing: 10
            scale: Math.min(1, (parent.width - 30) / width)

            Image { anchors.verticalCenter: parent.verticalCenter; source: "qrc:/Assets/Icons/coin.svg"; sourceSize: Qt.size(58, 58) }
            Digits { number: prize.credit.prize; fontSize: 44; color: Theme.brassLight }
        }

        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 78
            fontSize: 28
            color: Theme.textDim
            persian: prize.credit.isRefund ? "نصف ورودی" : prize.credit.extra > 0 ? "20 درصد بیشتر" : "جایزه"
            english: prize.credit.isRefund ? "Half the fee back" : prize.credit.extra > 0 ? "With 20% bonus" : "Prize"
            arabic: prize.credit.isRefund ? "نصف الرسوم" : prize.credit.extra > 0 ? "زيادة 20 بالمئة" : "الجائزة"
        }
    }
}
