import QtQuick
import Game

GameModesDetailsView {
    id: view

    choseOfflineOrOnlinePanel: choice
    gameModesLoading: loading

    Panel {
        id: choice

        objectName: "play"
        title { persian: "حریف شما"; english: "Your opponent"; arabic: "خصمك" }

        PushButton {
            width: parent.width
            height: 160
            icon: "qrc:/Assets/icon-robot.svg"
            persian: "کامپیوتر"
            english: "The computer"
            arabic: "الكمبيوتر"
            onClicked: InputService.OnGameStartClickedSystem()
        }
    }

    Rectangle {
        id: loading

        anchors.fill: parent
        visible: false
        color: Theme.shade

        MouseArea { anchors.fill: parent }

        Spinner { anchors.centerIn: parent }
    }
}
