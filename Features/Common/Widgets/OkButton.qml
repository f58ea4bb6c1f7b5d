import QtQuick
import Game

/// A button for windows that inform the player.
PushButton {
    /// `Words` to display instead of "OK".
    property var caption

    anchors.horizontalCenter: parent.horizontalCenter
    words: caption ?? { persian: "باشه", english: "OK", arabic: "حسنًا" }
}
