import QtQuick
import Game

Item {
    id: control

    property alias icon: picture.source
    property alias persian: label.persian
    property alias english: label.english
    property alias arabic: label.arabic
    property bool isOn: false

    signal clicked()

    implicitHeight: 116
    Accessible.role: Accessible.CheckBox
    Accessible.name: label[Language.name]
    Accessible.checked: isOn
    Accessible.onPressAction: ScreenReader.Press(control)
    Accessible.onToggleAction: ScreenReader.Press(control)

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: touch.pressed ? Theme.feltLight : Qt.alpha(Theme.night, 0.7)
        border { width: 2; color: Qt.alpha(Theme.panelEdge, 0.6) }
    }

    Image {
        id: picture

        anchors { left: parent.left; leftMargin: Theme.gap * 1.5; verticalCenter: parent.verticalCenter }
        width: 64
        height: 64
        sourceSize: Qt.size(64, 64)
        opacity: control.isOn ? 1 : 0.5
    }

    Label {
        id: label

        anchors { left: picture.right; leftMargin: Theme.gap * 1.5; verticalCenter: parent.verticalCenter }
    }

    Rounded {
        id: track

        anchors { right: parent.right; rightMargin: Theme.gap * 1.5; verticalCenter: parent.verticalCenter }
        width: 136
        height: 76
        radius: height / 2
        color: control.isOn ? Theme.jade : Theme.night
        border { width: 3; color: control.isOn ? Qt.lighter(Theme.jade, 1.3) : Theme.panelEdge }

        Behavior on color { ColorAnimation { duration: Theme.calm } }

        Rounded {
            readonly property bool isAtEnd: control.isOn !== Language.isRightToLeft

            x: isAtEnd ? track.width - width - 8 : 8
            anchors.verticalCenter: parent.verticalCenter
            width: 60
            height: 60
            radius: 30
            color: control.isOn ? Theme.ivory : Theme.textDim

            Behavior on x { NumberAnimation { duration: Theme.quick } }
        }
    }

    MouseArea {
        id: touch

        anchors.fill: parent
        onClicked: control.clicked()
    }
}
