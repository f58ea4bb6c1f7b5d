import QtQuick
import Game

/// One row of a room, from `ChatRows::RowOf`: the sender's portrait, and a bubble with the name and what was said.
Item {
    id: element

    required property var row
    /// Off while it waits in the list's pool.
    property bool isInUse: true
    readonly property bool hasFace: row.isOfPlayer || row.isOfBot
    readonly property real widest: width - (hasFace ? face.width + 12 : 0) - 2 * padding
    readonly property int padding: 26

    signal clicked()
    signal held()

    function tell(words) {
        note.words = words;
        noteTime.restart();
    }

    onRowChanged: noteTime.stop()
    height: Math.max(face.height, bubble.height)

    KestromLongPress {
        anchors { left: parent.left; right: bubble.right; top: parent.top; bottom: parent.bottom }
        onLongPressed: if (touch.pressed) {
            touch.wasHeld = true;
            element.held();
        }

        MouseArea {
            id: touch

            property bool wasHeld: false

            objectName: element.objectName + " sender"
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
        avatar: element.row.isOfBot ? "qrc:/Assets/ChatRoom/chat-bot.svg" : element.row.avatar ?? ""
        border: element.row.border ?? ""
    }

    Rectangle {
        id: bubble

        anchors { left: parent.left; leftMargin: element.hasFace ? face.width + 12 : 0 }
        width: 2 * element.padding + (element.hasFace ? Math.max(heading.width, body.shownWidth) : element.widest)
        height: body.y + body.height + 16
        radius: 30
        color: "#071c1d"
        border.width: 2
        border.color: !element.row.isOfPlayer ? Qt.alpha(element.row.nameColor, 0.45) : element.row.isMine ? Theme.jade : Theme.panelLight

        Row {
            id: heading

            anchors { left: parent.left; leftMargin: element.padding }
            y: 12
            height: 52
            spacing: 12

            Row {
                id: badges

                anchors.verticalCenter: parent.verticalCenter

                Repeater {
                    model: element.row.badges ?? []

                    Image {
                        required property var modelData

                        width: 46
                        height: 46
                        source: modelData.picture
                        sourceSize: Qt.size(92, 92)
                        asynchronous: true

                        MouseArea { anchors.fill: parent; onClicked: element.tell(parent.modelData.description) }
                    }
                }
            }

            PlayerText {
                id: name

                width: Math.min(implicitWidth, element.widest - badges.width - time.width - 24)
                height: parent.height
                text: element.row.name
                color: element.row.nameColor
                font { pixelSize: 34; bold: element.row.isBold }
                style: element.row.outline?.a > 0 ? Text.Outline : Text.Normal
                styleColor: Qt.alpha(element.row.outline ?? "black", 0.4)

                Rectangle {
                    anchors { fill: parent; margins: 2; leftMargin: -6; rightMargin: -6 }
                    z: -1
                    radius: height / 2
                    color: element.row.glow ?? "transparent"
                    opacity: 0.2
                }

                SequentialAnimation on opacity {
                    running: (element.row.isAnimated ?? false) && element.isInUse && element.visible
                    loops: Animation.Infinite
                    onStopped: name.opacity = 1

                    NumberAnimation { to: 0.6; duration: 900; easing.type: Easing.InOutSine }
                    NumberAnimation { to: 1; duration: 900; easing.type: Easing.InOutSine }
                }
            }

            PlayerText { id: time; height: parent.height; text: element.row.time; color: Theme.textDim; opacity: 0.7; font.pixelSize: 24 }
        }

        Item {
            id: body

            readonly property real shownWidth: sticker.active ? sticker.width : words.contentWidth + (mark.visible ? mark.width + 16 : 0)

            anchors { left: parent.left; right: parent.right; top: heading.bottom; leftMargin: element.padding; rightMargin: element.padding }
            height: sticker.active ? sticker.height : Math.max(words.height, mark.visible ? mark.height : 0)

            PlayerText {
                id: words

                // It begins on the side of its own script, and keeps clear of the mark.
                readonly property real inset: mark.visible ? mark.width + 16 : 0
                readonly property bool isMirrored: element.LayoutMirroring.enabled

                x: effectiveHorizontalAlignment === Text.AlignRight ? body.width - width - (isMirrored ? 0 : inset) : isMirrored ? inset : 0
                width: element.widest - inset
                text: sticker.active ? "" : element.row.text
                color: element.row.ink
                font { pixelSize: 38; underline: element.row.isLink }
                elide: Text.ElideNone
                wrapMode: Text.Wrap
                maximumLineCount: 14
                horizontalAlignment: undefined
                LayoutMirroring.enabled: false
            }

            MouseArea { anchors.fill: parent; enabled: element.row.isLink; onClicked: ChatRows.OpenLink(element.row.text) }

            Loader {
                id: sticker

                anchors.left: parent.left
                active: element.row.isSticker ?? false
                sourceComponent: StickerPicture { stickerId: element.row.stickerId ?? -1; plays: element.isInUse; asynchronous: true }
            }

            Loader {
                id: mark

                anchors.right: parent.right
                active: (element.row.canBeCopied || element.row.awaitsAnswer) ?? false
                visible: active

                sourceComponent: RoundButton {
                    width: 72
                    height: 72
                    name: element.row.canBeCopied ? "Copy" : "Answer the request"
                    icon: element.row.canBeCopied ? "qrc:/Assets/ChatRoom/icon-copy.svg" : "qrc:/Assets/ChatRoom/icon-shield.svg"
                    onClicked: {
                        if (!element.row.canBeCopied)
                            return element.clicked();
                        InputService.CopyToClipboard(element.row.text);
                        element.tell({ persian: "کپی شد", english: "Copied", arabic: "تم النسخ" });
                    }
                }
            }
        }
    }

    Timer { id: noteTime; interval: 3000 }

    Loader {
        id: note

        property var words

        anchors { left: bubble.left; leftMargin: 12 }
        y: heading.y + heading.height - 4
        active: noteTime.running

        sourceComponent: Rectangle {
            width: told.width * told.scale + 40
            height: 64
            radius: 20
            color: Theme.ivory

            Label {
                id: told

                anchors.centerIn: parent
                scale: Math.min(1, (element.widest - 20) / width)
                words: note.words
                fontSize: 30
                color: Theme.textDark
            }
        }
    }
}
