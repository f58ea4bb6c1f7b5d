import QtQuick
import Game

/// One item that is made when it is first seen, and stays. It gets this one's width, and its height too if `fills`;
/// else this one is as high as the item.
ShownOnce {
    id: lazy

    default property Component picture
    property bool fills: false
    /// It is made with the scene all the same: its first sight falls into a match, where no frame has the time.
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
