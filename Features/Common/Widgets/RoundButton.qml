import QtQuick
import Game

Item {
    id: button

    property alias icon: picture.source
    /// The name that screen readers read. Tests find the button by its English name.
    property string persian
    property string english
    property string arabic
    property real iconShare: 0.54

    signal clicked()

    implicitWidth: 96
    implicitHeight: 96
    objectName: english
    Accessible.role: Accessible.Button
    Accessible.name: button[Language.name]
    Accessible.onPressAction: ScreenReader.Press(button)

    Rounded {
        anchors.fill: parent
        radius: width / 2
        color: Theme.panel
        border { width: 3; color: Theme.panelEdge }
        scale: touch.pressed ? 0.92 : 1

        Behavior on scale { NumberAnimation { duration: Theme.quick } }

        Image {
            id: picture

            anchors.centerIn: parent
            width: parent.width * button.iconShare
            height: width
            sourceSize.width: button.width * button.iconShare
        }
    }

    TapArea {
        id: touch

        onClicked: button.clicked()
    }
}
