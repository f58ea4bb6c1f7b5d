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

    signal playing()

    Image {
        anchors.fill: parent
        source: "qrc:/Assets/menu.svg"
        sourceSize.width: width
        fillMode: Image.PreserveAspectCrop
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

    PushButton {
        id: play

        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 420 }
        width: 620
        height: 170
        label.fontSize: Theme.titleSize
        persian: "بازی"
        english: "Play"
        arabic: "العب"
        onClicked: menu.playing()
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
