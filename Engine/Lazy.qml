import QtQuick
import Game

/// Creates its item when the `Lazy` first becomes visible, and keeps it. The item is as wide as the `Lazy`. If `fills`
/// is true, it is also as high; otherwise the `Lazy` takes the item's height.
ShownOnce {
    id: lazy

    default property Component picture
    property bool fills: false
    /// Creates the item together with the scene. Set this for items that first appear during a match, when no frame has
    /// time to create them.
    property bool preload: false
    readonly property alias item: loader.item

    width: parent.width
    height: fills ? parent.height : loader.height

    Loader {
        id: loader

        active: lazy.wasShown || lazy.preload
        sourceComponent: lazy.picture
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: lazy.fills ? parent.bottom : undefined }
    }
}
