import QtQuick
import Game

/// A button that gives way under the finger.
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

    signal clicked()

    implicitWidth: 420
    implicitHeight: 120
    opacity: enabled ? 1 : 0.45
    Accessible.role: Accessible.Button
    Accessible.name: label.english

    Rectangle {
        anchors.fill: parent
        anchors.topMargin: 10
        radius: height / 2
        color: button.edge
    }

    Rectangle {
        id: top

        width: parent.width
        height: parent.height - 10
        y: touch.pressed ? 8 : 0
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(button.face, 1.18) }
            GradientStop { position: 0.55; color: button.face }
            GradientStop { position: 1; color: Qt.darker(button.face, 1.08) }
        }
        border { width: 3; color: Qt.lighter(button.face, 1.35) }

        Behavior on y { NumberAnimation { duration: Theme.quick } }

        Row {
            anchors.centerIn: parent
            spacing: 20
            scale: Math.min(1, (button.width - 60) / width)

            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                visible: button.icon != ""
                width: top.height * 0.66
                height: width
                radius: width / 2
                color: button.edge

                Image {
                    anchors.centerIn: parent
                    source: button.icon
                    sourceSize.height: parent.height * 0.7
                }
            }

            Label {
                id: label

                anchors.verticalCenter: parent.verticalCenter
                heavy: true
                fontSize: Theme.buttonSize
                color: button.ink
            }
        }
    }

    MouseArea {
        id: touch

        anchors.fill: parent
        onClicked: button.clicked()
    }
}
