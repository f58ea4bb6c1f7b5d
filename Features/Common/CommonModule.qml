import QtQuick
import Game

/// The host, and the services that everybody uses.
Item {
    anchors.fill: parent

    GameController {}
    AppLifeCycleService {}
    LanguageService {}
    AudioService {}
}
