import QtQuick
import Game

/// Creates its item when the `Lazy` first becomes visible, and then keeps it. The item is as wide as the `Lazy`. If
/// `fills` is true, the item also takes the height of the `Lazy`. Otherwise the `Lazy` takes the height of the item.
ShownOnce {
    id: lazy

    default property Component picture
    property bool fills: false
    /// Creates the item together with the scene. Set this for items that first appear during a match, when creating
    /// them would cause a hitch.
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
