import QtQuick
import Game

/// The button that closes a window without a choice.
PushButton {
    /// `Words` to display instead of "OK".
    property var caption

    anchors.horizontalCenter: parent.horizontalCenter
    words: caption ?? { persian: "باشه", english: "OK", arabic: "حسنًا" }
}
