pragma Singleton
import QtQuick

/// The `Plug` objects for each `Slot`, by the slot's name.
QtObject {
    id: plugs

    readonly property var listBySlot: ({})
    readonly property Component newList: ListModel {}

    function listFor(slot) {
        if (!listBySlot[slot])
            listBySlot[slot] = newList.createObject(plugs);
        return listBySlot[slot];
    }

    function add(plug) {
        const list = listFor(plug.slot);
        let index = 0;
        while (index < list.count && list.get(index).order <= plug.order)
            ++index;
        list.insert(index, { plug: plug, order: plug.order });
    }
}
