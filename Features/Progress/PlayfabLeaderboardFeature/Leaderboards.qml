import QtQuick
import Game

/// The top ten of the week, of the season and of all time, with the player's own rank.
LeaderboardView {
    id: view

    PanelBanner { panel: panel }

    Panel {
        id: panel

        objectName: "leaderboards"
        eventName: "Leaderboards_Opened"
        title { persian: "جدول رده‌بندی"; english: "Leaderboards"; arabic: "لوحة الصدارة" }
        sheetWidth: 984
        onIsUpChanged: if (isUp) view.OnOpened()

        Lazy {
            Column {
                spacing: Theme.gap

                Tabs {
                    width: parent.width
                    current: view.tab
                    names: [
                        { persian: "هفته", english: "Week", arabic: "الأسبوع" },
                        { persian: "فصل", english: "Season", arabic: "الموسم" },
                        { persian: "همیشه", english: "All time", arabic: "كل الأوقات" }
                    ]
                    onChosen: index => view.OnLeaderboardFootersClicked(index)
                }

                Item {
                    width: parent.width
                    height: 84

                    Tabs {
                        anchors { fill: parent; leftMargin: 100; rightMargin: 100 }
                        visible: view.tab === LeaderboardView.AllTime
                        current: view.allTimeTab
                        names: [
                            { persian: "بردها", english: "Wins", arabic: "الانتصارات" },
                            { persian: "هدیه‌ها", english: "Gifts", arabic: "الهدايا" },
                            { persian: "سطح", english: "Level", arabic: "المستوى" }
                        ]
                        onChosen: index => InputService.OnLeaderboardClickedAction(index)
                    }
                    Row {
                        anchors.centerIn: parent
                        visible: view.tab !== LeaderboardView.AllTime
                        spacing: Theme.margin

                        Label {
                            anchors.verticalCenter: parent.verticalCenter
                            fontSize: Theme.smallSize
                            color: Theme.textDim
                            persian: view.tab === LeaderboardView.Week ? "امتیاز هفتگی" : "امتیاز لیگ این فصل"
                            english: view.tab === LeaderboardView.Week ? "Weekly rating" : "Season rating"
                            arabic: view.tab === LeaderboardView.Week ? "النقاط الأسبوعية" : "نقاط الدوري هذا الموسم"
                        }
                        Row { visible: view.tab === LeaderboardView.Week; Slot { name: "leaderboards.week" } }
                    }
                }

                LeaderboardList {
                    width: parent.width
                    board: view
                    listHeight: Math.min(1132, panel.height - panel.topInset - 780)
                    onRetried: view.OnOpened()
                }
            }
        }
    }
}
