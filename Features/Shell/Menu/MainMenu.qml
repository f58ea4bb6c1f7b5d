import QtQuick
import Game

/// The layout of the menu. Features add their items to its slots.
MenuClass {
    id: menu

    objectName: "menu"
    header: header
    footer: footer
    headerAndFoooterMenuParent: bars
    onOpeningAnimation: opening.restart()
    LayoutMirroring.enabled: Language.isRightToLeft
    LayoutMirroring.childrenInherit: true

    component Rail: Column {
        property alias slot: slot.name

        y: Theme.headerHeight + 12
        spacing: 4

        Slot { id: slot }
    }

    // Blocks taps on the table, which is behind the menu.
    TouchBlocker {}

    Backdrop {}

    BazarView { id: onlinePlay; value: BazarView.Online }
    Slot { name: "menu.scenery"; itemWidth: menu.width; itemHeight: menu.height }

    Item {
        id: bars

        anchors.fill: parent
        opacity: 0

        Column {
            anchors.horizontalCenter: parent.horizontalCenter
            y: (Theme.headerHeight + ways.y - height) / 2
            spacing: 10

            Emblem {
                anchors.horizontalCenter: parent.horizontalCenter
                game: games.current
                sourceSize.width: menu.height > 2200 ? 560 : 420
            }

            GameTitle { anchors.horizontalCenter: parent.horizontalCenter; game: games.current }
        }

        Rail { slot: "menu.leftRail"; anchors { left: parent.left; leftMargin: 32 } }
        Rail { slot: "menu.rightRail"; anchors { right: parent.right; rightMargin: 32 } }

        Column {
            id: ways

            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.footerHeight + 40 }
            width: 690
            spacing: 24

            GameChoice { id: games; width: parent.width }
            Column {
                visible: !onlinePlay.isRestricted
                spacing: ways.spacing
                Slot { name: "menu.online"; itemWidth: ways.width; itemHeight: 170 }
            }
            PushButton {
                width: parent.width
                objectName: "Play"
                icon: "qrc:/Assets/Icons/icon-robot.svg"
                face: Theme.jade
                edge: Theme.jadeDark
                ink: Theme.text
                persian: "بازی با کامپیوتر"
                english: "Play the computer"
                arabic: "العب ضد الحاسوب"
                onClicked: InputService.OnGameStartClickedSystem()
            }
            Column {
                visible: !onlinePlay.isRestricted
                spacing: ways.spacing
                Slot { name: "menu.tournament"; itemWidth: ways.width; itemHeight: 120 }
            }
            Label {
                width: parent.width
                visible: onlinePlay.isRestricted
                outlined: true
                persian: "بازی آنلاین به زودی"
                english: "Online play is coming soon"
                arabic: "اللعب أونلاين قريبًا"
            }
        }

        MenuBar {
            id: header

            height: Theme.headerHeight

            Row {
                anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
                spacing: 12

                Slot { name: "menu.player" }
            }

            Row {
                anchors { right: settings.left; rightMargin: 12; verticalCenter: parent.verticalCenter }

                Slot { name: "menu.balances" }
            }

            RoundButton {
                id: settings

                anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                icon: "qrc:/Assets/Icons/icon-settings.svg"
                persian: "تنظیمات"; english: "Settings"; arabic: "الإعدادات"
                onClicked: Windows.Open("settings")
            }
        }

        MenuBar {
            id: footer

            y: parent.height - height
            height: Theme.footerHeight

            Row {
                anchors.centerIn: parent

                Slot { name: "menu.footer" }
            }
        }
    }

    Plug {
        slot: "menu.footer"
        order: 3

        FooterButton {
            icon: "qrc:/Assets/Shop/sign-home.svg"
            persian: "خانه"
            english: "Home"
            arabic: "الرئيسية"
            isCurrent: menu.isAtHome
            onClicked: menu.OnFooterPanelClicked("")
        }
    }

    SequentialAnimation {
        id: opening

        NumberAnimation { target: bars; property: "opacity"; from: 0; to: 1; duration: 900 }
        ScriptAction {
            script: {
                // The menu may have been closed during the animation, because a match has started.
                if (menu.visible)
                    menu.OnAnimationFinished();
                menu.CreateOnMenuAnimationFinished();
            }
        }
    }
}
