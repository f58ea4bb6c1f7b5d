import QtQuick
import Game

/// A card that shows the daily challenge and its reward.
Rectangle {
    id: card

    required property DailyChallengeView view

    height: paper.height + 150
    radius: Theme.radius
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    Rectangle {
        id: paper

        width: parent.width
        height: Math.max(200, task.height + 2 * Theme.gap)
        radius: Theme.radius
        color: Theme.ivory
        border { width: 4; color: Theme.brass }

        Label {
            id: task

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.margin
            heavy: true
            fontSize: 44
            color: Theme.textDark
            words: card.view.text
            // There is no Arabic translation. The English text is shown instead, and must not run from right to left.
            languages { arabicReverse: false; isMyArabicRtl: false }
        }
    }

    Label {
        anchors { left: parent.left; margins: Theme.margin; verticalCenter: prize.verticalCenter }
        heavy: true
        color: Theme.brassLight
        persian: "جایزه"
        english: "Prize"
        arabic: "الجائزة"
    }
    ChallengePrize {
        id: prize
        anchors { right: parent.right; margins: Theme.margin; bottom: parent.bottom; bottomMargin: Theme.gap }
        gems: card.view.gems
    }
}
