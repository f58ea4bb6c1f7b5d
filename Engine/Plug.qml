import QtQuick
import Game

/// Adds an item to every `Slot` with the given name, usually in another feature's view:
///
///     Plug { slot: "menu.leftRail"; order: 2; RailButton { … } }
///
/// The item can use the ids of the file that contains the `Plug`.
Item {
    id: plug

    required property string slot
    /// Items with a lower order come first.
    property int order: 0
    /// If false, the item is hidden and takes up no space.
    property bool shown: true
    default property Component picture

    visible: false
    Component.onCompleted: Plugs.add(plug)
}
