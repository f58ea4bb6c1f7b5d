import QtQuick
import Game

/// A button that moves down while it is pressed.
Item {
    id: button

    property alias persian: label.persian
    property alias english: label.english
    property alias arabic: label.arabic
    property alias words: label.words
    property alias label: label
    property url icon
    property color face: Theme.brass
    property color edge: Theme.brassDark
    property color ink: Theme.textDark

    readonly property color shownFace: enabled ? face : Theme.idle
    readonly property color shownEdge: enabled ? edge : Theme.night

    signal clicked()

    implicitWidth: 420
    implicitHeight: 120
    Accessible.role: Accessible.Button
    Accessible.name: label[Language.name]
    Accessible.onPressAction: ScreenReader.Press(button)

    Rounded {
        anchors.fill: parent
        anchors.topMargin: 10
        radius: height / 2
        color: button.shownEdge
    }

    Rounded {
        id: top

        width: parent.width
        height: parent.height - 10
        y: touch.pressed ? 8 : 0
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(button.shownFace, 1.18) }
            GradientStop { position: 0.55; color: button.shownFace }
            GradientStop { position: 1; color: Qt.darker(button.shownFace, 1.08) }
        }
        border { width: 3; color: Qt.lighter(button.shownFace, 1.35) }

        Behavior on y { NumberAnimation { duration: Theme.quick } }

        Row {
            anchors.centerIn: parent
            spacing: 20
            scale: Math.min(1, (button.width - 60) / width)

            Rounded {
                anchors.verticalCenter: parent.verticalCenter
                visible: button.icon != ""
                width: top.height * 0.66
                height: width
                radius: width / 2
                color: button.shownEdge

                Image {
                    anchors.centerIn: parent
                    opacity: button.enabled ? 1 : 0.5
                    source: button.icon
                    sourceSize.height: parent.height * 0.7
                }
            }

            Label {
                id: label

                anchors.verticalCenter: parent.verticalCenter
                heavy: true
                fontSize: Theme.buttonSize
                color: button.enabled ? button.ink : Theme.textIdle
            }
        }
    }

    TapArea {
        id: touch

        onClicked: button.clicked()
    }
}
