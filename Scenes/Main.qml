import QtQuick
import Game

/// The scene of the game. It stays for as long as the application runs.
SceneCanvas {
    id: scene

    GameController {}

    AppLifeCycleService { serverToPing: Configuration.serverToPing }
    LanguageService {}

    CardTable { anchors.fill: parent }
    MainMenu { anchors.fill: parent }

    // The windows, later ones above.
    PanelPlaces { anchors.fill: parent }

    GlobalPopUp { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
}
