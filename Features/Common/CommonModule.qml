import QtQuick
import Game

/// The `GameController`, and services that all modules use.
Item {
    anchors.fill: parent

    GameController {}
    AppLifeCycleService {}
    LanguageService {}
    AudioService {}
}
