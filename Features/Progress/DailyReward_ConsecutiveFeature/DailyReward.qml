import QtQuick
import Game

DailyReward_ConsecutiveView {
    id: reward

    Plug {
        slot: "menu.leftRail"
        order: 2
        shown: !envelope.isOffered

        RailButton {
            icon: "qrc:/Assets/Dailies/sign-reward.svg"
            persian: "جایزه‌ی روزانه"
            english: "Daily reward"
            arabic: "مكافأة اليوم"
            badge.isAlert: reward.isClaimable
            onClicked: panel.OpenPanel()
        }
    }

    RewardEnvelope { id: envelope }

    Panel {
        id: panel

        objectName: "daily-reward"
        eventName: "DailyReward_Opened"
        title { persian: "جایزه‌ی روزانه"; english: "Daily reward"; arabic: "المكافأة اليومية" }
        onActionBeforeOpen: reward.Refresh()
        onActionBeforeClose: reward.OnClosed()

        Lazy {
            Column {
                spacing: 36

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "هر روز سر بزنید تا جایزه بزرگ‌تر شود."
                    english: "Come back daily and the reward grows."
                    arabic: "تعال كل يوم فتكبر المكافأة."
                }

                Flow {
                    id: week

                    width: parent.width
                    spacing: Theme.gap

                    Repeater {
                        model: reward.days

                        DailyRewardTile { width: Math.floor(row.id <= 3 ? (week.width - 2 * Theme.gap) / 3 : (week.width - Theme.gap) / 2) }
                    }
                }

                Row {
                    width: parent.width
                    spacing: Theme.gap

                    Image { id: extra; source: "qrc:/Assets/Dailies/sign-envelope.svg"; sourceSize: Qt.size(120, 120) }
                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - extra.width - parent.spacing
                        horizontalAlignment: Qt.AlignLeft
                        fontSize: 34
                        persian: "همراه هر جایزه، یک پاکت پر از الماس و هدیه!"
                        english: "Every reward comes with an envelope of gems and surprises!"
                        arabic: "مع كل مكافأة ظرف من الماسات والمفاجآت!"
                    }
                }

                PriceButton {
                    width: parent.width
                    height: 120
                    visible: reward.isClaimable
                    currency: PriceButton.Video
                    persian: "دریافت جایزه"
                    english: "Claim the reward"
                    arabic: "استلم المكافأة"
                    onClicked: reward.ClickOnClaimReward()
                }
                Rectangle {
                    width: parent.width
                    height: 120
                    visible: !reward.isClaimable
                    radius: Theme.radius
                    color: Theme.night

                    Row {
                        anchors.centerIn: parent
                        spacing: 16

                        Image {
                            anchors.verticalCenter: parent.verticalCenter
                            source: "qrc:/Assets/Icons/icon-hourglass.svg"
                            sourceSize: Qt.size(52, 52)
                        }
                        Label {
                            heavy: true
                            color: Theme.brassLight
                            words: reward.isOverForToday ? {
                                persian: "فردا دوباره بیایید",
                                english: "Come back tomorrow",
                                arabic: "نراك غدا"
                            }
                                : { persian: "بار بعد که بیایید", english: "On your next visit", arabic: "في زيارتك القادمة" }
                        }
                    }
                }
            }
        }
    }
}
