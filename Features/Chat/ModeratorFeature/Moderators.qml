import QtQuick
import Game

/// The moderator tools on a profile in the public room, and the window that offers the player the role of moderator.
ModeratorService {
    id: service

    Plug {
        slot: "roomProfile.tools"
        shown: service.tools.length > 0

        Grid {
            id: tools

            columns: 3
            spacing: 16

            Repeater {
                model: service.tools

                PushButton {
                    required property int modelData
                    readonly property int days: modelData

                    width: (tools.width - 2 * tools.spacing) / 3
                    height: 96
                    face: Theme.ruby
                    edge: Theme.rubyDark
                    ink: Theme.text
                    label.fontSize: 34
                    persian: days < 0 ? "اخطار" : days === 0 ? "اخراج" : `${days} روز سکوت`
                    english: days < 0 ? "Warn" : days === 0 ? "Kick" : days === 1 ? "Mute 1 day" : `Mute ${days} days`
                    arabic: days < 0 ? "تحذير" : days === 0 ? "طرد" : days === 1 ? "كتم يوم واحد" : days < 11 ? `كتم ${days} أيام` : `كتم ${days} يومًا`
                    onClicked: {
                        PublicChatRoomService.BanPlayer(days);
                        Windows.Close("room-profile");
                    }
                }
            }
        }
    }

    Plug {
        slot: "roomProfile.buttons"
        order: 90
        shown: service.hasConsole

        ProfileButton {
            icon: "qrc:/Assets/Icons/icon-globe.svg"
            persian: "کنسول"
            english: "Console"
            arabic: "لوحة التحكم"
            onClicked: PublicChatRoomService.OpenPlayfabProfile()
        }
    }

    Panel {
        objectName: "moderator-duty"
        title { persian: "نظم‌دهنده‌ی چت روم"; english: "Room moderator"; arabic: "مشرف الدردشة" }
        canBeClosed: false
        afterMenu: MyCustomPanel.Reopens

        Lazy {
            Column {
                spacing: 36

                Subject { picture: "qrc:/Assets/Badges/badge-chat-moderator.svg" }

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "شما برای حفظ نظم چت روم انتخاب شده‌اید. روی پیام هر بازیکن بزنید تا ابزارهایتان را ببینید. اول اخطار بدهید و منصف باشید."
                    english: "You have been chosen to keep order in the chat room. Tap a player's message to see your tools. Warn first, and be fair."
                    arabic: "تم اختيارك لحفظ النظام في غرفة الدردشة. اضغط على رسالة أي لاعب لترى أدواتك. ابدأ بالتحذير وكن عادلًا."
                }

                Row {
                    id: answers

                    readonly property real half: (parent.width - spacing) / 2

                    spacing: Theme.gap

                    SecondaryButton {
                        width: answers.half
                        persian: "نمی‌پذیرم"
                        english: "Decline"
                        arabic: "أرفض"
                        onClicked: service.OnDeclineClicked()
                    }
                    PushButton {
                        width: answers.half
                        persian: "می‌پذیرم"
                        english: "Accept"
                        arabic: "أقبل"
                        onClicked: service.OnAcceptClicked()
                    }
                }
            }
        }
    }
}
