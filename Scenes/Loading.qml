import QtQuick
import Game

/// The first scene, shown until the menu opens.
SceneCanvas {
    id: scene

    TouchBlocker {}
    NoticeBlocker {}

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.felt }
            GradientStop { position: 1; color: Theme.night }
        }
    }

    Column {
        anchors { centerIn: parent; verticalCenterOffset: -160 }
        spacing: 40

        Emblem { anchors.horizontalCenter: parent.horizontalCenter; sourceSize.width: 520 }

        GameTitle { anchors.horizontalCenter: parent.horizontalCenter }
    }

    Rectangle {
        id: blackImage

        anchors.fill: parent
        color: "#40000000"
    }

    Column {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 300 }
        spacing: 28

        Label {
            id: notice

            anchors.horizontalCenter: parent.horizontalCenter
            width: 900
        }

        ProgressBar {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 760
            height: 32
            value: manager.fill
            fill: Theme.brass
            LayoutMirroring.enabled: Language.isRightToLeft
            LayoutMirroring.childrenInherit: true
        }

        Label {
            id: progress

            // Persian digits have different widths. The anchor keeps the right end of the text in place.
            anchors { right: parent.horizontalCenter; rightMargin: -1.7 * fontSize }
            color: Theme.textDim
            fontSize: Theme.smallSize
        }
    }

    PushButton {
        id: withoutInternet

        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 120 }
        width: 700
        persian: "ادامه بدون اینترنت"
        english: "Continue without internet"
        arabic: "المتابعة بدون إنترنت"
        onClicked: manager.OnContinueWithoutInternetClicked()
    }

    KestromSceneManager {
        id: manager

        mainScene: "qrc:/Game/Main.qml"
        loadingScreen: scene
        blackImage: blackImage
        progressText: progress
        noticeText: notice
        runWithoutInternetButton: withoutInternet
    }
}
