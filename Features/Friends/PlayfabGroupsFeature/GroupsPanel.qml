import QtQuick
import Game

/// The groups tab of the friends page, its windows, and items for other views, such as the button that invites a friend
/// to the group.
GroupsMetaView {
    id: groups

    anchors.fill: parent

    Plug {
        slot: "friends.group"

        Item {
            Lazy {
                fills: true

                GroupsMonoHandler {
                    id: page

                    NoGroupPage { anchors.fill: parent; visible: groups.isKnown && !groups.isInGroup; view: groups }
                    InGroupPage { anchors.fill: parent; visible: groups.isInGroup; view: groups; onLeaveClicked: leaving.OpenPanel() }

                    EmptyHint {
                        visible: !groups.isKnown && page.hasLoaded
                        picture: "qrc:/Assets/Groups/crest.svg"
                        words: ({
                            persian: "تیم‌ها هنوز دریافت نشده‌اند.",
                            english: "Groups have not been loaded yet.",
                            arabic: "لم يتم تحميل الفرق بعد."
                        })

                        SecondaryButton {
                            anchors.horizontalCenter: parent.horizontalCenter
                            persian: "تلاش دوباره"
                            english: "Try again"
                            arabic: "حاول مجددًا"
                            onClicked: groups.OnGroupsButtonClicked()
                        }
                    }
                }
            }
        }
    }

    Plug { slot: "friends.requestBadge"; shown: groups.hasNews; Item { CountBadge { isAlert: true } } }
    Plug { slot: "friends.groupBadge"; shown: groups.hasNews; Item { CountBadge { objectName: "group-news"; isAlert: true } } }

    Plug {
        slot: "friend.buttons"
        order: 2

        FriendButton {
            icon: "qrc:/Assets/Groups/icon-group-invite.svg"
            persian: "دعوت به تیم"
            english: "Group invite"
            arabic: "إلى الفريق"
            // Wider than the default, because the captions beside it are short and leave room.
            captionWidth: 180
            onClicked: groups.SendInvitation(person.id)
        }
    }

    Plug {
        slot: "roomProfile.buttons"
        order: 20

        ProfileButton {
            icon: "qrc:/Assets/Groups/icon-group-invite.svg"
            persian: "دعوت به تیم"
            english: "Invite to group"
            arabic: "دعوة إلى الفريق"
            onClicked: groups.InviteOpenedProfileToTeam()
        }
    }

    MemberProfile {}

    ConfirmPanel {
        id: leaving

        objectName: "leave-group"
        isYesRisky: true
        title { persian: "از تیم خارج می‌شوید؟"; english: "Leave the group?"; arabic: "مغادرة الفريق؟" }
        picture: "qrc:/Assets/Groups/crest.svg"
        subjectName: groups.groupName
        text {
            words: groups.mayReturn ? {
                persian: "فقط با دعوت یک ادمین می‌توانید برگردید.",
                english: "Only an admin can invite you back.",
                arabic: "لن تعود إلا بدعوة من أحد المسؤولين."
            } : {
                persian: "تیم ادمین دیگری ندارد. اگر خارج شوید، کسی نمی‌تواند شما را برگرداند.",
                english: "There is no other admin. If you leave, nobody can invite you back.",
                arabic: "لا يوجد مسؤول آخر في الفريق. إذا غادرت فلن يستطيع أحد إعادتك."
            }
        }
        yes { persian: "خروج"; english: "Leave"; arabic: "مغادرة" }
        no { persian: "می‌مانم"; english: "Stay"; arabic: "البقاء" }
        onAccepted: groups.OnAreYouSureYestClicked()
    }
}
