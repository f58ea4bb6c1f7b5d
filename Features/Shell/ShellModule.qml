import QtQuick
import Game

/// The settings, the introduction, warnings, the passcode and the developer tools.
Item {
    anchors.fill: parent

    Warnings { anchors.fill: parent }
    FirstTimes { anchors.fill: parent }
    Settings { anchors.fill: parent }
    PanelPasswords { anchors.fill: parent }
    ReportBug { anchors.fill: parent }
    TestPanel { anchors.fill: parent }
    LogOnScreen { anchors.fill: parent }
}
