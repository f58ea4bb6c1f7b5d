import QtQuick
import Game

/// The friends tab: the player's id, an input to add a friend, requests from other players, and the list of friends.
Item {
    id: tab

    required property FriendsPanelView view
    required property ChatFrameView chat
    /// The id of the friend whose buttons are shown.
    property string unfoldedId
    property bool hasAddingFailed: false
    readonly property var hiddenFriends: ({
        persian: "بعضی از دوستانتان الان نشان داده نمی‌شوند.",
        english: "Some friends can't be shown right now.",
        arabic: "لا يمكن عرض بعض أصدقائك الآن."
    })

    /// A label followed by a button.
    component Strip: Rectangle {
        id: strip

        default property alias content: content.data
        property alias button: button

        signal clicked()

        width: parent.width
        height: 132
        radius: Theme.radius
        color: Theme.night
        border { width: 2; color: Theme.panelEdge }

        Column {
            id: content

            anchors { left: parent.left; right: button.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
        }

        SecondaryButton {
            id: button

            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter; verticalCenterOffset: 5 }
            width: 230
            height: 96
            label.fontSize: Theme.textSize
            onClicked: strip.clicked()
        }
    }

    component Hint: Label {
        width: parent.width
        horizontalAlignment: Text.AlignLeft
        fontSize: Theme.smallSize
        color: Theme.textDim
    }

    Connections {
        target: tab.view

        function onAdded() { typedId.text = "" }
        function onAddingFailed() { tab.hasAddingFailed = true }
    }

    Column {
        id: top

        width: parent.width
        spacing: 16

        IdStrip {
            playerId: tab.view.myId
            caption: ({ persian: "شناسه‌ی شما", english: "Your ID", arabic: "معرّفك" })
            onClicked: tab.view.CopyMyId()
        }

        Row {
            spacing: 16

            InputField {
                id: typedId

                objectName: "Friend's id"
                width: top.width - add.width - 16
                isOneLine: true
                maximumLength: 64
                fontSize: text.length > 24 ? Theme.smallSize : Theme.textSize
                persian: "شناسه‌ی دوستتان"
                english: "Your friend's ID"
                arabic: "معرّف صديقك"
                onTextChanged: tab.hasAddingFailed = false
                onAccepted: if (add.enabled) add.clicked()
            }
            PushButton {
                id: add

                width: 246
                enabled: typedId.draft.trim() !== ""
                persian: "افزودن"
                english: "Add"
                arabic: "إضافة"
                onClicked: InputService.OnAddFriendClickedAction(typedId.text)
            }
        }

        Hint {
            visible: tab.hasAddingFailed
            color: Qt.lighter(Theme.ruby, 1.5)
            persian: "این بازیکن اضافه نشد. شناسه را بررسی کنید.\nفقط بازیکنان همین برنامه را می‌توانید اضافه کنید."
            english: "That player could not be added. Check the ID.\nYou can only add players from this app."
            arabic: "تعذرت إضافة هذا اللاعب. تحقق من المعرّف.\nيمكنك إضافة لاعبي هذا التطبيق فقط."
        }
        Hint {
            visible: tab.view.addingNeedsConsent && !tab.hasAddingFailed
            persian: "دوستتان پس از قبول درخواست در لیست دیده می‌شود."
            english: "A friend shows up here after accepting your request."
            arabic: "يظهر صديقك هنا بعد أن يقبل طلبك."
        }

        Hint { visible: tab.view.mayLackFriends && tab.view.friends.count > 0; words: tab.hiddenFriends }

        Strip {
            visible: !tab.view.isConnected
            button { persian: "اتصال"; english: "Connect"; arabic: "اتصال" }
            onClicked: tab.view.OnConnectToFriendsServerClicked()

            Hint { persian: "به چت متصل نیستید."; english: "Chat is offline."; arabic: "الدردشة غير متصلة." }
        }

        Strip {
            visible: tab.chat.hasStranger
            border.color: Theme.brass
            button { persian: "قبول"; english: "Accept"; arabic: "قبول"; face: Theme.jade; edge: Theme.jadeDark }
            onClicked: InputService.OnNoneFriendMessagePanelAcceptClickedAction()

            PlayerText { width: parent.width; text: tab.chat.strangerName; font.bold: true }
            Hint {
                persian: "برای خواندن پیامش او را اضافه کنید."
                english: "wrote to you. Add them to read it."
                arabic: "راسلك. أضفه لتقرأ رسالته."
            }
        }

        Item {
            width: parent.width
            height: 96

            Label {
                anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
                heavy: true
                color: Theme.brassLight
                persian: "دوستان: " + tab.view.friends.count
                english: "Friends: " + tab.view.friends.count
                arabic: "الأصدقاء: " + tab.view.friends.count
            }

            Row {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: 16

                SecondaryButton {
                    width: 290
                    height: 88
                    label.fontSize: 36
                    persian: "بلاک‌شده‌ها"
                    english: "Blocked"
                    arabic: "المحظورون"
                    onClicked: Windows.Open("blocked-players")
                }
                RoundButton {
                    width: 88
                    height: 88
                    persian: "به‌روزرسانی دوستان"; english: "Refresh friends"; arabic: "تحديث الأصدقاء"
                    icon: "qrc:/Assets/Icons/icon-reload.svg"
                    onClicked: InputService.OnFriendsPanelRefreshClicked()

                    ButtonCooldownManager { buttonsToAddCooldown: [parent] }
                }
            }
        }
    }

    Flickable {
        id: scroll

        anchors { top: top.bottom; topMargin: 12 }
        width: parent.width
        height: Math.min(requests.height, 400)
        contentHeight: requests.height
        clip: true
        boundsBehavior: Flickable.DragOverBounds

        Column { id: requests; Slot { name: "friends.requests"; itemWidth: scroll.width } }
    }

    ListView {
        id: list

        anchors { top: scroll.bottom; topMargin: scroll.height > 0 ? Theme.gap : 0; bottom: parent.bottom }
        width: parent.width
        clip: true
        spacing: 14
        boundsBehavior: Flickable.DragOverBounds
        model: tab.view.friends

        delegate: FriendRow {
            required property int index

            width: list.width
            showsButtons: row.id === tab.unfoldedId
            onArrowClicked: tab.unfoldedId = showsButtons ? "" : row.id
            onHeightChanged: if (showsButtons) list.positionViewAtIndex(index, ListView.Contain)
        }
    }

    EmptyHint {
        over: list
        visible: tab.view.friends.count === 0
        picture: "qrc:/Assets/Friends/friends.svg"
        words: tab.view.mayLackFriends ? tab.hiddenFriends : ({
            persian: "هنوز دوستی ندارید. شناسه‌تان را برای کسی بفرستید، شناسه‌ی او را بالا بنویسید یا در چهاربرگ آنلاین به حریف درخواست دوستی بدهید.",
            english: "No friends yet. Send someone your ID, type theirs above, or add an opponent in online Charbarg.",
            arabic: "لا أصدقاء بعد. أرسل معرّفك لأحد، أو اكتب معرّفه في الأعلى، أو اطلب صداقة خصمك أثناء مباراة تشاربرغ أونلاين."
        })
    }

    Rectangle {
        objectName: "friends-loading"
        anchors { fill: parent; margins: -12 }
        visible: tab.view.isLoading
        radius: Theme.radius
        color: Theme.shade

        TouchBlocker {}
        Spinner { anchors.centerIn: parent }
    }
}
