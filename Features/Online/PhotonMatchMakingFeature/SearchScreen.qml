import QtQuick
import Game

/// The screen for all steps of the search for an opponent. It shows the table, both players and the current step.
Rectangle {
    id: screen

    required property PhotonMatchmakingView view
    readonly property bool isFound: view.step === PhotonMatchmakingView.Found
    readonly property var steps: [
        { persian: "در حال اتصال…", english: "Connecting…", arabic: "جار الاتصال…" },
        { persian: "در حال پیدا کردن میز…", english: "Looking for a table…", arabic: "جار البحث عن طاولة…" },
        { persian: "در انتظار حریف…", english: "Waiting for an opponent…", arabic: "في انتظار خصم…" },
        { persian: "حریف در راه است…", english: "Opponent on the way…", arabic: "خصمك في الطريق…" },
        { persian: "آماده باشید…", english: "Get ready…", arabic: "استعد…" },
        { persian: "حریف پیدا شد!", english: "Opponent found!", arabic: "تم العثور على خصم!" },
    ]

    color: Theme.night
    clip: true
    LayoutMirroring.enabled: Language.isRightToLeft
    LayoutMirroring.childrenInherit: true

    TouchBlocker {}
    // Ignore the back key once there is an opponent, so that the player can't close the application just as the match
    // begins.
    BackKey {
        visible: !screen.view.canExit
        onVisibleChanged: if (visible) Windows.Close("close-application")
    }
    Backdrop { opacity: 0.55 }

    Item {
        anchors.centerIn: parent
        width: 1080
        height: 1920

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 170
            width: 600
            height: 255
            source: screen.view.table.picture ?? ""
            sourceSize: Qt.size(600, 255)
            asynchronous: true

            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
                width: 660
                height: 100
                radius: height / 2
                color: Theme.panel
                border { width: 3; color: Theme.brass }

                Row {
                    anchors.centerIn: parent
                    spacing: 14

                    Label { words: TableNames.names[screen.view.table.mode ?? 1]; heavy: true; fontSize: 44 }
                    Item { width: 20; height: 1; visible: prize.visible }
                    Image {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: prize.visible
                        source: "qrc:/Assets/Icons/trophy.svg"
                        sourceSize.height: 52
                    }
                    Digits { id: prize; visible: number > 0; number: screen.view.table.prize ?? 0; fontSize: 44; color: Theme.brassLight }
                }
            }
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 590
            scale: 0.94
            spacing: 90

            SearchSeat { face: screen.view.me; MyTeam { y: 476; width: parent.width } }
            SearchSeat { face: screen.view.opponent }
        }

        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 716
            persian: "با"
            english: "VS"
            arabic: "ضد"
            heavy: true
            outlined: true
            fontSize: 68
            color: Theme.brass
        }

        Label {
            y: 1200
            width: parent.width
            words: screen.steps[screen.view.step]
            heavy: true
            fontSize: Theme.titleSize
            color: screen.isFound ? Theme.brassLight : Theme.text
        }

        Digits {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 1300
            visible: screen.view.canExit
            number: Math.floor(screen.view.secondsWaited / 60) + ":" + String(screen.view.secondsWaited % 60).padStart(2, "0")
            fontSize: 52
            color: Theme.textDim
        }

        Label {
            objectName: "players-in-room"
            y: 1376
            width: parent.width
            visible: screen.view.playersInRoom > 0 && !screen.isFound
            persian: "بازیکنان سر میز: " + screen.view.playersInRoom
            english: "Players at the table: " + screen.view.playersInRoom
            arabic: "اللاعبون على الطاولة: " + screen.view.playersInRoom
            fontSize: Theme.smallSize
            color: Theme.textDim
        }

        ProgressBar {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 1330
            visible: screen.view.step === PhotonMatchmakingView.Checking
            width: 560
            height: 28
            fill: Theme.brass

            NumberAnimation on value { from: 1; to: 0; duration: 5000; running: screen.view.step === PhotonMatchmakingView.Checking }
        }

        Tip {
            x: 90
            y: 1430
            width: parent.width - 180
            visible: !screen.isFound
        }

        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 1370
            visible: screen.view.countdown > 0
            width: 340
            height: width
            radius: width / 2
            color: Theme.night
            border { width: 10; color: Theme.brass }

            Digits {
                id: count

                anchors.centerIn: parent
                number: screen.view.countdown
                fontSize: 210
                color: Theme.brassLight
                onNumberChanged: beat.restart()
            }

            SequentialAnimation {
                id: beat

                PropertyAction { target: count; property: "opacity"; value: 1 }
                NumberAnimation { target: count; property: "scale"; from: 0; to: 1; duration: 500; easing.type: Easing.OutBack }
                ParallelAnimation {
                    NumberAnimation { target: count; property: "scale"; to: 1.5; duration: 500; easing.type: Easing.InQuad }
                    NumberAnimation { target: count; property: "opacity"; to: 0; duration: 500; easing.type: Easing.InQuad }
                }
            }
        }

        SecondaryButton {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 1700
            visible: screen.view.canExit
            persian: "انصراف"
            english: "Cancel"
            arabic: "إلغاء"
            onClicked: screen.view.Exit()
        }
    }
}
