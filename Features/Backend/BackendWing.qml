import QtQuick
import Game

/// The back ends, the server's clock and the leaderboards.
Item {
    anchors.fill: parent

    PlayFabClientAPI {}
    Nakama_V2Service {}
    PlayfabAlternativeService {}

    Leaderboards { anchors.fill: parent }
    AdminNotices { anchors.fill: parent }
    AccountSettings {}
    UploadNotice {}
    BackendTools { anchors.fill: parent }
    NakamaTestTools {}
}
