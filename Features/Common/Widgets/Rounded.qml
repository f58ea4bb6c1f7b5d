import QtQuick

/// A rectangle with smooth round corners. In a scaled scene, Qt's software renderer draws jagged corners, except on
/// rotated items. With this renderer, the rectangle is therefore rotated by an angle too small to see.
Rectangle { rotation: GraphicsInfo.api === GraphicsInfo.Software ? 0.001 : 0 }
