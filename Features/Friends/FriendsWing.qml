import QtQuick
import Game

/// Friends and groups.
Item {
    anchors.fill: parent

    PlayfabGroupsService {}
}
