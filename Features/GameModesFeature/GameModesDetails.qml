import QtQuick
import Game

GameModesDetailsView {
    id: view

    choseOfflineOrOnlinePanel: choice
    gameModesLoading: loading

    Panel {
        id: choice

        objectName: "play"
        title { persian: "با چه کسی بازی می‌کنید؟"; english: "Who do you play?"; arabic: "مع من ستلعب؟" }

        PushButton {
            width: parent.width
            height: 160
            icon: "qrc:/Assets/icon-robot.svg"
            persian: "بازی با کامپیوتر"
            english: "The computer"
            arabic: "اللعب ضد الكمبيوتر"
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
