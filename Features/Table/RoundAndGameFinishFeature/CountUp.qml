import QtQuick

/// Animates numbers on the score screen, such as the rating. `progress` goes from 0 to 1, after a short pause while the
/// screen opens.
SequentialAnimation {
    id: count

    property real progress: 0

    PropertyAction { target: count; property: "progress"; value: 0 }
    PauseAnimation { duration: 500 }
    NumberAnimation { target: count; property: "progress"; to: 1; duration: 2000; easing.type: Easing.InOutQuad }
}
