import QtQuick
import Game

/// The experience that the player has gained in a match, and their level, shown on the result screen.
ExperienceView {
    id: view

    Plug {
        slot: "result.rewards"
        order: 3
        shown: view.gained > 0

        ResultTile {
            id: tile

            readonly property int level: Math.floor(shown / view.levelCap)
            readonly property bool isFilling: visible && progress > 0
            readonly property bool isLevelUp: isFilling && level > Math.floor(from / view.levelCap)

            objectName: "Experience"
            from: view.myXp - view.gained
            to: view.myXp
            border { width: tile.isLevelUp ? 4 : 2; color: tile.isLevelUp ? Theme.brass : Theme.panelEdge }
            bar { value: tile.shown % view.levelCap / view.levelCap; fill: Theme.sapphire }
            caption {
                heavy: tile.isLevelUp
                color: tile.isLevelUp ? Theme.brassLight : Theme.textDim
                persian: tile.isLevelUp ? "سطح جدید!" : "تجربه"
                english: tile.isLevelUp ? "Level up!" : "Experience"
                arabic: tile.isLevelUp ? "ترقية!" : "الخبرة"
            }
            onIsFillingChanged: if (isFilling) view.OnFilling()
            onIsLevelUpChanged: {
                if (!isLevelUp)
                    return;
                jump.restart();
                view.OnLevelReached(star);
            }

            LevelStar { id: star; width: parent.width; level: tile.level }
            NumberAnimation { id: jump; target: star; property: "scale"; from: 2.6; to: 1; duration: 900; easing.type: Easing.OutBounce }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "10,000 XP"; onClicked: view.IncreaseExperience() } }
}
