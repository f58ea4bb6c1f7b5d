import QtQuick
import Game

/// Ends a window that only tells something.
PushButton {
    anchors.horizontalCenter: parent.horizontalCenter
    persian: "باشه"
    english: "OK"
    arabic: "حسنًا"
}
