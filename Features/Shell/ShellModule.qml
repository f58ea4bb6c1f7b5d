import QtQuick
import Game

/// The settings, introduction, warnings, passcode, bug reports and developer tools.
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
