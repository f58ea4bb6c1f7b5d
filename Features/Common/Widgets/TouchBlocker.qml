import QtQuick

/// Keeps touches from what lies behind it. With a `MouseArea`, a finger that rests here would also keep the other fingers from
/// pressing anything elsewhere.
MultiPointTouchArea {
    anchors.fill: parent
    // Qt makes one for each click where there is none, and keeps it.
    touchPoints: TouchPoint { }
}
