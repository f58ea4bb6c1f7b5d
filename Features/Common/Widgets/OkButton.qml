import QtQuick
import Game

/// Ends a window that only tells something.
PushButton {
    /// `Words` in place of "OK".
    property var caption

    anchors.horizontalCenter: parent.horizontalCenter
    words: caption ?? { persian: "باشه", english: "OK", arabic: "حسنًا" }
}
