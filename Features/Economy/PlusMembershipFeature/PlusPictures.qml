import QtQuick
import Game

/// The windows that offer a Plus membership or its renewal, a renewal button for the menu, a switch for the settings,
/// and a header for the shop.
PlusAccountView {
    id: plus

    /// The header of the shop's Plus tab.
    readonly property Component header: Rectangle {
        height: summary.height + 2 * Theme.gap
        radius: Theme.sheetRadius
        border { width: 3; color: Theme.brass }
        gradient: Gradient {
            GradientStop { position: 0; color: "#5a379b" }
            GradientStop { position: 1; color: "#2c1a52" }
        }

        Column {
            id: summary

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.sheetMargin
            spacing: Theme.gap

            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: plus.height > 2200
                source: "qrc:/Assets/Shop/pack-plus-2.svg"
                sourceSize.width: 480
                asynchronous: true
                height: 390
            }

            Row {
                anchors.left: parent.left
                spacing: Theme.gap

                Image { source: "qrc:/Assets/Shop/sign-plus.svg"; sourceSize: Qt.size(150, 150) }

                Column {
                    anchors.verticalCenter: parent.verticalCenter

                    Label {
                        anchors.left: parent.left
                        heavy: true
                        fontSize: 54
                        color: Theme.brassLight
                        persian: plus.isMember ? "شما مشترک پلاس هستید" : "مشترک پلاس شوید"
                        english: plus.isMember ? "You are a Plus member" : "Become a Plus member"
                        arabic: plus.isMember ? "أنت مشترك في بلس" : "اشترك في بلس"
                    }
                    Label {
                        anchors.left: parent.left
                        visible: plus.isMember || plus.isOffline
                        persian: plus.isOffline ? "در انتظار اینترنت" : plus.daysLeft + " روز مانده"
                        english: plus.isOffline ? "Waiting for a connection" : "Days left: " + plus.daysLeft
                        arabic: plus.isOffline ? "في انتظار الإنترنت" : "الأيام المتبقية: " + plus.daysLeft
                    }
                }
            }

            PlusBenefits { width: parent.width }
        }
    }

    signal shopWanted(int tab)

    anchors.fill: parent

    Plug {
        slot: "settings.switches"

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-robot.svg"
            persian: "کارت جمع کن اتوماتیک"
            english: "Auto card collector"
            arabic: "الجمع التلقائي للبطاقات"
            isOn: plus.isRobotOn
            onClicked: InputService.OnSettingAutoCollectClickedAction()
        }
    }

    Panel {
        objectName: "please-buy-plus"
        panelLayer: MyCustomPanel.Questions
        title { persian: "ویژه‌ی مشترکین پلاس"; english: "For Plus members"; arabic: "لمشتركي بلس" }

        Lazy {
            Column {
                spacing: 36

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: "qrc:/Assets/Shop/pack-plus-2.svg"
                    sourceSize.width: 440
                }
                PlusBenefits { width: parent.width }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "خرید پلاس"
                    english: "Get Plus"
                    arabic: "احصل على بلس"
                    onClicked: plus.shopWanted(MarketsView.Plus)
                }
            }
        }
    }

    ResubView { id: resub }

    Plug {
        slot: "menu.rightRail"
        order: 6
        shown: resub.isOnMenu

        RailButton {
            icon: "qrc:/Assets/Shop/sign-plus.svg"
            persian: "تمدید پلاس"
            english: "Renew Plus"
            arabic: "تجديد بلس"
            badge.count: plus.daysLeft
            onClicked: renewal.OpenPanel()
        }
    }

    Panel {
        id: renewal

        objectName: "resubscribe"
        eventName: "RenewPlus_Opened"
        sheetWidth: Math.min(width - 32, 1048)
        title { persian: "تمدید پلاس"; english: "Renew Plus"; arabic: "تجديد بلس" }

        Lazy {
            Column {
                spacing: Theme.gap

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "اشتراکتان به‌زودی تمام می‌شود. با تخفیف تمدیدش کنید."
                    english: "Your membership ends soon. Renew it for less."
                    arabic: "ينتهي اشتراكك قريبا. يمكنك تجديده بسعر أقل."
                }

                Row {
                    id: offers

                    spacing: 16

                    Repeater {
                        model: resub.offers

                        ShopTile {
                            id: offer

                            width: (offers.parent.width - 2 * offers.spacing) / 3
                            height: 500
                            onClicked: resub.BuyResub(row.months)

                            Item {
                                anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: 34 }

                                Label {
                                    id: toman
                                    anchors.centerIn: parent
                                    visible: !offer.row.isInDollars
                                    words: offer.row.usualPrice
                                    fontSize: 32
                                    color: Theme.textDim
                                }
                                Figure {
                                    anchors.centerIn: parent
                                    visible: !toman.visible
                                    text: toman.english
                                    font { pixelSize: 32; bold: false }
                                    color: Theme.textDim
                                }
                                // Crosses out the usual price. The line is slanted, because a horizontal one would hide
                                // the Persian zeros.
                                Rectangle { anchors.centerIn: parent; width: toman.width + 12; height: 4; rotation: -10; color: Theme.ruby }
                            }
                        }
                    }
                }

                Item { width: 1; height: 40 }

                SettingSwitch {
                    width: parent.width
                    icon: "qrc:/Assets/Icons/icon-bell.svg"
                    persian: "دیگر نشان نده"
                    english: "Don't show this again"
                    arabic: "لا تعرض هذا مجددا"
                    isOn: resub.neverShow
                    onClicked: resub.OnNeverShowAgainClicked()
                }
            }
        }
    }
}
