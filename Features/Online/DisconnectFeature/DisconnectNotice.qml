import QtQuick
import Game

/// Explains at the top of the screen why the match has ended early.
DisconnectView {
    id: view

    readonly property bool isWon: reason === DisconnectView.OpponentLeft || reason === DisconnectView.OpponentTimeout
    readonly property var selfLeft: ({
        persian: "از بازی بیرون رفتید یا ارتباطتان قطع شد",
        english: "You left or lost the connection",
        arabic: "غادرت أو انقطع اتصالك"
    })
    readonly property var reasons: [
        selfLeft,
        selfLeft,
        { persian: "حریف بازی را ترک کرد", english: "Your opponent has left", arabic: "غادر خصمك المباراة" },
        { persian: "وقت شما تمام شد", english: "Your time ran out", arabic: "انتهى وقتك" },
        { persian: "وقت حریف تمام شد", english: "Your opponent's time ran out", arabic: "انتهى وقت خصمك" },
    ]

    onNoticeWanted: notice.Show(6)

    Notice {
        id: notice

        name: "disconnect-notice"
        goesFirst: true
        color: view.isWon ? Theme.jadeDark : Theme.rubyDark

        Item {
            Row {
                anchors.centerIn: parent
                spacing: Theme.gap
                scale: Math.min(1, (parent.width - 80) / width)

                Image {
                    anchors.verticalCenter: parent.verticalCenter
                    source: "qrc:/Assets/Icons/icon-" + (view.reason >= DisconnectView.Timeout ? "hourglass" : "exit") + ".svg"
                    sourceSize.height: 76
                }
                Column {
                    anchors.verticalCenter: parent.verticalCenter

                    Label { anchors.horizontalCenter: parent.horizontalCenter; words: view.reasons[view.reason]; heavy: true; fontSize: 48 }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: view.hasLeftToo
                        persian: "از میز بیرون رفتید"
                        english: "You have left the table"
                        arabic: "غادرت الطاولة"
                        fontSize: Theme.smallSize
                    }
                }
            }
        }
    }
}
