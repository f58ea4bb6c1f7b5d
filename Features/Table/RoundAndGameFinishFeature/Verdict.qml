import QtQuick
import Game

/// The image and text between the two players on the score screen. The text shows the points needed to win, or a
/// comment on the outcome.
Column {
    id: verdict

    property bool isOver
    property bool isVictory
    property int goal

    topPadding: isVictory ? 10 : 50
    spacing: 8

    Image {
        anchors.horizontalCenter: parent.horizontalCenter
        source: "qrc:/Assets/" + (verdict.isOver && !verdict.isVictory ? "Scenery/sweep.svg" : "Icons/trophy.svg")
        width: verdict.isVictory ? 170 : 90
        height: width
        sourceSize.height: height
        fillMode: Image.PreserveAspectFit
        asynchronous: true
    }
    Label {
        width: parent.width
        visible: verdict.isOver || verdict.goal > 0
        heavy: true
        fontSize: 30
        color: Theme.textDim
        words: !verdict.isOver
            ? { persian: `هدف:\n${verdict.goal} امتیاز`, english: `${verdict.goal} points\nto win`, arabic: `${verdict.goal} نقطة\nللفوز` }
            : verdict.isVictory ? { persian: "دست مریزاد!", english: "Bravo!", arabic: "رائع!" }
            : { persian: "بازی بعدی\nمال شماست!", english: "The next one\nis yours!", arabic: "اللعبة القادمة\nلك!" }
    }
}
