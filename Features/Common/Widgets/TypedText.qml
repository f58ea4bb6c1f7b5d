import QtQuick

/// Stands in for `TypedText.h` with a version of Qt that it wasn't tried with: an ordinary `Text`.
Text {
    property bool hasLines
}
