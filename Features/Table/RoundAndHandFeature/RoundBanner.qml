import QtQuick
import Game

RoundView {
    id: view

    readonly property var hands: [
        { persian: "دست اول", english: "first round", arabic: "الجولة الأولى" },
        { persian: "دست دوم", english: "second round", arabic: "الجولة الثانية" },
        { persian: "دست سوم", english: "third round", arabic: "الجولة الثالثة" },
        { persian: "دست چهارم", english: "fourth round", arabic: "الجولة الرابعة" },
        { persian: "دست پنجم", english: "fifth round", arabic: "الجولة الخامسة" },
        { persian: "دست آخر", english: "last round", arabic: "الجولة الأخيرة" },
    ]
    readonly property var words: hands[Math.min(Math.max(hand, 1), 6) - 1]

    panel: banner

    MyCustomPanel {
        id: banner

        anchors.centerIn: parent
        width: 620
        height: 190
        panelOpenAnimation: MyCustomPanel.Fade
        panelCloseAnimation: MyCustomPanel.Fade
        hideOnStart: true

        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: Theme.shade
            border { width: 3; color: Theme.brass }
        }

        Column {
            anchors.centerIn: parent

            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                heavy: true
                fontSize: Theme.titleSize
                persian: view.words.persian
                english: view.words.english
                arabic: view.words.arabic
            }
            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                color: Theme.textDim
                persian: "گيم " + view.round
                english: "set: " + view.round
                arabic: "مجموعة: " + view.round
            }
        }
    }
}
