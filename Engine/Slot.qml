import QtQuick
import Game

/// Shows the items of all plugs for this slot, sorted by `order`, in the row, column or item that contains the slot.
Repeater {
    id: slot

    required property string name
    /// An empty item in the same row or column. When the row or column becomes visible, this item makes it compute its
    /// layout again. Otherwise there would be gaps for plugs that were hidden in the meantime.
    readonly property Item relayoutTrigger: Item { parent: slot.parent }
    /// The size of each item. If negative, the items keep their own width or height.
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
