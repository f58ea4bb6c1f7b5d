import QtQuick
import Game

/// A chat message: a text in a bubble, or a sticker. The player's messages are aligned to the trailing edge, and other
/// messages to the leading edge.
Item {
    id: message

    property string text
    /// The sticker to show instead of the text, or -1.
    property int stickerId: -1
    property bool isMine: false
    readonly property alias frame: frame

    implicitHeight: frame.height

    Rectangle {
        id: frame

        readonly property bool isAtLeft: message.isMine === message.LayoutMirroring.enabled

        x: isAtLeft ? 0 : message.width - width
        width: sticker.active ? sticker.width : Math.max(100, words.contentWidth + 56)
        height: sticker.active ? sticker.height : words.height + 28
        radius: Theme.radius
        color: sticker.active ? "transparent" : message.isMine ? Theme.jadeDark : Theme.bubble

        // Reduces the radius of the bubble's upper corner on the sender's side.
        Rectangle { x: frame.isAtLeft ? 0 : frame.width - width; width: 40; height: 40; radius: 8; color: frame.color }

        PlayerText {
            id: words

            x: effectiveHorizontalAlignment === Text.AlignRight ? frame.width - 28 - width : 28
            y: 14
            width: message.width * 0.85 - 56
            visible: !sticker.active
            text: message.text
            elide: Text.ElideNone
            wrapMode: Text.Wrap
            horizontalAlignment: undefined
            LayoutMirroring.enabled: false
        }

        Loader {
            id: sticker

            active: message.stickerId >= 0
            sourceComponent: StickerPicture { stickerId: message.stickerId }
        }
    }
}
