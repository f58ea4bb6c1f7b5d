import QtQuick
import Game

/// A banner that briefly shows the hand and round numbers when a new hand begins.
RoundView {
    id: view

    readonly property alias plate: banner
    readonly property var hands: [
        { persian: "دست اول", english: "first round", arabic: "الجولة الأولى" },
        { persian: "دست دوم", english: "second round", arabic: "الجولة الثانية" },
        { persian: "دست سوم", english: "third round", arabic: "الجولة الثالثة" },
        { persian: "دست چهارم", english: "fourth round", arabic: "الجولة الرابعة" },
        { persian: "دست پنجم", english: "fifth round", arabic: "الجولة الخامسة" },
        { persian: "دست آخر", english: "last round", arabic: "الجولة الأخيرة" },
    ]

    panel: banner

    MyCustomPanel {
        id: banner

        anchors.centerIn: parent
        width: 520
        height: 170
        panelOpenAnimation: MyCustomPanel.Fade
        panelCloseAnimation: MyCustomPanel.Fade
        hideOnStart: true

        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: Qt.alpha(Theme.night, 0.92)
            border { width: 3; color: Theme.brass }
        }

        Column {
            anchors.centerIn: parent
            spacing: -8

            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                heavy: true
                fontSize: 54
                color: Theme.brassLight
                words: view.hands[Math.min(Math.max(view.hand, 1), 6) - 1]
            }
            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                fontSize: 34
                heavy: true
                color: Theme.textDim
                persian: "گيم " + view.round
                english: "set: " + view.round
                arabic: "مجموعة: " + view.round
            }
        }
    }
}
