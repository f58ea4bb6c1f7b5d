import QtQuick
import Game

/// How a game has changed the rating of the week, and what a video gives.
Row {
    id: rating

    required property ScoreScreenView view

    visible: view.hasWeeklyRating
    spacing: Theme.gap

    CountUp { id: count; running: rating.visible }

    Column {
        width: 420

        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            heavy: true
            fontSize: 28
            color: Theme.textDim
            persian: "امتیاز هفتگی"
            english: "Weekly rating"
            arabic: "التصنيف الأسبوعي"
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.gap

            Digits { number: rating.view.before; color: Theme.textDim }
            Digits { number: rating.view.change; color: Qt.lighter(rating.view.changeColor, 1.55) }
            Digits { number: Math.round(rating.view.before + (rating.view.after - rating.view.before) * count.progress) }
        }
    }

    PriceButton {
        visible: rating.view.offersRating
        width: 420
        currency: PriceButton.Video
        persian: "نیمی را پس بگیرید"
        english: "Get half back"
        arabic: "استعد النصف"
        onClicked: rating.view.OnVidMMR()
    }
    PriceButton {
        visible: rating.view.offersGems
        width: 420
        currency: PriceButton.Video
        persian: "2 الماس بگیرید"
        english: "Get 2 gems"
        arabic: "احصل على جوهرتين"
        onClicked: rating.view.OnVidGem()
    }
}
