import QtQuick
import Game

/// The reward for a challenge: a loot box and some gems.
Row {
    id: prize

    property int gems

    spacing: 14

    Image { source: "qrc:/Assets/Dailies/sign-box.svg"; sourceSize: Qt.size(104, 104) }
    Digits { anchors.verticalCenter: parent.verticalCenter; number: "1"; fontSize: 52 }
    Item { width: 30; height: 1 }
    Image { anchors.verticalCenter: parent.verticalCenter; source: "qrc:/Assets/Icons/gem.svg"; sourceSize: Qt.size(88, 88) }
    Digits { anchors.verticalCenter: parent.verticalCenter; number: prize.gems; fontSize: 52 }
}
