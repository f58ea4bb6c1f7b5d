import QtQuick
import Game

/// The player's level and the progress towards the next one.
ExperienceView {
    id: view

    property int level: Math.floor(myXp / levelCap)
    /// The experience points earned in the current level.
    property int points: myXp % levelCap

    implicitWidth: 600
    implicitHeight: 130

    LevelStar { id: star; anchors.left: parent.left; width: view.height; level: view.level }

    Label {
        anchors { left: bar.left; bottom: bar.top; bottomMargin: 4 }
        heavy: true
        fontSize: 36
        color: Theme.sky
        persian: "سطح تجربه: " + view.level
        english: "Level: " + view.level
        arabic: "مستوى الخبرة: " + view.level
    }

    ProgressBar {
        id: bar

        anchors { left: star.right; leftMargin: 16; right: parent.right; top: parent.verticalCenter; topMargin: 6 }
        height: 36
        value: view.points / view.levelCap
        fill: Theme.sapphire
        label { number: view.points + "/" + view.levelCap; fontSize: 28 }
    }
}
