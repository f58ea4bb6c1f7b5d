import QtQuick
import Game

/// The state of a player's request for permission to chat, and a moderator's buttons to accept or decline it. Shown on
/// that player's profile.
ChatLicenseButtonsView {
    id: strip

    /// The state of the request: "open", "accepted" or "declined". Empty if there is no request to show.
    property string request
    /// True if the local player is a moderator. Moderators can still accept a request that has been declined.
    property bool mayAnswer

    component Answer: PushButton {
        property bool accepts

        width: (parent.width - parent.spacing) / 2
        height: 104
        face: accepts ? Theme.jade : Theme.ruby
        edge: accepts ? Theme.jadeDark : Theme.rubyDark
        ink: Theme.text
        onClicked: {
            strip.ClickOnChatroomLicenseCheck(accepts);
            Windows.Close("room-profile");
        }
    }

    visible: request !== ""
    height: lines.height

    Column {
        id: lines

        width: parent.width
        spacing: 12

        Label {
            width: parent.width
            heavy: true
            color: ({ accepted: "#9be8bd", declined: "#ff9aa5" })[strip.request] ?? Theme.brassLight
            words: ({
                open: { persian: "درخواست چت کردن", english: "Wants permission to chat", arabic: "يطلب الإذن بالدردشة" },
                accepted: { persian: "درخواست چت پذیرفته شده", english: "Request to chat accepted", arabic: "تم قبول طلب الدردشة" },
                declined: { persian: "درخواست چت رد شده", english: "Request to chat declined", arabic: "تم رفض طلب الدردشة" },
            })[strip.request]
        }

        Row {
            width: parent.width
            visible: strip.mayAnswer
            spacing: Theme.gap

            Answer { persian: "رد"; english: "Decline"; arabic: "رفض" }
            Answer { accepts: true; persian: "قبول"; english: "Accept"; arabic: "قبول" }
        }
    }
}
