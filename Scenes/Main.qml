import QtQuick
import Game

/// The scene of the game. It stays for as long as the application runs.
SceneCanvas {
    id: scene

    GameController {}

    AppLifeCycleService { serverToPing: Configuration.serverToPing }
    LanguageService {}
    ButtonCooldownManager {}
    AudioService {}

    CardTable {
        id: table

        anchors.fill: parent
        onLeaving: waysOut.OnBackKey()
    }
    MainMenu {
        id: menu

        anchors.fill: parent
        onSettingsClicked: settings.panel.OpenPanel()
        onGameChosen: introduction.ShowRidadWarning()
    }

    // The windows, later ones above.
    PanelPlaces { anchors.fill: parent }
    WaysOut {
        id: waysOut

        anchors.fill: parent
        menu: menu
        panelsToCloseAfterQuittingGame: [score.panel, exitQuestion]
    }
    ScoreScreen {
        id: score

        anchors.fill: parent
        mine: table.mine
        theirs: table.theirs
    }
    LeavePenalty { anchors.fill: parent }
    GameModesDetails { anchors.fill: parent }
    Warnings { anchors.fill: parent }
    FirstTimes { id: introduction; anchors.fill: parent }
    Settings { id: settings; anchors.fill: parent }
    PanelPasswords { anchors.fill: parent }
    ReportBug { anchors.fill: parent }

    TestPanel { anchors.fill: parent }
    LogOnScreen { anchors.fill: parent }

    Particles { anchors.fill: parent }
    GlobalPopUp { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
}
