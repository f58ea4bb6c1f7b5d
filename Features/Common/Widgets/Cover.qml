import QtQuick

/// Keeps fingers off what lies behind it. A `MouseArea` would also keep the others from pressing anything while one rests on it.
MultiPointTouchArea {
    anchors.fill: parent
}
