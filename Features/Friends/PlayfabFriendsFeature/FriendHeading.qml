import QtQuick
import Game

/// The portrait and name of a friend or group member, and what they are doing.
Item {
    id: heading

    /// A friend's data from `FriendsService::RowOf`, or a group member's data from `GroupsMetaView.roster`.
    property var person: ({})
    property string name: person.name ?? ""

    readonly property color tint: ({ free: "#00ff00", busy: "#ffeb04" })[person.mood] ?? "#ff0000"

    implicitHeight: 150

    Portrait {
        id: portrait

        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 140
        avatar: heading.person.avatar ?? ""
        border: heading.person.border ?? ""

        Rounded {
            anchors { right: parent.right; bottom: parent.bottom; margins: 6 }
            width: 38
            height: 38
            radius: 19
            color: heading.tint
            border { width: 5; color: Theme.night }
        }
    }

    Column {
        anchors { left: portrait.right; leftMargin: 20; right: parent.right; verticalCenter: parent.verticalCenter }

        PlayerText { width: parent.width; text: heading.name; font.bold: true }

        // A dark background, because red text isn't readable on a lighter one.
        Rectangle {
            anchors { left: parent.left; leftMargin: -12 }
            width: Math.min(status.implicitWidth, parent.width) + 24
            height: status.height
            radius: height / 2
            color: Theme.dimming

            Label {
                id: status

                /// The English text, for languages without a translation. The left-to-right mark keeps a final "!" to
                /// the right of the text.
                readonly property string standIn: (words?.english ?? "") + "\u200e"

                x: 12
                width: parent.width - 24
                words: heading.person.status
                persian: words?.persian === words?.english ? standIn : words.persian
                arabic: standIn
                fontSize: Theme.smallSize
                color: heading.tint
            }
        }
    }
}
