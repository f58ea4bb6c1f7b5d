import QtQuick
import Game

/// The menu: the chosen game's name above, what can be played in the middle, the languages below.
MenuClass {
    id: menu

    signal settingsClicked()
    signal gameChosen()

    objectName: "menu"

    header: title
    footer: languages
    headerAndFoooterMenuParent: bars
    headerAndFoooterAlwaysOnTopParent: onTop
    onOpeningAnimation: opening.restart()

    Image {
        anchors.centerIn: parent
        width: Math.max(parent.width, parent.height * 1080 / 2400)
        height: width * 2400 / 1080
        sourceSize: Qt.size(1080, 2400)
        source: "qrc:/Assets/menu.svg"
    }

    Item { id: bars; anchors.fill: parent }
    Item { id: onTop; anchors.fill: parent }

    Column {
        id: title

        parent: bars
        x: (menu.width - width) / 2
        y: 220
        spacing: 30

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            source: "qrc:/Assets/logo.svg"
            sourceSize.width: 420
        }

        GameTitle {
            anchors.horizontalCenter: parent.horizontalCenter
            game: games.current
        }
    }

    RoundButton {
        id: settings

        parent: bars
        x: menu.width - width - 40
        y: 40
        icon: "qrc:/Assets/icon-settings.svg"
        name: "Settings"
        onClicked: menu.settingsClicked()
    }

    GameChoice {
        id: games

        parent: bars
        x: (menu.width - width) / 2
        y: play.y - height - 50
        onChosen: menu.gameChosen()
    }

    PushButton {
        id: play

        parent: bars
        x: (menu.width - width) / 2
        y: menu.height * 0.62
        width: 620
        height: 170
        icon: "qrc:/Assets/icon-play.svg"
        label.fontSize: 72
        persian: "بازی"
        english: "Play"
        arabic: "العب"
        onClicked: InputService.OnGameStartClickedSystem()
    }

    LanguageButtons {
        id: languages

        parent: bars
        x: (menu.width - width) / 2
        y: menu.height - height - 120
    }

    SequentialAnimation {
        id: opening

        ParallelAnimation {
            NumberAnimation { target: title; property: "opacity"; from: 0; to: 1; duration: 900 }
            NumberAnimation { target: settings; property: "opacity"; from: 0; to: 1; duration: 900 }
            NumberAnimation { target: games; property: "opacity"; from: 0; to: 1; duration: 900 }
            NumberAnimation { target: play; property: "opacity"; from: 0; to: 1; duration: 900 }
            NumberAnimation { target: languages; property: "opacity"; from: 0; to: 1; duration: 900 }
        }
        ScriptAction {
            script: {
                menu.OnAnimationFinished();
                menu.CreateOnMenuAnimationFinished();
            }
        }
    }
}
