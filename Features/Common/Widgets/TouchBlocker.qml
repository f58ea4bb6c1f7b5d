import QtQuick

/// Blocks touches on the items behind it. A `MouseArea` would also do that, but while a finger rests on it, other
/// fingers couldn't press any other `MouseArea`.
MultiPointTouchArea {
    anchors.fill: parent
    // Without this touch point, Qt would create a new one for every click and never free it.
    touchPoints: TouchPoint { }
}
