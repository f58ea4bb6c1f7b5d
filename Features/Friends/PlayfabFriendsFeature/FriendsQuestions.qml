import QtQuick
import Game

/// The windows for adding, removing and blocking players.
Item {
    id: questions

    required property FriendsPanelView view

    anchors.fill: parent

    ConfirmPanel {
        objectName: "remove-friend"
        isYesRisky: true
        title { persian: "این دوست را حذف می‌کنید؟"; english: "Remove this friend?"; arabic: "إزالة الصديق؟" }
        picture: "qrc:/Assets/Friends/friends-remove.svg"
        subjectName: questions.view.askedName
        text {
            persian: "دیگر در لیست دوستان شما نخواهد بود."
            english: "They'll be removed from your friends."
            arabic: "لن يبقى في قائمة أصدقائك."
        }
        onAccepted: InputService.OnRemoveFriendAcceptClickedAction()
    }

    ConfirmPanel {
        objectName: "block-player"
        isYesRisky: true
        title { persian: "این بازیکن را بلاک می‌کنید؟"; english: "Block this player?"; arabic: "حظر اللاعب؟" }
        picture: "qrc:/Assets/Friends/friends-block.svg"
        subjectName: questions.view.askedName
        text {
            persian: "دیگر پیام‌هایش را نمی‌بینید."
            english: "You will not see their messages any more."
            arabic: "لن ترى رسائله بعد الآن."
        }
        onAccepted: FriendsService.OnAreYouSureYes()
        onDeclined: FriendsService.OnAreYouSureNo()
    }

    Panel {
        objectName: "paid-friend-add"
        canBeClosed: false
        afterMenu: MyCustomPanel.Closes
        title { persian: "افزودن دوست"; english: "Add a friend"; arabic: "إضافة صديق" }

        Lazy {
            Column {
                spacing: 36

                Subject { picture: "qrc:/Assets/Friends/friends-add.svg" }

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "شانس‌های رایگان شما تمام شده است. این دوست را با الماس یا با دیدن یک ویدیو اضافه کنید."
                    english: "You have no free adds left. Pay with gems or a video to add this friend."
                    arabic: "نفدت إضافاتك المجانية. أضف هذا الصديق مقابل ماسات أو بمشاهدة فيديو."
                }
                Row {
                    id: prices

                    readonly property real half: (parent.width - spacing) / 2

                    spacing: Theme.gap

                    PriceButton {
                        objectName: "Add for gems"
                        width: prices.half
                        height: 120
                        currency: PriceButton.Gems
                        price: PaidAdd.price
                        onClicked: PaidAdd.PayWithGems()
                    }
                    PriceButton { width: prices.half; height: 120; currency: PriceButton.Video; onClicked: PaidAdd.PayWithVideo() }
                }
                SecondaryButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    height: 104
                    persian: "انصراف"
                    english: "Cancel"
                    arabic: "إلغاء"
                    onClicked: PaidAdd.Cancel()
                }
            }
        }
    }

    Panel {
        objectName: "friends-full"
        title { persian: "لیست پر است"; english: "Your list is full"; arabic: "قائمتك ممتلئة" }

        Lazy {
            Column {
                spacing: 36

                Subject { picture: "qrc:/Assets/Friends/friends-add.svg" }

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "برای 50 دوست دیگر جا باز کنید، یا یکی را حذف کنید."
                    english: "Make room for 50 more, or remove a friend."
                    arabic: "أفسح المجال لخمسين صديقا آخر، أو أزل واحدا."
                }
                MoneyButton {
                    objectName: "Buy room for friends"
                    width: parent.width
                    price: questions.view.slotsPrice
                    isInDollars: questions.view.isPriceInDollars
                    onClicked: questions.view.BuySlots()
                }
            }
        }
    }

    Panel {
        objectName: "blocked-players"
        title { persian: "بلاک‌شده‌ها"; english: "Blocked players"; arabic: "المحظورون" }

        Lazy {
            Column {
                id: blocks

                spacing: 14

                Subject { picture: "qrc:/Assets/Friends/friends-block.svg"; bottomPadding: 12 }

                Label {
                    width: parent.width
                    visible: questions.view.blocked.count === 0
                    color: Theme.textDim
                    persian: "کسی را بلاک نکرده‌اید. از ردیف یک دوست یا پروفایل بازیکن در چت می‌توانید او را بلاک کنید."
                    english: "You haven't blocked anyone. You can block a player from their row among your friends, or from their profile in a chat."
                    arabic: "لم تحظر أحدا. يمكنك حظر لاعب من قائمة أصدقائك أو من ملفه في الدردشة."
                }

                Repeater {
                    model: questions.view.blocked

                    Rectangle {
                        id: block

                        required property var row

                        width: blocks.width
                        height: 128
                        radius: Theme.radius
                        color: Theme.night

                        PlayerText {
                            anchors { left: parent.left; right: unblock.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                            text: block.row.name
                            font.bold: true
                        }
                        SecondaryButton {
                            id: unblock

                            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter; verticalCenterOffset: 5 }
                            width: 270
                            height: 96
                            label.fontSize: 36
                            persian: "رفع بلاک"
                            english: "Unblock"
                            arabic: "رفع الحظر"
                            onClicked: FriendsService.OnUnBlockMe(block.row.id)
                        }
                    }
                }
            }
        }
    }
}
