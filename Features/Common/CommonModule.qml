import QtQuick
import Game

/// Contains the `GameController` and services for the other modules.
Item {
    anchors.fill: parent

    GameController {}
    AppLifeCycleService {}
    LanguageService {}
    AudioService {}
}
