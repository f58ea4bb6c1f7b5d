import QtQuick
import Game

/// The client of the room server, and the views and services for online matches, such as the search for an opponent.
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
