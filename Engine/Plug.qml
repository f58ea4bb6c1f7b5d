import QtQuick
import Game

/// An item for a view that is defined elsewhere, mostly by another feature. It appears in every `Slot` whose name is
/// `slot`:
///
///     Plug { slot: "menu.leftRail"; order: 2; RailButton { … } }
///
/// The item can use the ids of the file in which it is written.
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
