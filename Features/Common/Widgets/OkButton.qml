import QtQuick
import Game

/// The button of a window that only informs the player.
PushButton {
    /// `Words` to display instead of "OK".
    property var caption

    anchors.horizontalCenter: parent.horizontalCenter
    words: caption ?? { persian: "باشه", english: "OK", arabic: "حسنًا" }
}
