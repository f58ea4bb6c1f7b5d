import QtQuick
import Game

/// Shows the ping at an online table. In debug mode, every screen also shows the average ping and the last frame rate
/// measured in the menu.
NetworkFigures {
    id: figures

    Plug {
        slot: "table.over"

        Item {
            Rounded {
                x: 76
                y: parent.height - 700
                visible: figures.isOnline
                width: 116
                height: 44
                radius: height / 2
                color: Theme.shade

                Row {
                    anchors.centerIn: parent
                    spacing: 3

                    Repeater {
                        model: 3

                        Rectangle {
                            required property int index
                            y: 28 - height
                            width: 6
                            height: 9 + 6 * index
                            radius: 2
                            color: now.color
                        }
                    }
                    Label { id: now; Component.onCompleted: figures.ping = now; width: 70; heavy: true; fontSize: 28; color: Theme.textDim }
                }
            }
        }
    }

    Plug {
        slot: "scene.top"

        DebugItem {
            Label { x: 12; outlined: true; fontSize: 28; Component.onCompleted: figures.framesPerSecond = this }
            Label { x: 82; outlined: true; fontSize: 28; Component.onCompleted: figures.averagePing = this }
        }
    }
}
