import QtQuick
import Game

/// Stands for the items of all plugs of its name, in their order, in the row, column or item that it is in.
Repeater {
    id: slot

    required property string name
    /// Has no size, but makes the row or column lay itself out anew when it comes into sight. Otherwise it would keep the room of plugs
    /// that were all hidden meanwhile.
    readonly property Item relayoutTrigger: Item { parent: slot.parent }
    /// The items keep their own width and height unless these are set.
    property real itemWidth: -1
    property real itemHeight: -1

    model: Plugs.listFor(name)

    Loader {
        required property Item plug

        visible: plug.shown
        sourceComponent: plug.picture

        Binding on width { when: slot.itemWidth >= 0; value: slot.itemWidth }
        Binding on height { when: slot.itemHeight >= 0; value: slot.itemHeight }
    }
}
