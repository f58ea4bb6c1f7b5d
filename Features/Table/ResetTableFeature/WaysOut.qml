import QtQuick
import Game

/// What the back key opens, and what covers the screen on the way back to the menu.
BackButtonManager {
    id: manager

    readonly property alias exitQuestion: leaving

    exitGamePanel: leaving
    exitAppPanel: closing
    loadingBeforeExitGamePanel: cover

    MyCustomPanel {
        id: cover

        objectName: "way-out"
        anchors.fill: parent
        hideOnStart: true
        panelOpenAnimation: MyCustomPanel.Fade
        panelCloseAnimation: MyCustomPanel.Fade
        isShowingTips: true

        Rectangle {
            anchors.fill: parent
            color: Theme.night
            opacity: 0.4
        }
        Spinner { id: spinner; anchors.centerIn: parent }
        Tip {
            anchors { top: spinner.bottom; topMargin: 80; left: parent.left; right: parent.right; margins: Theme.margin }
        }
    }

    Question {
        id: leaving

        objectName: "leave-game"
        title {
            persian: "خروج از بازی"
            english: "Leave the game?"
            arabic: "مغادرة اللعبة؟"
        }
        text {
            persian: "این بازی ناتمام می‌ماند."
            english: "This game will not be finished."
            arabic: "لن تكتمل هذه اللعبة."
        }
        yes {
            persian: "خروج"
            english: "Leave"
            arabic: "غادر"
        }
        no {
            persian: "ادامه"
            english: "Play on"
            arabic: "تابع"
        }
        onAccepted: manager.QuitGame()
    }

    Question {
        id: closing

        objectName: "close-application"
        title {
            persian: "بستن برنامه"
            english: "Close the game?"
            arabic: "إغلاق اللعبة؟"
        }
        text {
            persian: "به زودی می‌بینیمتان!"
            english: "See you soon!"
            arabic: "نراك قريبا!"
        }
        yes {
            persian: "بستن"
            english: "Close"
            arabic: "أغلق"
        }
        no {
            persian: "ماندن"
            english: "Stay"
            arabic: "ابق"
        }
        onAccepted: manager.QuitApp()
    }
}
