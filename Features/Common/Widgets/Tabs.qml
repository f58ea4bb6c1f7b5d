import QtQuick
import Game

/// A strip of which one part is chosen: `names: [{ persian: "…", english: "…", arabic: "…" }, …]`.
Rounded {
    id: tabs

    property var names: []
    property int current: 0

    /// A tab was tapped. Who handles this sets `current`, or lets what it is bound to follow.
    signal chosen(int index)

    objectName: "tabs"
    implicitHeight: 104
    radius: height / 2
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    Row {
        id: row

        /// All names have the size at which the longest fits.
        readonly property real textScale: Math.min(1, ...Array.from(children, tab => tab.fit ?? 1))

        anchors { fill: parent; margins: 8 }

        Repeater {
            model: tabs.names

            Rounded {
                required property int index
                required property var modelData
                readonly property bool isCurrent: index === tabs.current
                readonly property real fit: (width - 24) / name.width

                width: row.width / tabs.names.length
                height: row.height
                radius: height / 2
                color: isCurrent ? Theme.brass : touch.pressed ? Theme.feltLight : Theme.night

                Behavior on color { ColorAnimation { duration: Theme.quick } }

                Label {
                    id: name

                    anchors.centerIn: parent
                    scale: row.textScale
                    words: parent.modelData
                    heavy: true
                    fontSize: 36
                    color: parent.isCurrent ? Theme.textDark : Theme.text
                }

                TapArea { id: touch; onClicked: tabs.chosen(parent.index) }
            }
        }
    }
}
