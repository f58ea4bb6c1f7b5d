import QtQuick
import Game

/// The connection to the room server, and the search for an opponent.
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
