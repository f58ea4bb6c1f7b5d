import QtQuick
import Game

/// What the administrators say to the player and do for him.
Item {
    anchors.fill: parent

    AdminNotices { anchors.fill: parent }
    AccountSettings {}
    UploadNotice {}
    BackendTools { anchors.fill: parent }
    NakamaTestTools {}
}
