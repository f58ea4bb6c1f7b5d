import QtQuick
import Game

/// The notices from the administrators, the views for the player's account, and the test tools for the back ends.
Item {
    anchors.fill: parent

    AdminNotices { anchors.fill: parent }
    AccountSettings {}
    UploadNotice {}
    BackendTools { anchors.fill: parent }
    NakamaTestTools {}
}
