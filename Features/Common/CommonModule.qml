import QtQuick
import Game

Item {
    anchors.fill: parent

    GameController {}
    AppLifeCycleService {}
    LanguageService {}
    AudioService {}
}
