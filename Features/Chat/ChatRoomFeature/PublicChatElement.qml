import QtQuick
import Game

/// A bubble with a chat room message and a name, usually next to the sender's portrait. `ChatRows::RowOf` provides the
/// data.
///
/// Handlers that run for each new message are arrow functions. A plain statement would create a new scope each time,
/// which causes more garbage collection.
ChatRowView {
    id: element

    property bool isOfPlayer
    property bool isMine
    property bool hasFace
    property alias avatar: face.avatar
    property alias border: face.border
    property alias name: heading.name
    property alias nameColor: heading.nameColor
    property alias isBold: heading.isBold
    property alias isOutlined: heading.isOutlined
    property alias outline: heading.outline
    property alias glow: heading.glow
    property alias isAnimated: heading.isAnimated
    property alias time: heading.time
    property alias text: words.text
    property alias ink: words.color
    property bool isLink
    property bool isSticker
    property int stickerId: -1
    property bool canBeCopied
    property bool awaitsAnswer
    /// If false, a long press counts as a tap.
    property bool canBeHeld

    /// If true, a message that contains only its sender's id has a button that invites the sender to the player's
    /// group.
    property bool offersInvitation: false
    readonly property real widest: width - (hasFace ? face.width + 12 : 0) - 2 * padding
    readonly property int padding: 26

    signal clicked()
    signal held()

    component Mark: RoundButton { width: 72; height: 72 }

    onRowChanged: () => note.hide()
    onIsStickerChanged: () => sticker.active = true
    height: Math.max(face.height, bubble.height)

    KestromLongPress {
        anchors { left: parent.left; right: bubble.right; top: parent.top; bottom: parent.bottom }
        onLongPressed: if (touch.pressed && element.canBeHeld) {
            touch.wasHeld = true;
            element.held();
        }

        MouseArea {
            id: touch

            property bool wasHeld: false

            objectName: "Sender"
            anchors.fill: parent
            onPressed: wasHeld = false
            onClicked: if (!wasHeld) element.clicked()
        }
    }

    Portrait {
        id: face

        anchors.left: parent.left
        width: 116
        visible: element.hasFace
    }

    Rectangle {
        id: bubble

        anchors { left: parent.left; leftMargin: element.hasFace ? face.width + 12 : 0 }
        width: 2 * element.padding + (element.hasFace ? Math.max(heading.width, body.shownWidth) : element.widest)
        height: body.y + body.height + 16
        radius: 30
        color: Theme.bubble
        border.width: 2
        border.color: !element.isOfPlayer ? Qt.alpha(element.nameColor, 0.45) : element.isMine ? Theme.jade : Theme.panelLight

        SenderLine {
            id: heading

            anchors { left: parent.left; leftMargin: element.padding }
            y: 12
            widest: element.widest
            badges: element.badgePlaces
            onBadgeClicked: description => note.show(description)
        }

        Item {
            id: body

            readonly property real shownWidth: element.isSticker ? sticker.width : words.contentWidth + besideMark.anchors.rightMargin

            anchors {
                left: parent.left
                right: parent.right
                top: heading.bottom
                leftMargin: element.padding
                rightMargin: element.padding
            }
            height: element.isSticker ? sticker.height : Math.max(words.height, mark.visible ? mark.height : 0)

            Item {
                id: besideMark

                anchors { left: parent.left; right: parent.right; rightMargin: mark.visible ? mark.width + 16 : 0 }

                PlayerText {
                    id: words

                    // The alignment depends on the text, not on the interface language.
                    x: effectiveHorizontalAlignment === Qt.AlignRight ? parent.width - width : 0
                    width: element.widest - parent.anchors.rightMargin
                    hasLines: true
                    font { pixelSize: 38; underline: element.isLink }
                    elide: Text.ElideNone
                    wrapMode: Text.Wrap
                    horizontalAlignment: undefined
                    LayoutMirroring.enabled: false
                }
            }

            MouseArea { anchors.fill: parent; enabled: element.isLink; onClicked: ChatRows.OpenLink(element.text) }

            Loader {
                id: sticker

                anchors.left: parent.left
                visible: element.isSticker
                active: false
                sourceComponent: StickerPicture { stickerId: element.stickerId; asynchronous: true }
            }

            Loader {
                id: mark

                anchors.right: parent.right
                active: element.canBeCopied || element.awaitsAnswer
                visible: active

                sourceComponent: Row {
                    spacing: 12

                    Mark {
                        visible: element.canBeCopied
                        persian: "کپی"; english: "Copy"; arabic: "نسخ"
                        icon: "qrc:/Assets/ChatRoom/icon-copy.svg"
                        onClicked: {
                            InputService.CopyToClipboard(element.text);
                            note.show({ persian: "کپی شد", english: "Copied", arabic: "تم النسخ" });
                        }
                    }
                    Mark {
                        visible: element.canBeCopied && element.offersInvitation && !element.isMine
                        persian: "دعوت فرستنده به تیم"; english: "Invite the sender"; arabic: "دعوة المرسل إلى الفريق"
                        icon: "qrc:/Assets/Groups/icon-group-invite.svg"
                        onClicked: ChatRows.SendTeamInvitationToMe(element.row.senderId)
                    }
                    Mark {
                        visible: element.awaitsAnswer
                        persian: "پاسخ به درخواست"
                        english: "Answer the request"
                        arabic: "الرد على الطلب"
                        icon: "qrc:/Assets/ChatRoom/icon-shield.svg"
                        onClicked: element.clicked()
                    }
                }
            }
        }
    }

    RowNote {
        id: note

        anchors { left: bubble.left; leftMargin: 12 }
        y: heading.y + heading.height - 4
        widest: element.widest + 20
    }
}
