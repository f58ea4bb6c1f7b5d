import QtQuick
import Game

Item {
    anchors.fill: parent

    AdminNotices { anchors.fill: parent }
    AccountSettings {}
    UploadNotice {}
    BackendTools { anchors.fill: parent }
    NakamaTestTools {}
}
