import QtQuick
import Game

/// An "OK" button for message windows. Call the window's `ClosePanel` in `onClicked`.
PushButton {
    /// `Words` to display instead of "OK".
    property var caption

    anchors.horizontalCenter: parent.horizontalCenter
    words: caption ?? { persian: "باشه", english: "OK", arabic: "حسنًا" }
}
