import QtQuick
import Game

/// The score screen, which is shown after each round and after the match. The local player is on the right.
ScoreScreenView {
    id: screen

    required property CardTable table

    readonly property alias panel: panel
    readonly property bool isVictory: isGameFinish && table.mine.hasWon

    scoreScreenPanel: panel

    component Part: Column {
        required property int part

        width: parent.width
        spacing: Theme.gap
        enabled: screen.shown >= part
        opacity: enabled ? 1 : 0

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        // Makes the column update its layout whenever the score screen opens. Without this empty item, there would be
        // gaps for items that were visible the last time, but are hidden now.
        Item {}
    }

    Panel {
        id: panel

        objectName: "score"
        canBeClosed: false
        sheetWidth: 980
        title.fontSize: screen.isGameFinish ? 76 : Theme.titleSize
        title.words: !screen.isGameFinish ? { persian: "پایان گیم", english: "End of the set", arabic: "نهاية المجموعة" }
            : screen.isVictory ? { persian: "شما بردید!", english: "You won!", arabic: "لقد فزت!" }
            : { persian: "خوب بازی کردید", english: "Well played", arabic: "أحسنت اللعب" }

        Lazy {
            preload: true

            Column {
                id: content

                // Leaves room for the winner's crown, which extends above the `Contender` item. If the panel scrolls,
                // it would otherwise cut off the crown.
                topPadding: screen.isGameFinish ? 36 : 0
                spacing: Theme.gap

                Item {
                    width: parent.width
                    height: own.height
                    LayoutMirroring.enabled: false
                    LayoutMirroring.childrenInherit: true

                    Contender {
                        who: screen.table.opponent
                        isOpponent: true
                        name: screen.table.opponent.name
                        total: screen.table.theirs.total
                        goal: screen.isGameFinish ? 0 : screen.winningTotal
                        hasWon: screen.isGameFinish && !screen.isVictory
                    }
                    Verdict {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: parent.width - 2 * own.width
                        isOver: screen.isGameFinish
                        isVictory: screen.isVictory
                        goal: screen.winningTotal
                    }
                    Contender {
                        id: own

                        anchors.right: parent.right
                        who: screen.table.ownSeat
                        name: screen.table.ownSeat.shownName
                        total: screen.table.mine.total
                        goal: screen.isGameFinish ? 0 : screen.winningTotal
                        hasWon: screen.isVictory
                        celebrates: screen.isVictory
                    }
                }

                Part {
                    part: ScoreScreenView.Rewards

                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: screen.isGameFinish
                        spacing: Theme.gap

                        Slot { name: "result.rewards" }
                    }
                }

                Part {
                    part: ScoreScreenView.Buttons

                    WeeklyRating { anchors.horizontalCenter: parent.horizontalCenter; view: screen }
                }

                RoundSheet { width: parent.width; mine: screen.table.mine; theirs: screen.table.theirs; isBrief: screen.isGameFinish }

                Part {
                    part: ScoreScreenView.Buttons

                    Grid {
                        visible: screen.isGameFinish
                        columns: 2
                        spacing: Theme.gap

                        Slot { name: "result.buttons"; itemWidth: (content.width - Theme.gap) / 2; itemHeight: 104 }
                    }

                    Column {
                        width: parent.width
                        visible: !screen.isGameFinish

                        Slot { name: "round.footer"; itemWidth: content.width }
                    }

                    PushButton {
                        objectName: "Next round"
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: screen.hasNextRound
                        persian: "گیم بعد"
                        english: "Next set"
                        arabic: "المجموعة التالية"
                        onClicked: InputService.OnStartNextRoundClickedSystem()
                    }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: screen.isGameFinish
                        spacing: Theme.gap

                        // The items in this slot share a row with the "Menu" button. An additional row would push that
                        // button off the screen.
                        Slot { name: "result.footer" }
                        PushButton {
                            height: 104
                            icon: "qrc:/Assets/Icons/icon-home.svg"
                            persian: "منو"
                            english: "Menu"
                            arabic: "القائمة"
                            onClicked: screen.OnMenuClicked()
                        }
                    }
                }
            }
        }
    }
}
