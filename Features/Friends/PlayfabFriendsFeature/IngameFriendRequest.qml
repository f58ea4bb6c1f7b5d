import QtQuick
import Game

/// Friend requests in a match: the button to send one, the window with the opponent's request, and the setting that
/// turns them off.
IngameFriendRequestView {
    id: view

    anchors.fill: parent

    Plug {
        slot: "table.buttons"
        order: 5
        shown: view.isOffered

        RoundButton {
            persian: "درخواست دوستی"; english: "Send friend request"; arabic: "طلب صداقة"
            icon: "qrc:/Assets/Icons/icon-friend-add.svg"
            enabled: view.takesRequests
            opacity: enabled ? 1 : 0.45
            onClicked: InputService.OnSendIngameFriendRequestClickedAction()
        }
    }

    Plug {
        slot: "settings.switches"
        order: 5

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-friend-add.svg"
            persian: "درخواست دوستی در بازی"
            english: "Friend requests"
            arabic: "طلبات الصداقة"
            isOn: view.takesRequests
            onClicked: InputService.OnSettingDoesntAcceptFriendRequestsClickedAction()
        }
    }

    ConfirmPanel {
        objectName: "opponent-friend-request"
        afterMenu: MyCustomPanel.Reopens
        title { persian: "درخواست دوستی"; english: "Friend request"; arabic: "طلب صداقة" }
        picture: "qrc:/Assets/Friends/friends-add.svg"
        subjectName: view.askerName
        text {
            persian: "حریفتان می‌خواهد با شما دوست شود."
            english: "Your opponent wants to be your friend."
            arabic: "يريد خصمك أن يكون صديقك."
        }
        yes { persian: "قبول"; english: "Accept"; arabic: "قبول" }
        no { persian: "رد"; english: "Decline"; arabic: "رفض" }
        onAccepted: InputService.OnAcceptedReceivedIngameFriendRequestClickedAction()
        onDeclined: InputService.OnDeclinedReceivedIngameFriendRequestClickedAction()
    }
}
