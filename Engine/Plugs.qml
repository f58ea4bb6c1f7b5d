pragma Singleton
import QtQuick

/// The plugs of every `Slot`, by its name.
QtObject {
    id: plugs

    readonly property var lists: ({})
    readonly property Component newList: ListModel {}

    function listFor(slot) {
        if (!lists[slot])
            lists[slot] = newList.createObject(plugs);
        return lists[slot];
    }

    function add(plug) {
        const list = listFor(plug.slot);
        let place = 0;
        while (place < list.count && list.get(place).order <= plug.order)
            ++place;
        list.insert(place, { plug: plug, order: plug.order });
    }
}
