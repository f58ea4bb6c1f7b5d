import QtQuick
import Game

/// The user interface for boosts: shop offers, a menu button, a window and notices. A boost increases rewards such as
/// coins and experience for a limited time.
BoostView {
    id: view

    Plug {
        slot: "shop.boosts"

        Column {
            topPadding: Theme.margin
            spacing: Theme.gap

            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 480
                height: 480
                source: "qrc:/Assets/Leagues/boost-30.svg"
                sourceSize: Qt.size(480, 480)
                asynchronous: true
            }
            BoostOffer { width: parent.width; boost: view; growsInTurns: true }
        }
    }

    Plug {
        slot: "menu.rightRail"
        order: 1
        shown: view.daysLeft > 0

        RailButton {
            icon: "qrc:/Assets/Leagues/boost-1.svg"
            persian: "تقویتی فعال"
            english: "Boosted"
            arabic: "معزز"
            badge { count: view.daysLeft; color: Theme.jadeDark }
            onClicked: view.OnMenuBoostedAccountSignClicked()
        }
    }

    onBonusAdded: bonuses.Show(3)

    Notice {
        id: bonuses

        name: "boost-notice"
        color: Theme.violetDark
        onGone: view.ForgetNotices()

        Item {
            Image {
                anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                source: "qrc:/Assets/Leagues/boost-1.svg"
                sourceSize: Qt.size(100, 100)
            }

            Column {
                anchors.centerIn: parent

                Repeater {
                    model: view.notices

                    Label {
                        required property var row

                        width: 540
                        height: 42
                        words: row.words
                        heavy: true
                        fontSize: 34
                        // There is no Arabic translation. Arabic players see the English text, which must not run from
                        // right to left.
                        languages { arabicReverse: false; isMyArabicRtl: false }
                    }
                }
            }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "A notice of the boost"; onClicked: view.OnTestBoostedHappenedClicked() } }

    Panel {
        id: panel

        objectName: "boost-active"
        title { persian: "بسته تقویتی فعال"; english: "Your boost is on"; arabic: "حساب معزز نشط" }

        Lazy {
            Column {
                spacing: 36

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: "qrc:/Assets/Leagues/boost-30.svg"
                    sourceSize: Qt.size(380, 380)
                }
                BoostGains { width: parent.width }
                Label {
                    width: parent.width
                    heavy: true
                    fontSize: 46
                    persian: " کمتر از " + view.daysLeft + " روز"
                    english: "Less than " + view.daysLeft + " days"
                    arabic: " أقل من " + view.daysLeft + " يومًا"
                }
                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "عالیه"
                    english: "Great"
                    arabic: "رائع"
                    onClicked: panel.ClosePanel()
                }
            }
        }
    }
}
