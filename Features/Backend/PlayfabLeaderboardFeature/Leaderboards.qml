import QtQuick
import Game

/// The ten best of the week, of the season and of all time, and the player's own place.
LeaderboardView {
    id: view

    PanelBanner { panel: panel }

    Panel {
        id: panel

        objectName: "leaderboards"
        title { persian: "جدول رده‌بندی"; english: "Leaderboards"; arabic: "لوحة الصدارة" }
        sheetWidth: 984
        onIsUpChanged: if (isUp) view.OnOpened()

        Lazy {
            Column {
                spacing: Theme.gap

                Tabs {
                    id: tabs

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
                        visible: view.tab === 2
                        current: view.button
                        names: [
                            { persian: "بردها", english: "Wins", arabic: "الانتصارات" },
                            { persian: "هدیه‌ها", english: "Gifts", arabic: "الهدايا" },
                            { persian: "سطح", english: "Level", arabic: "المستوى" }
                        ]
                        onChosen: index => InputService.OnLeaderboardClickedAction(index)
                    }
                    Row {
                        anchors.centerIn: parent
                        visible: view.tab !== 2
                        spacing: Theme.margin

                        Label {
                            anchors.verticalCenter: parent.verticalCenter
                            fontSize: Theme.smallSize
                            color: Theme.textDim
                            persian: view.tab === 0 ? "امتیازهای این هفته" : "امتیازهای این فصل"
                            english: view.tab === 0 ? "Rating won this week" : "Rating of this season"
                            arabic: view.tab === 0 ? "نقاط هذا الأسبوع" : "نقاط هذا الموسم"
                        }
                        Row { visible: view.tab === 0; Slot { name: "leaderboards.week" } }
                    }
                }

                Item {
                    width: parent.width
                    height: Math.min(1132, panel.height - panel.topInset - 780)

                    ListView {
                        id: list

                        anchors.fill: parent
                        opacity: view.isLoading ? 0.3 : 1
                        clip: true
                        spacing: 8
                        boundsBehavior: Flickable.StopAtBounds
                        model: view.others
                        delegate: LeaderboardElement { width: list.width }
                    }

                    Column {
                        anchors.centerIn: parent
                        width: parent.width
                        visible: view.others.count === 0 && !view.isLoading
                        spacing: Theme.gap

                        Image { anchors.horizontalCenter: parent.horizontalCenter; source: "qrc:/Assets/Icons/trophy.svg"; sourceSize.height: 220 }
                        Label {
                            width: parent.width
                            color: Theme.textDim
                            persian: view.hasBoard ? "هنوز کسی در این جدول نیست." : "جدول بارگذاری نشد."
                            english: view.hasBoard ? "Nobody is on this board yet." : "The board could not be loaded."
                            arabic: view.hasBoard ? "لا أحد في هذه اللوحة بعد." : "تعذر تحميل اللوحة."
                        }
                        QuietButton {
                            anchors.horizontalCenter: parent.horizontalCenter
                            visible: !view.hasBoard
                            persian: "تلاش دوباره"
                            english: "Try again"
                            arabic: "حاول مجددًا"
                            onClicked: view.OnOpened()
                        }
                    }

                    Spinner { anchors.centerIn: parent; visible: view.isLoading }
                }

                Item {
                    width: parent.width
                    height: 106
                    opacity: view.isLoading ? 0.3 : 1

                    Repeater { model: view.mine; LeaderboardElement { width: list.width } }
                    Label {
                        anchors.centerIn: parent
                        width: parent.width
                        visible: view.hasBoard && view.mine.count === 0
                        color: Theme.brassLight
                        persian: "شما هنوز در این جدول نیستید."
                        english: "You are not on this board yet."
                        arabic: "لست في هذه اللوحة بعد."
                    }
                }
            }
        }
    }
}
