import QtQuick
import Game

/// The windows for sent and received invitations to a game.
FriendsGameInvitationView {
    id: invitation

    readonly property var mine: GameNames.names[myGame]
    readonly property var theirs: GameNames.names[requestedGame]
    readonly property var fullNames: ["Iranian Charbarg", "Egyptian Ridad", "Cassino"]

    anchors.fill: parent

    component Remark: Label {
        width: parent.width
        color: Theme.textDim
    }

    Panel {
        objectName: "invitation-sent"
        title { persian: "دعوت فرستاده شد"; english: "Invitation sent"; arabic: "تم إرسال الدعوة" }

        Lazy {
            Column {
                spacing: Theme.gap

                Subject { picture: "qrc:/Assets/Friends/friends-play.svg"; subjectName: invitation.invitedName }
                Remark {
                    persian: "به محض قبول دعوت، بازی شروع می‌شود."
                    english: "The match begins once they accept."
                    arabic: "تبدأ المباراة فور قبول صديقك."
                }

                Item { width: parent.width; height: 110; Spinner { anchors.centerIn: parent; scale: 0.55 } }
            }
        }
    }

    ConfirmPanel {
        objectName: "invitation-received"
        afterMenu: MyCustomPanel.Reopens
        title { persian: "دعوت به بازی"; english: "Come and play!"; arabic: "دعوة للعب" }
        picture: "qrc:/Assets/Friends/friends-play.svg"
        subjectName: invitation.inviterName
        text {
            persian: `شما را به یک بازی ${invitation.isQuick ? "تک دست" : "استاندارد"} دعوت کرده است.`
            english: `invites you to a ${invitation.isQuick ? "quick" : "standard"} match.`
            arabic: `يدعوك إلى مباراة ${invitation.isQuick ? "سريعة" : "عادية"}.`
        }
        yes { persian: "قبول"; english: "Play"; arabic: "العب"; enabled: invitation.canAccept }
        no { persian: "رد"; english: "Not now"; arabic: "ليس الآن" }
        onAccepted: InputService.OnFriendGameInvitationAcceptClicked()
        onDeclined: InputService.OnFriendGameInvitationDeclineClicked()

        details: Lazy {
            Column {
                readonly property bool offersSwitch: invitation.canAccept && invitation.myGame !== invitation.requestedGame

                spacing: Theme.gap

                Remark {
                    visible: !invitation.canAccept
                    persian: "در میان یک بازی نمی‌توانید دعوتی را بپذیرید."
                    english: "You cannot accept in the middle of a match."
                    arabic: "لا يمكنك القبول في أثناء مباراة."
                }
                Remark {
                    visible: parent.offersSwitch
                    color: Theme.brassLight
                    persian: `بازی شما ${invitation.mine.persian} است و این دعوت برای ${invitation.theirs.persian}.`
                    english: `You're on ${invitation.fullNames[invitation.myGame]}; this invitation is for ${invitation.fullNames[invitation.requestedGame]}.`
                    arabic: `لعبتك هي ${invitation.mine.arabic}، وهذه الدعوة للعبة ${invitation.theirs.arabic}.`
                }
                SecondaryButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: parent.offersSwitch
                    height: 104
                    persian: "تغییر بازی"
                    english: "Switch game"
                    arabic: "تبديل اللعبة"
                    onClicked: invitation.OnAcceptRequestedGameTypeClicked()
                }
            }
        }
    }

    InfoPanel {
        objectName: "invitation-declined"
        title { persian: "دعوت رد شد"; english: "Not this time"; arabic: "تم رفض الدعوة" }
        picture: "qrc:/Assets/Friends/friends-declined.svg"
        subjectName: invitation.invitedName
        sentence: ({ persian: "دعوت شما را نپذیرفت.", english: "has declined your invitation.", arabic: "رفض دعوتك." })
    }

    InfoPanel {
        objectName: "friend-busy"
        panelLayer: MyCustomPanel.Questions
        title { persian: "مشغول است"; english: "Your friend is busy"; arabic: "صديقك مشغول" }
        picture: "qrc:/Assets/Friends/friends-busy.svg"
        sentence: ({
            persian: "وقتی به منوی بازی برگشت دوباره تلاش کنید.",
            english: "Try again when they are back in the menu.",
            arabic: "حاول مرة أخرى عندما يعود إلى القائمة."
        })
    }

    InfoPanel {
        objectName: "friend-match-failed"
        title { persian: "بازی شروع نشد"; english: "Match didn't start"; arabic: "لم تبدأ المباراة" }
        picture: "qrc:/Assets/Friends/friends-play.svg"
        isSad: true
        sentence: ({
            persian: "دوستتان سر این میز نیست.\nمی‌توانید دوباره دعوتش کنید.",
            english: "Your friend is not at this table.\nYou can send a new invitation.",
            arabic: "صديقك ليس على هذه الطاولة.\nيمكنك إرسال دعوة جديدة."
        })
    }
}
