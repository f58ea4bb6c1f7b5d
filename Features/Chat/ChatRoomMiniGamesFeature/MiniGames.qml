import QtQuick
import Game

/// The windows for the chat bot's mini-games. The first window shows how many times the player has played and won each
/// game, and has a button to start a game. The second window shows the leaderboard.
ChatRoomMiniGamesView {
    id: view

    /// A row of the table: the headings, a game, or the total number of wins.
    component Line: Item {
        property alias name: name
        property alias entered: entered
        property alias won: won

        width: parent.width
        height: 76

        Label { id: name; anchors { left: parent.left; leftMargin: 32; verticalCenter: parent.verticalCenter } fontSize: 36 }
        Label {
            id: entered
            anchors { right: won.left; verticalCenter: parent.verticalCenter }
            width: 170
            fontSize: 34
            color: Theme.textDim
        }
        Label {
            id: won
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 170
            fontSize: 34
            heavy: true
            color: Theme.brassLight
        }
    }

    function sameWords(text) { return { persian: `${text}`, english: `${text}`, arabic: `${text}` } }

    Panel {
        id: panel

        objectName: "mini-games"
        title { persian: "مینی گیم"; english: "Mini-games"; arabic: "الألعاب المصغرة" }

        Lazy {
            Column {
                spacing: Theme.gap

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: "qrc:/Assets/ChatRoom/chat-bot.svg"
                    sourceSize.height: 170
                }

                Label {
                    width: parent.width
                    fontSize: 34
                    color: Theme.textDim
                    persian: "ربات از همه‌ی اتاق سوالی می‌پرسد. پاسخ را با یک نقطه در ابتدای آن بنویسید؛ اولین پاسخ درست یک الماس می‌برد."
                    english: "The bot asks the room a question. Put a dot before your answer; the first right one wins a gem."
                    arabic: "يسأل الروبوت الغرفة كلها سؤالًا. اكتب جوابك وقبله نقطة؛ أول جواب صحيح يربح ماسة."
                }

                Rounded {
                    width: parent.width
                    height: lines.height + 24
                    radius: Theme.radius
                    color: Theme.night

                    Column {
                        id: lines

                        y: 12
                        width: parent.width

                        Line {
                            entered { persian: "بازی"; english: "Played"; arabic: "لعبت" }
                            won { persian: "برد"; english: "Won"; arabic: "فزت" }
                        }
                        Repeater {
                            model: view.games

                            Line {
                                required property var row

                                name.words: row.name
                                entered.words: view.sameWords(row.entered)
                                won.words: view.sameWords(row.won)
                            }
                        }
                        Rectangle { x: 32; width: parent.width - 64; height: 2; color: Theme.panelEdge }
                        Line {
                            name { persian: "همه‌ی بردها"; english: "Total wins"; arabic: "كل الانتصارات"; heavy: true }
                            won.words: view.sameWords(view.totalWon)
                        }
                    }
                }

                SettingSwitch {
                    width: parent.width
                    icon: "qrc:/Assets/Icons/icon-robot.svg"
                    persian: "نمایش پیام‌های ربات"
                    english: "Show bot messages"
                    arabic: "إظهار رسائل الروبوت"
                    isOn: view.seesBot
                    onClicked: view.OnSeeChatRoomMiniGameBotMessagesClicked()
                }

                Row {
                    id: buttons

                    readonly property real half: (parent.width - spacing) / 2

                    spacing: Theme.gap

                    SecondaryButton {
                        width: buttons.half
                        icon: "qrc:/Assets/Icons/trophy.svg"
                        persian: "برترین‌ها"
                        english: "The best"
                        arabic: "الأفضل"
                        onClicked: Windows.Open("mini-game-leaderboard")
                    }
                    PriceButton {
                        width: buttons.half
                        height: 120
                        currency: PriceButton.Gems
                        persian: "شروع با 3"
                        english: "Start for 3"
                        arabic: "ابدأ بـ 3"
                        onClicked: if (view.OnStartMiniGameClicked()) panel.ClosePanel()
                    }
                }
            }
        }
    }

    MiniGameLeaderboardView { id: leaderboard }

    Panel {
        id: leaderboardPanel

        objectName: "mini-game-leaderboard"
        title { persian: "برترین‌های مینی گیم"; english: "Best at mini-games"; arabic: "أفضل اللاعبين" }
        sheetWidth: 984
        onIsUpChanged: if (isUp) view.OnLeaderboardClicked()

        Lazy { LeaderboardList { board: leaderboard; listHeight: Math.min(1132, leaderboardPanel.height - 540); onRetried: view.OnLeaderboardClicked() } }
    }
}
