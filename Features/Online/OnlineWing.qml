import QtQuick
import Game

/// The room server and the way to an online table.
Item {
    anchors.fill: parent

    VelloranMirror {}
    PhotonCallBacksService {}
    RealtimeTools { anchors.fill: parent }
    NewOnlineService {}
}
