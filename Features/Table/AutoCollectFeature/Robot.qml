import QtQuick
import Game

/// The robot at the left edge of the table. If the robot is on, a tap makes it introduce itself in a speech bubble. The
/// bubble has one button for switching the robot off, and one for muting it.
AutoCollectView {
    id: view

    /// Requests that the robot be switched on or off. Emitted when the player taps the robot while it is off, or taps
    /// the "Take a break" button.
    signal modeClicked()
    /// Emitted when the player mutes or unmutes the robot.
    signal sfxClicked()

    /// Indexed by `Remark`.
    readonly property var remarks: [
        { persian: "براتون برداشتم!", english: "Got them for you!", arabic: "أخذتها لك!" },
        {
            persian: "چند راه دارید. خودتون انتخاب کنید!",
            english: "More than one way. You choose!",
            arabic: "أمامك أكثر من خيار. اختر أنت!"
        },
        { persian: "این کارت چیزی برنمی‌داره.", english: "This card takes nothing.", arabic: "هذه الورقة لا تأخذ شيئا." },
        {
            persian: "سلام! من ربات جمع‌کننده‌ام. وقتی انتخاب روشنه، کارت‌ها با من!",
            english: "Hi, I'm your collector robot! When the choice is clear, I take the cards for you.",
            arabic: "مرحبا! أنا روبوت الجمع. عندما يكون الخيار واضحا آخذ الأوراق بدلا منك.",
        },
    ]

    width: 150
    height: 150

    iconPanel: robot
    bubble: bubble

    component Picture: Image {
        anchors.fill: parent
        sourceSize: Qt.size(view.width, view.height)
    }

    Item {
        objectName: "Resting robot"
        anchors.fill: parent
        visible: !view.isActive
        opacity: 0.6
        scale: 0.8

        Picture { source: "qrc:/Assets/Robot/robot-body.svg" }

        MouseArea {
            anchors.fill: parent
            onClicked: view.modeClicked()
        }
    }

    MyCustomPanel {
        id: robot

        anchors.fill: parent
        hideOnStart: true

        Item {
            id: figure

            width: parent.width
            height: parent.height
            transformOrigin: Item.Bottom

            Picture { source: "qrc:/Assets/Robot/robot-body.svg" }
            Picture { source: `qrc:/Assets/Robot/robot-${view.face}.svg`; asynchronous: true }
        }

        MouseArea {
            anchors.fill: parent
            onClicked: view.OnWhoAmIClicked()
        }

        MyCustomPanel {
            id: bubble

            x: view.width + 24
            y: view.height * 0.4 - height / 2
            width: column.width + 64
            height: column.height + 48
            hideOnStart: true

            Rectangle {
                x: -13
                anchors.verticalCenter: parent.verticalCenter
                width: 34
                height: 34
                rotation: 45
                color: Theme.ivory
                border { width: 4; color: Theme.brass }
            }

            Rectangle {
                anchors.fill: parent
                radius: Theme.radius
                color: Theme.ivory
                border { width: 4; color: Theme.brass }
            }

            Rectangle {
                x: 4
                anchors.verticalCenter: parent.verticalCenter
                width: 12
                height: 40
                color: Theme.ivory
            }

            Column {
                id: column

                anchors.centerIn: parent
                spacing: Theme.gap

                Label {
                    width: Math.min(implicitWidth, 640)
                    color: Theme.textDark
                    fontSize: Theme.textSize
                    words: view.remarks[view.remark]
                }

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: view.remark === AutoCollectView.WhoAmI
                    spacing: Theme.gap

                    PushButton {
                        width: 390
                        height: 100
                        persian: "استراحت کن"
                        english: "Take a break"
                        arabic: "خذ استراحة"
                        onClicked: view.modeClicked()
                    }

                    PushButton {
                        width: 130
                        height: 100
                        icon: `qrc:/Assets/Icons/sound-${view.isSoundOn ? "on" : "off"}.svg`
                        persian: "صدا"; english: "Sound"; arabic: "الصوت"
                        label.visible: false
                        face: view.isSoundOn ? Theme.brass : Theme.felt
                        edge: view.isSoundOn ? Theme.brassDark : Theme.night
                        onClicked: view.sfxClicked()
                    }
                }
            }
        }
    }

    NumberAnimation {
        running: view.motion === AutoCollectView.Idle
        target: figure
        properties: "rotation,y"
        to: 0
        duration: Theme.calm
    }

    SequentialAnimation {
        running: view.motion === AutoCollectView.Collect

        NumberAnimation { target: figure; property: "rotation"; to: 0; duration: Theme.quick }
        SequentialAnimation {
            loops: 2

            NumberAnimation { target: figure; property: "y"; to: -34; duration: 180; easing.type: Easing.OutQuad }
            NumberAnimation { target: figure; property: "y"; to: 0; duration: 260; easing.type: Easing.OutBounce }
        }
    }

    SequentialAnimation {
        running: figure.visible && view.motion === AutoCollectView.Ask
        loops: Animation.Infinite

        NumberAnimation { target: figure; property: "rotation"; to: -9; duration: 350; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 9; duration: 700; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 0; duration: 350; easing.type: Easing.InOutSine }
    }
}
