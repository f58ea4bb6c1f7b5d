import QtQuick
import Game

/// What the player is to do, on a card.
Rectangle {
    id: card

    required property DailyChallengeView view

    height: Math.max(200, task.height + 2 * Theme.gap)
    radius: Theme.radius
    color: Theme.ivory
    border { width: 4; color: Theme.brass }

    Label {
        id: task

        anchors.centerIn: parent
        width: parent.width - 2 * Theme.margin
        visible: !card.view.isTextForeign
        heavy: true
        fontSize: 44
        color: Theme.textDark
        words: card.view.text
    }

    // An Arabic label would lay the English words out from the right.
    PlayerText {
        anchors.centerIn: parent
        width: task.width
        visible: !task.visible
        text: card.view.text.english
        font { bold: true; pixelSize: task.fontSize }
        color: task.color
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
    }
}
