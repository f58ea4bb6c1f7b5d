import QtQuick
import Game

/// The robot stands at the left edge of the table and speaks to the right. A touch of it tells who it is and
/// offers its two switches.
AutoCollectView {
    id: view

    /// The player wants it in or out, heard or silent.
    signal modeClicked()
    signal sfxClicked()

    width: 150
    height: 150

    iconPanel: robot
    outButton: resting
    autoCollectHappenedCustomPanel: happened
    moreThanOneOptionForAutoCollectCustomPanel: asks
    noOptionForAutoCollectCustomPanel: nothing
    whoAmIPanel: introduction
    inButton: rest
    sfxOn: loud
    sfxOff: silent
    faceImage: face
    animator: motion

    normalFace: "qrc:/Assets/Robot/robot-normal.svg"
    loadingFae: "qrc:/Assets/Robot/robot-loading.svg"
    happenedFace: "qrc:/Assets/Robot/robot-happened.svg"
    noOptFace: "qrc:/Assets/Robot/robot-no-option.svg"
    twoOptFace: "qrc:/Assets/Robot/robot-two-options.svg"
    whoAmIFace: "qrc:/Assets/Robot/robot-who-am-i.svg"

    component Picture: Image {
        anchors.fill: parent
        sourceSize { width: 2 * view.width; height: 2 * view.height }
    }

    component Bubble: MyCustomPanel {
        id: bubble

        default property alias content: column.data
        property alias label: label

        x: view.width + 24
        y: view.height * 0.4 - height / 2
        width: column.width + 64
        height: column.height + 48
        visible: false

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
                id: label

                width: Math.min(implicitWidth, 640)
                color: Theme.textDark
                fontSize: Theme.textSize
            }
        }
    }

    Item {
        id: resting

        objectName: "Resting robot"
        anchors.fill: parent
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
        visible: false

        Item {
            id: figure

            width: parent.width
            height: parent.height
            transformOrigin: Item.Bottom

            Picture { source: "qrc:/Assets/Robot/robot-body.svg" }
            Picture { id: face; asynchronous: true }
        }

        MouseArea {
            anchors.fill: parent
            onClicked: view.OnWhoAmIClicked()
        }

        Bubble {
            id: happened

            label {
                persian: "برات برداشتم!"
                english: "Got them for you!"
                arabic: "أخذتها لك!"
            }
        }

        Bubble {
            id: asks

            label {
                persian: "چند راه داری. خودت انتخاب کن!"
                english: "More than one way. You choose!"
                arabic: "أمامك أكثر من خيار. اختر أنت!"
            }
        }

        Bubble {
            id: nothing

            label {
                persian: "این کارت چیزی برنمی‌داره."
                english: "This card takes nothing."
                arabic: "هذه الورقة لا تأخذ شيئا."
            }
        }

        Bubble {
            id: introduction

            label {
                persian: "سلام! من ربات جمع‌کننده‌ام. وقتی انتخاب روشنه، کارت‌ها با من!"
                english: "Hi, I'm your collector robot! When the choice is clear, I take the cards for you."
                arabic: "مرحبا! أنا روبوت الجمع. عندما يكون الخيار واضحا آخذ الأوراق بدلا منك."
            }

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Theme.gap

                PushButton {
                    id: rest

                    width: 390
                    height: 100
                    persian: "استراحت کن"
                    english: "Take a break"
                    arabic: "خذ استراحة"
                    onClicked: view.modeClicked()
                }

                PushButton {
                    id: loud

                    width: 130
                    height: 100
                    icon: "qrc:/Assets/Icons/sound-on.svg"
                    label.visible: false
                    onClicked: view.sfxClicked()
                }

                PushButton {
                    id: silent

                    width: 130
                    height: 100
                    icon: "qrc:/Assets/Icons/sound-off.svg"
                    label.visible: false
                    face: Theme.felt
                    edge: Theme.night
                    onClicked: view.sfxClicked()
                }
            }
        }
    }

    StateGroup {
        id: motion

        states: [
            State { name: "robot_idle" },
            State { name: "robot_collect" },
            State { name: "robot_2opt" }
        ]

        transitions: [
            Transition {
                to: "robot_idle"

                NumberAnimation { target: figure; properties: "rotation,y"; to: 0; duration: Theme.calm }
            },
            Transition {
                to: "robot_collect"

                SequentialAnimation {
                    NumberAnimation { target: figure; property: "rotation"; to: 0; duration: Theme.quick }
                    SequentialAnimation {
                        loops: 2

                        NumberAnimation { target: figure; property: "y"; to: -34; duration: 180; easing.type: Easing.OutQuad }
                        NumberAnimation { target: figure; property: "y"; to: 0; duration: 260; easing.type: Easing.OutBounce }
                    }
                }
            }
        ]
    }

    SequentialAnimation {
        running: figure.visible && motion.state === "robot_2opt"
        loops: Animation.Infinite

        NumberAnimation { target: figure; property: "rotation"; to: -9; duration: 350; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 9; duration: 700; easing.type: Easing.InOutSine }
        NumberAnimation { target: figure; property: "rotation"; to: 0; duration: 350; easing.type: Easing.InOutSine }
    }
}
