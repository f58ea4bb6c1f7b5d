import QtQuick

/// The pace at which the numbers of a result move: `progress` goes from 0 to 1 once the window is up.
SequentialAnimation {
    id: count

    property real progress: 0

    PropertyAction { target: count; property: "progress"; value: 0 }
    PauseAnimation { duration: 500 }
    NumberAnimation { target: count; property: "progress"; to: 1; duration: 2000; easing.type: Easing.InOutQuad }
}
