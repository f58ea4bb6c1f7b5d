import QtQuick
import Game

/// The effects of a boost on coins, experience and ratings.
Row {
    id: gains

    Repeater {
        model: [
            { picture: "Icons/coin", gain: "×2", persian: "سکه", english: "Coins", arabic: "العملات" },
            { picture: "Leagues/level", gain: "×2", persian: "تجربه", english: "Experience", arabic: "الخبرة" },
            { picture: "Leagues/emblem-gold", gain: "+10%", persian: "امتیاز لیگ", english: "Rating", arabic: "نقاط الدوري" },
            { picture: "Shop/sign-weekly", gain: "+2", persian: "امتیاز هفتگی", english: "Weekly", arabic: "نقاط أسبوعية" }
        ]

        Column {
            id: gain

            required property var modelData

            width: gains.width / 4

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 8

                Image { source: "qrc:/Assets/" + gain.modelData.picture + ".svg"; sourceSize: Qt.size(60, 60) }
                Digits { anchors.verticalCenter: parent.verticalCenter; number: gain.modelData.gain; fontSize: 36 }
            }
            Label { width: parent.width; words: gain.modelData; fontSize: 28; color: Theme.textDim }
        }
    }
}
