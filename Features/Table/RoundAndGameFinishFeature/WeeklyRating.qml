import QtQuick
import Game

/// Shows how a match has changed the weekly rating, and can offer a reward for watching a video.
Row {
    id: rating

    required property ScoreScreenView view

    visible: view.hasWeeklyRating
    spacing: Theme.gap

    CountUp { id: count; running: rating.visible }

    Column {
        width: 420

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 16

            Label {
                heavy: true
                fontSize: 28
                color: Theme.textDim
                persian: "امتیاز هفتگی"
                english: "Weekly rating"
                arabic: "النقاط الأسبوعية"
            }
            Digits {
                readonly property int change: rating.view.after - rating.view.before

                number: (change < 0 ? "~ " : "~ +") + change
                fontSize: 28
                color: Qt.lighter(change < 0 ? "red" : "green", 1.55)
            }
        }
        Digits {
            readonly property int shown: Math.round(rating.view.before + (rating.view.after - rating.view.before) * count.progress)

            anchors.horizontalCenter: parent.horizontalCenter
            number: rating.view.before + (Language.isRightToLeft ? " ← " : " → ") + shown
        }
    }

    PriceButton {
        visible: rating.view.offersRating
        width: 420
        currency: PriceButton.Video
        persian: "نیمی را پس بگیرید"
        english: "Get half back"
        arabic: "استرجع النصف"
        onClicked: rating.view.OnVidMMR()
    }
    PriceButton {
        visible: rating.view.offersGems
        width: 420
        currency: PriceButton.Video
        persian: "2 الماس بگیرید"
        english: "Get 2 gems"
        arabic: "احصل على ماستين"
        onClicked: rating.view.OnVidGem()
    }
}
