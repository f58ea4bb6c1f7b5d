import QtQuick
import Game

/// A row of tabs, one of which is selected. Example for `names`: `[{ persian: "…", english: "…", arabic: "…" }, …]`.
Rounded {
    id: tabs

    property var names: []
    property int current: 0

    /// Emitted when a tab is tapped. The handler must update `current`, or the value to which it is bound.
    signal chosen(int index)

    objectName: "tabs"
    implicitHeight: 104
    radius: height / 2
    color: Theme.night
    border { width: 2; color: Theme.panelEdge }

    Row {
        id: row

        /// The scale at which the longest name fits into its tab. All names use it.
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
