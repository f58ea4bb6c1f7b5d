import QtQuick

/// A rectangle with smooth round corners. Qt's software renderer only smooths the corners of rotated items, so the
/// rectangle is rotated by an angle too small to see.
Rectangle { rotation: GraphicsInfo.api === GraphicsInfo.Software ? 0.001 : 0 }
