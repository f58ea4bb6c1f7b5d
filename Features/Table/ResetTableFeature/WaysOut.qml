import QtQuick
import Game

/// The confirmation windows that the back key opens, and the loading screen for the return to the menu.
BackButtonManager {
    id: manager

    readonly property alias exitQuestion: leaveQuestion

    exitGamePanel: leaveQuestion
    exitAppPanel: closeQuestion
    loadingBeforeExitGamePanel: exitCover

    BackKey { onPressed: manager.OnBackKey() }

    MyCustomPanel {
        id: exitCover

        property bool isLeaving

        objectName: "way-out"
        width: parent.width
        height: parent.height
        panelLayer: MyCustomPanel.Windows
        hideOnStart: true
        panelOpenAnimation: MyCustomPanel.Fade
        panelCloseAnimation: MyCustomPanel.Fade
        isShowingTips: true
        openTime: 0.5
        onActionBeforeOpen: isLeaving = manager.HasGivenUp()

        TouchBlocker {}

        Lazy {
            fills: true
            preload: true

            Rectangle {
                opacity: manager.isTableHidden ? 1 : 0
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.felt }
                    GradientStop { position: 1; color: Theme.night }
                }

                // The fade is disabled while the cover is hidden, so that the opacity can be reset at once before the
                // cover opens again.
                Behavior on opacity { enabled: exitCover.visible; NumberAnimation { duration: Theme.calm } }

                Column {
                    anchors { centerIn: parent; verticalCenterOffset: -120 }
                    spacing: Theme.gap

                    Emblem { anchors.horizontalCenter: parent.horizontalCenter; game: games.current; sourceSize.width: 360 }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        heavy: true
                        fontSize: Theme.titleSize
                        color: Theme.brassLight
                        words: exitCover.isLeaving ? { persian: "در حال ترک میز", english: "Leaving the table", arabic: "جار مغادرة الطاولة" }
                            : { persian: "در حال جمع کردن میز", english: "Clearing the table", arabic: "جار ترتيب الطاولة" }
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        color: Theme.textDim
                        persian: "تا چند لحظه‌ی دیگر به منو برمی‌گردید"
                        english: "Back to the menu in a moment"
                        arabic: "ستعود القائمة بعد لحظات"
                    }
                    Spinner { anchors.horizontalCenter: parent.horizontalCenter; scale: 0.6 }
                }
                Tip {
                    anchors { bottom: parent.bottom; bottomMargin: 300; left: parent.left; right: parent.right; margins: 2 * Theme.margin }
                }
            }
        }
    }

    GameChoiceView { id: games }

    ConfirmPanel {
        id: leaveQuestion

        objectName: "leave-game"
        panelLayer: MyCustomPanel.Exits
        property bool isCostly

        isYesRisky: true
        onActionBeforeOpen: isCostly = manager.IsLeavingCostly()
        title {
            persian: "از بازی خارج می‌شوید؟"
            english: "Leave the table?"
            arabic: "مغادرة اللعبة؟"
        }
        text.words: isCostly ? {
            persian: "این بازی و ورودی آن را می‌بازید.",
            english: "You'll lose the match and your entry.",
            arabic: "ستخسر المباراة ورسوم الدخول."
        }
            : { persian: "این بازی ناتمام می‌ماند.", english: "You can't come back to this match.", arabic: "لن تكتمل هذه اللعبة." }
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

    ConfirmPanel {
        id: closeQuestion

        objectName: "close-application"
        panelLayer: MyCustomPanel.Exits
        isYesRisky: true
        title {
            persian: "برنامه را می‌بندید؟"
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
