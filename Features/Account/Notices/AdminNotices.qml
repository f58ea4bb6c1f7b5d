import QtQuick
import Game

/// The windows for bans, new versions, and the administrators' messages and rewards.
Item {
    component RoundIcon: Item {
        property alias source: picture.source

        width: parent.width
        height: 220

        Rectangle {
            anchors.centerIn: parent
            width: parent.height
            height: width
            radius: width / 2
            color: Theme.night
            border { width: 4; color: Theme.brass }

            Image { id: picture; anchors.centerIn: parent; sourceSize.height: 130 }
        }
    }
    component Sentence: Label { width: parent.width }
    component MessageText: Text {
        width: parent.width
        textFormat: Text.PlainText
        font { family: "Noto Sans"; pixelSize: Theme.textSize }
        color: Theme.text
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    component UpdateButton: PushButton {
        anchors.horizontalCenter: parent.horizontalCenter
        persian: "به‌روزرسانی"
        english: "Update"
        arabic: "تحديث"
    }
    component UpdateNotes: Column {
        width: parent.width

        Slot { name: "update.notes"; itemWidth: parent.width }
    }
    component QuitButton: SecondaryButton {
        anchors.horizontalCenter: parent.horizontalCenter
        persian: "خروج"
        english: "Quit"
        arabic: "خروج"
    }
    component BlockingPanel: Panel {
        panelLayer: MyCustomPanel.Exits
        canBeClosed: false
        // Takes the keyboard focus from a chat window underneath.
        onActionAfterOpen: forceActiveFocus()
    }

    GrantedView { id: grant }
    PlayfabMessageView { id: messages }
    UpdateView { id: updates }
    BanView { id: ban }

    Panel {
        id: granted

        objectName: "granted"
        title { persian: "هدیه برای شما"; english: "A present for you"; arabic: "هدية لك" }

        Lazy {
            Column {
                spacing: Theme.gap

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: "qrc:/Assets/Shop/" + ["pack-coins-2.svg", "sign-bundle.svg", "pack-gifts-0.svg"][grant.type]
                    sourceSize.height: 360
                }
                Digits { width: parent.width; height: 90; number: grant.amount; fontSize: 96; color: Theme.brassLight }
                Sentence {
                    height: 72
                    verticalAlignment: Qt.AlignTop
                    persian: ["سکه", "صندوقچه‌ی شانس", "بسته‌ی هدیه"][grant.type]
                    english: ["Coins", "Loot boxes", "Gifts to give"][grant.type]
                    arabic: ["عملات", "صناديق الحظ", "هدايا للإهداء"][grant.type]
                }
                OkButton { onClicked: granted.ClosePanel() }
            }
        }
    }

    Panel {
        id: announcement

        objectName: "server-message"
        title { persian: "اطلاعیه"; english: "News"; arabic: "أخبار" }
        onIsUpChanged: if (isUp) messages.OnServerMessageShown()

        Lazy {
            Column {
                spacing: 36

                RoundIcon { source: "qrc:/Assets/Icons/icon-bell.svg" }
                MessageText { text: messages.serverMessage }
                OkButton { onClicked: announcement.ClosePanel() }
            }
        }
    }

    Panel {
        id: playerMessage

        objectName: "client-message"
        title { persian: "پیام برای شما"; english: "A message for you"; arabic: "رسالة لك" }
        onIsUpChanged: if (isUp) messages.OnClientMessageShown()

        Lazy {
            Column {
                spacing: 36

                RoundIcon { source: "qrc:/Assets/Icons/icon-chat.svg" }
                MessageText { visible: text !== ""; text: messages.clientMessage }
                Sentence {
                    visible: messages.clientMessage === ""
                    persian: "پشتیبانی برای شما پیام گذاشته است."
                    english: "Support has written to you in Persian."
                    arabic: "كتب لك فريق الدعم بالفارسية."
                }
                OkButton { onClicked: playerMessage.ClosePanel() }
            }
        }
    }

    ConfirmPanel {
        objectName: "optional-update"
        afterMenu: MyCustomPanel.Reopens
        title { persian: "نسخه‌ی جدید"; english: "A new version"; arabic: "إصدار جديد" }
        text {
            persian: "نسخه‌ی تازه‌ای از بازی آماده است."
            english: "A newer version of the game is ready."
            arabic: "يتوفر إصدار أحدث من اللعبة."
        }
        yes { persian: "به‌روزرسانی"; english: "Update"; arabic: "تحديث" }
        no { persian: "بعداً"; english: "Later"; arabic: "لاحقًا" }
        details: UpdateNotes {}
        onAccepted: updates.OpenStore()
    }

    BlockingPanel {
        objectName: "forced-update"
        title { persian: "به‌روزرسانی لازم است"; english: "Time to update"; arabic: "التحديث مطلوب" }

        Lazy {
            Column {
                spacing: 36

                RoundIcon { source: "qrc:/Assets/Icons/icon-spark.svg" }
                Sentence {
                    persian: "برای ادامه‌ی بازی، نسخه‌ی جدید را نصب کنید."
                    english: "Install the new version to go on playing."
                    arabic: "قم بتثبيت الإصدار الجديد لمتابعة اللعب."
                }
                UpdateNotes {}
                UpdateButton { onClicked: updates.OpenStore() }
                QuitButton { onClicked: ban.Quit() }
            }
        }
    }

    BlockingPanel {
        objectName: "minimum-version"
        title { persian: "نسخه‌ی قدیمی"; english: "This version is too old"; arabic: "الإصدار قديم" }

        Lazy {
            Column {
                spacing: 36

                RoundIcon { source: "qrc:/Assets/Icons/icon-spark.svg" }
                Sentence {
                    persian: "این نسخه دیگر پشتیبانی نمی‌شود. پیشرفت شما محفوظ است."
                    english: "It is no longer supported. Your progress is safe."
                    arabic: "لم يعد هذا الإصدار مدعومًا. تقدمك محفوظ."
                }
                UpdateNotes {}
                UpdateButton { onClicked: updates.OpenStore() }
                QuitButton { onClicked: ban.Quit() }
            }
        }
    }

    BlockingPanel {
        objectName: "ban"
        title { persian: "حساب مسدود است"; english: "You are banned"; arabic: "حسابك محظور" }

        Lazy {
            Column {
                spacing: Theme.gap

                RoundIcon { source: "qrc:/Assets/Icons/icon-lock.svg" }
                MessageText { text: ban.reason }
                Sentence { color: Theme.textDim; persian: "روزهای باقی‌مانده"; english: "Days left"; arabic: "الأيام المتبقية" }
                Sentence {
                    heavy: true
                    fontSize: Theme.titleSize
                    color: Theme.brassLight
                    persian: ban.daysLeft < 1 ? "کمتر از 1 روز" : ban.daysLeft
                    english: ban.daysLeft < 1 ? "Less than 1 day" : ban.daysLeft
                    arabic: ban.daysLeft < 1 ? "أقل من يوم" : ban.daysLeft
                }
                QuitButton { onClicked: ban.Quit() }
            }
        }
    }
}
