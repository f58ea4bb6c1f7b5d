import QtQuick
import Game

/// The menu: the name of the game above, what can be played in the middle, the languages below.
MenuClass {
    id: menu

    objectName: "menu"

    header: title
    footer: languages
    headerAndFoooterMenuParent: bars
    headerAndFoooterAlwaysOnTopParent: onTop
    onOpeningAnimation: opening.restart()

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.felt }
            GradientStop { position: 1; color: Theme.night }
        }
    }

    Item { id: bars; anchors.fill: parent }
    Item { id: onTop; anchors.fill: parent }

    Column {
        id: title

        parent: bars
        anchors.horizontalCenter: parent.horizontalCenter
        y: 220
        spacing: 30

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            source: "qrc:/Assets/logo.svg"
            sourceSize.width: 420
        }

        GameTitle { anchors.horizontalCenter: parent.horizontalCenter }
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
