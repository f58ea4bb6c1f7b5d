import QtQuick
import Game

/// The scene of the game. It stays for as long as the application runs.
SceneCanvas {
    id: scene

    GameController {}

    AppLifeCycleService { serverToPing: Configuration.serverToPing }
    LanguageService {}
    AudioService {}

    MainMenu { anchors.fill: parent }

    GlobalPopUp { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
}
