import QtQuick
import Game

/// Invites a new player to the chat room, and shows the gift that they get there.
InviteToChatroomView {
    id: view

    anchors.fill: parent

    InfoPanel {
        objectName: "chat-room-invitation"
        panelLayer: MyCustomPanel.Questions
        title { persian: "به چت روم بیایید!"; english: "Join the chat room!"; arabic: "انضم إلى الدردشة!" }
        picture: "qrc:/Assets/ChatRoom/sign-chat-room.svg"
        sentence: ({
            persian: `همین حالا سری به بقیه‌ی بازیکنان بزنید و ${view.days} روز پلاس هدیه بگیرید.`,
            english: `Meet the other players now, and get ${view.days} days of Plus as a gift.`,
            arabic: `قابل اللاعبين الآخرين الآن واحصل على ${view.days} أيام من بلس هدية.`
        })
        button: ({ persian: "برویم", english: "Let's go", arabic: "هيا بنا" })
        onConfirmed: view.GiveGift()
    }

    InfoPanel {
        objectName: "chat-room-gift"
        panelLayer: MyCustomPanel.Questions
        title { persian: "خوش آمدید!"; english: "Welcome!"; arabic: "أهلًا بك!" }
        picture: "qrc:/Assets/Shop/pack-plus-0.svg"
        sentence: ({
            persian: `${view.days} روز پلاس مال شماست.`,
            english: `${view.days} days of Plus are yours.`,
            arabic: `حصلت على ${view.days} أيام من بلس.`
        })
    }
}
