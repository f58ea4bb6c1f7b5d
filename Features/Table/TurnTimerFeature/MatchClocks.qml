import QtQuick
import Game

/// The clocks of an online match. The turn clock is near the current player's pile of won cards. Between the clock and
/// the pile, there is room for five cards that mark sweeps. The clock for the next round is on the score screen.
MatchClocksView {
    id: clocks

    readonly property bool isMine: clock === MatchClocksView.MyTurn
    readonly property bool isUrgent: clock === MatchClocksView.OpponentsGrace || seconds <= 5
    readonly property color ink: isUrgent ? Qt.lighter(Theme.ruby, 1.25) : isMine ? Theme.brass : Qt.lighter(Theme.jade, 1.2)

    Plug {
        slot: "table.over"
        shown: clocks.clock !== MatchClocksView.None && clocks.clock !== MatchClocksView.NextRound

        Item {
            ClockRing {
                objectName: "turn-clock"
                x: parent.width - width - 44
                y: clocks.isMine ? parent.height - height - 970 : 752
                width: 164
                view: clocks
                ink: clocks.ink
            }
        }
    }

    // A player who runs out of time loses the match. The local player's clock is therefore also shown in other windows,
    // such as a chat. In the last seconds, a red frame appears above all windows.
    Plug {
        slot: "window.corner"
        shown: clocks.isMine

        Loader {
            active: visible
            sourceComponent: ClockRing { objectName: "turn-clock"; width: 80; view: clocks; ink: clocks.ink }
        }
    }
    Plug {
        slot: "scene.top"

        Item {
            Rectangle {
                id: alarm

                objectName: "turn-alarm"
                anchors.fill: parent
                visible: clocks.isMine && clocks.isUrgent
                color: "transparent"
                border { width: 18; color: Theme.ruby }

                NumberAnimation on opacity { from: 1; to: 0.15; duration: 1000; loops: Animation.Infinite; running: alarm.visible }
            }
        }
    }

    Plug {
        slot: "round.footer"
        shown: clocks.clock === MatchClocksView.NextRound

        Column {
            spacing: 8

            Label {
                objectName: "next-round-countdown"
                width: parent.width
                heavy: true
                color: Theme.brassLight
                persian: "شروع دست بعد " + clocks.seconds + " ثانيه"
                english: "start of next round " + clocks.seconds + " second"
                arabic: "الجولة القادمة بعد " + clocks.seconds + " ث"
            }
            ProgressBar { width: parent.width; height: 24; fill: Theme.brass; value: clocks.marks / clocks.allMarks }
        }
    }
}
