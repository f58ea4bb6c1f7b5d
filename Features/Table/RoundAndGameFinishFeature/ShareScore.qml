import QtQuick
import Game

/// The two buttons of the result that tell others of it, for gems.
SendScoreView {
    id: view

    component Share: PushButton {
        icon: "qrc:/Assets/Icons/gem.svg"
        face: Theme.sapphire
        edge: Theme.sapphireDark
        ink: Theme.text
        label.fontSize: Theme.smallSize
    }

    Plug {
        slot: "result.buttons"
        order: 20

        Share { objectName: "Tell the room"; persian: "۱ | به چت‌روم"; english: "1 | Tell the room"; arabic: "١ | إلى الغرفة"; onClicked: view.OnSendScoreClicked(true) }
    }

    Plug {
        slot: "result.buttons"
        order: 21

        Share { persian: "۲ | به همه"; english: "2 | Tell everyone"; arabic: "٢ | إلى الجميع"; onClicked: view.OnSendScoreClicked(false) }
    }
}
