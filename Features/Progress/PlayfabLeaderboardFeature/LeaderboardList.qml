import QtQuick
import Game

/// The top ten of a leaderboard, with the player's own rank below.
Column {
    id: sheet

    /// The `BoardView` whose rows are shown.
    required property var board
    property real listHeight

    signal retried()

    spacing: Theme.gap

    Item {
        width: parent.width
        height: sheet.listHeight

        ListView {
            id: list

            anchors.fill: parent
            opacity: sheet.board.isLoading ? 0.3 : 1
            clip: true
            spacing: 8
            boundsBehavior: Flickable.DragOverBounds
            model: sheet.board.others
            delegate: LeaderboardElement { width: list.width }
        }

        Column {
            anchors.centerIn: parent
            width: parent.width
            visible: sheet.board.others.count === 0 && !sheet.board.isLoading
            spacing: Theme.gap

            Image { anchors.horizontalCenter: parent.horizontalCenter; source: "qrc:/Assets/Icons/trophy.svg"; sourceSize.height: 220 }
            Label {
                width: parent.width
                color: Theme.textDim
                persian: sheet.board.hasBoard ? "هنوز کسی در این جدول نیست." : "جدول بارگذاری نشد."
                english: sheet.board.hasBoard ? "Nobody is on this board yet." : "The board could not be loaded."
                arabic: sheet.board.hasBoard ? "لا أحد في هذه اللوحة بعد." : "تعذر تحميل اللوحة."
            }
            SecondaryButton {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: !sheet.board.hasBoard
                persian: "تلاش دوباره"
                english: "Try again"
                arabic: "حاول مجددًا"
                onClicked: sheet.retried()
            }
        }

        Spinner { anchors.centerIn: parent; visible: sheet.board.isLoading }
    }

    Item {
        width: parent.width
        height: 106
        opacity: sheet.board.isLoading ? 0.3 : 1

        Repeater { model: sheet.board.mine; LeaderboardElement { width: list.width } }
        Label {
            anchors.centerIn: parent
            width: parent.width
            visible: sheet.board.hasBoard && sheet.board.mine.count === 0
            color: Theme.brassLight
            persian: "شما هنوز در این جدول نیستید."
            english: "You are not on this board yet."
            arabic: "لست في هذه اللوحة بعد."
        }
    }
}
