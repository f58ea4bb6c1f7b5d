import QtQuick
import Game

/// The scene of the game. It stays for as long as the application runs.
SceneCanvas {
    id: scene

    GameController {}

    AppLifeCycleService { serverToPing: Configuration.serverToPing }
    LanguageService {}
    ButtonCooldownManager {}

    MainMenu { anchors.fill: parent }

    // The windows, later ones above.
    PanelPlaces { anchors.fill: parent }
    GameModesDetails { anchors.fill: parent }
    ReportBug { anchors.fill: parent }

    Particles { anchors.fill: parent }
    GlobalPopUp { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
}
