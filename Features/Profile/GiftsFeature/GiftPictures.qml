import QtQuick
import Game

/// The buttons and windows for giving and receiving gifts.
GiftsView {
    id: view

    readonly property url icon: "qrc:/Assets/Icons/icon-gift.svg"
    readonly property var great: ({ persian: "عالیه", english: "Great", arabic: "رائع" })

    component GiftNotice: InfoPanel {
        panelLayer: MyCustomPanel.Questions
        picture: "qrc:/Assets/Shop/pack-gifts-0.svg"
    }

    anchors.fill: parent

    Plug {
        slot: "table.buttons"
        order: 2
        shown: view.hasMatchButton

        RoundButton {
            persian: "هدیه به حریف"; english: "Gift for your opponent"; arabic: "هدية للخصم"
            enabled: view.waitingButton !== GiftsView.MatchButton
            icon: enabled ? view.icon : ""
            onClicked: view.OfferToOpponent()

            Spinner { anchors.centerIn: parent; scale: 0.36; visible: !parent.enabled }
        }
    }

    Plug {
        slot: "roomProfile.buttons"

        ProfileButton {
            enabled: view.waitingButton !== GiftsView.ProfileButton
            icon: view.icon
            persian: enabled ? "هدیه" : "در انتظار…"
            english: enabled ? "Give a gift" : "Waiting…"
            arabic: enabled ? "هدية" : "في الانتظار…"
            onClicked: view.OfferToOpenProfile()
        }
    }

    Plug {
        slot: "friend.buttons"

        FriendButton {
            icon: view.icon
            persian: "هدیه"
            english: "Gift"
            arabic: "هدية"
            enabled: person.isReachable
            onClicked: FriendsService.OnGiftClicked(person.id)
        }
    }

    GiftsPanel { gifts: view }
    GiftRequest { gifts: view }

    GiftNotice {
        objectName: "gift-offered"
        title { persian: "درخواست فرستاده شد"; english: "Request sent"; arabic: "تم إرسال الطلب" }
        subjectName: view.receiver || "…"
        sentence: ({
            persian: "هدیه وقتی فرستاده می‌شود که او آن را بپذیرد.",
            english: "Your gift is sent once they accept.",
            arabic: "يتم إرسال الهدية بمجرد قبولها."
        })
    }

    GiftNotice {
        objectName: "gift-accepted"
        title { persian: "هدیه رسید!"; english: "Gift accepted!"; arabic: "وصلت الهدية!" }
        picture: "qrc:/Assets/Shop/pack-gifts-1.svg"
        subjectName: view.receiver
        sentence: ({
            persian: "هدیه‌ی شما را پذیرفت. دست شما درد نکند!",
            english: "has accepted your gift. How kind of you!",
            arabic: "قبل هديتك. شكرًا على كرمك!"
        })
        button: view.great
    }

    GiftNotice {
        objectName: "gift-declined"
        title { persian: "هدیه پذیرفته نشد"; english: "Gift declined"; arabic: "تم رفض الهدية" }
        isSad: true
        subjectName: view.receiver
        sentence: ({
            persian: "هدیه را نپذیرفت. هدیه پیش شما می‌ماند.",
            english: "has declined. You keep the gift.",
            arabic: "لم يقبل الهدية. ستبقى معك."
        })
    }

    GiftNotice {
        objectName: "gift-received"
        title { persian: "هدیه گرفتید!"; english: "You got a gift!"; arabic: "وصلتك هدية!" }
        picture: "qrc:/Assets/Shop/pack-" + (view.gotPlus ? "plus-0" : "gems-1") + ".svg"
        subjectName: view.giver || "…"
        sentence: view.gotPlus ? {
            persian: "به شما 31 روز پلاس هدیه داد.",
            english: "has given you 31 days of Plus.",
            arabic: "أهداك 31 يومًا من بلس."
        }
            : { persian: "به شما 100 الماس هدیه داد.", english: "has given you 100 gems.", arabic: "أهداك 100 ماسة." }
        button: view.great
    }

    GiftNotice {
        objectName: "not-enough-gifts"
        title { persian: "هدیه‌ای ندارید"; english: "No gifts left"; arabic: "ليس لديك هدايا" }
        isSad: true
        sentence: ({
            persian: "بسته‌های هدیه را در فروشگاه پیدا می‌کنید.",
            english: "You will find gift packages in the shop.",
            arabic: "تجد حزم الهدايا في المتجر."
        })
        button: ({ persian: "فروشگاه", english: "Go to shop", arabic: "إلى المتجر" })
        onConfirmed: view.OnShopClicked()
    }
}
