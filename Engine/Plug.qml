import QtQuick
import Game

/// One item that a feature puts into somebody else's picture, wherever a `Slot` of that name stands:
///
///     Plug { slot: "menu.leftRail"; order: 2; RailButton { … } }
///
/// The item sees the ids of the file that it is written in.
Item {
    id: plug

    required property string slot
    /// Lower ones come first.
    property int order: 0
    /// While it is false the item takes no room.
    property bool shown: true
    default property Component picture

    visible: false
    Component.onCompleted: Plugs.add(plug)
}
