import QtQuick
import Game

/// Two buttons on the score screen for sharing the result of the match. Sharing costs gems.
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

        Share {
            objectName: "Share in chat"
            persian: "1\u2003اعلام در چت روم"
            english: "1\u2003Share in chat"
            arabic: "1\u2003أخبر الغرفة"
            onClicked: view.OnSendScoreClicked(true)
        }
    }

    Plug {
        slot: "result.buttons"
        order: 21

        Share {
            persian: "2\u2003اعلام به همه"
            english: "2\u2003Share with all"
            arabic: "2\u2003أخبر الجميع"
            onClicked: view.OnSendScoreClicked(false)
        }
    }
}
