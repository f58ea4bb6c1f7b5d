import QtQuick
import Game

/// A placeholder for the items of all `Plug` objects whose `slot` is this `name`. The items are sorted by `order`.
Repeater {
    id: slot

    required property string name
    /// An empty item that makes Qt compute the layout again when the row or column that contains the slot becomes
    /// visible. Otherwise, the row or column could keep an outdated size.
    readonly property Item relayoutTrigger: Item { parent: slot.parent }
    /// The width and height of each item. If a value is negative, the items keep their own size in that direction.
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
