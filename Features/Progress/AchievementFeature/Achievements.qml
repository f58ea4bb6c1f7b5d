import QtQuick
import Game

AchievementsView {
    id: view

    anchors.fill: parent
    isShown: panel.visible

    Plug {
        slot: "menu.leftRail"
        order: 4

        RailButton {
            icon: "qrc:/Assets/Achievements/sign-achievements.svg"
            persian: "افتخارات"
            english: "Achievements"
            arabic: "الإنجازات"
            onClicked: panel.OpenPanel()
        }
    }

    Panel {
        id: panel

        objectName: "achievements"
        eventName: "Achievements_Opened"
        title { persian: "افتخارات"; english: "Achievements"; arabic: "الإنجازات" }
        sheetWidth: Math.min(width - 2 * Theme.gap, 1020)
        browsingPage: 1013
        isOnMenuAfterThis: true

        Lazy {
            Column {
                spacing: Theme.gap

                ProgressBar {
                    width: parent.width
                    height: 52
                    fill: Theme.brassDark
                    value: view.granted / Math.max(1, view.achievements.count)
                    label.number: view.granted + "/" + view.achievements.count
                }

                ListView {
                    width: parent.width
                    height: panel.height - panel.topInset - 520
                    spacing: 16
                    clip: true
                    boundsBehavior: Flickable.DragOverBounds
                    model: view.achievements
                    delegate: AchievementCard { width: ListView.view.width }
                    onVisibleChanged: positionViewAtBeginning()
                }
            }
        }
    }

    GrantedAchievement {}
}
