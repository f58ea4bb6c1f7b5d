import QtQuick
import Game

/// The room server and the way to an online table.
Item {
    anchors.fill: parent

    VelloranMirror {}
    RealtimeTools { anchors.fill: parent }
    PhotonAuthenticateService {}
    NewOnlineService {}
    Matchmaking {}
    PingLabels {}
    DisconnectNotice {}
}
