import QtQuick
import Game

DailyChallengeView {
    id: challenge

    readonly property url sign: "qrc:/Assets/Dailies/sign-challenge.svg"

    onCompleted: granted.Show(5)

    Plug {
        slot: "menu.leftRail"
        order: 1

        RailButton {
            icon: challenge.sign
            persian: "چالش روزانه"
            english: "Challenge"
            arabic: "التحدي"
            badge.isAlert: challenge.isOpen
            onClicked: challenge.OnOpenChallengePanelClicked()

            Spinner { x: -20; y: -38; scale: 0.6; visible: challenge.isLoading }
        }
    }

    Plug {
        slot: "table.ownButtons"
        order: 9
        shown: challenge.isOpen

        RoundButton {
            persian: "چالش امروز"
            english: "Today's challenge"
            arabic: "تحدي اليوم"
            icon: challenge.sign
            iconShare: 0.7
            onClicked: challenge.Remind()
        }
    }

    ChallengeGranted { id: granted; view: challenge }

    Plug { slot: "test.tools"; TestTool { name: "Challenge: request"; onClicked: challenge.TestRequest() } }
    Plug { slot: "test.tools"; TestTool { name: "Challenge: complete"; onClicked: challenge.TestComplete() } }
    Plug { slot: "test.tools"; TestTool { name: "Challenge: reset"; onClicked: challenge.TestReset() } }
    Plug { slot: "test.tools"; TestTool { name: "Challenge: ticks"; onClicked: challenge.TestShowOnMenu() } }

    Panel {
        objectName: "daily-challenge"
        eventName: "DailyChallenge_Opened"
        title { persian: "چالش روزانه"; english: "Daily challenge"; arabic: "التحدي اليومي" }

        Lazy {
            Column {
                spacing: 36

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: challenge.isOpen ? challenge.sign : "qrc:/Assets/Dailies/sign-done.svg"
                    sourceSize: Qt.size(260, 260)
                }

                ChallengeCard { width: parent.width; visible: challenge.isOpen; view: challenge }
                Label {
                    width: parent.width
                    visible: !challenge.isOpen
                    heavy: true
                    fontSize: 44
                    persian: "آفرین! فردا چالش تازه‌ای می‌رسد."
                    english: "Well done! Come back tomorrow for a new one."
                    arabic: "أحسنت! يأتي تحد جديد غدا."
                }

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Theme.gap

                    Repeater {
                        model: 3

                        Rounded {
                            readonly property bool isAllowed: index < challenge.cap

                            width: 104
                            height: 104
                            radius: 52
                            color: Theme.night
                            border { width: 4; color: challenge.isOpen && index === challenge.checkMarks ? Theme.brass : Theme.panelEdge }

                            Digits { anchors.centerIn: parent; visible: parent.isAllowed; number: index + 1; fontSize: 46 }
                            Image {
                                anchors.centerIn: parent
                                visible: !parent.isAllowed
                                source: "qrc:/Assets/Icons/icon-lock.svg"
                                sourceSize: Qt.size(48, 48)
                                opacity: 0.5
                            }
                            CheckMark {
                                width: parent.width
                                scale: index < challenge.checkMarks ? 1 : 0

                                Behavior on scale { NumberAnimation { duration: 400; easing { type: Easing.OutBack; overshoot: 3 } } }
                            }
                        }
                    }
                }
                Label {
                    width: parent.width
                    visible: challenge.cap === 1
                    fontSize: Theme.smallSize
                    color: Theme.textDim
                    persian: "مشترکین پلاس روزی سه چالش دارند."
                    english: "Plus members get three challenges a day."
                    arabic: "لمشتركي بلس ثلاثة تحديات في اليوم."
                }

                PriceButton {
                    width: parent.width
                    height: 120
                    visible: challenge.isOpen
                    currency: PriceButton.Video
                    persian: "تغییر چالش"
                    english: "Swap the challenge"
                    arabic: "تغيير التحدي"
                    onClicked: challenge.OnChangeByVideoClicked()
                }
                PushButton {
                    width: parent.width
                    visible: challenge.offersNext
                    icon: "qrc:/Assets/Icons/icon-crown.svg"
                    persian: "چالش بعدی"
                    english: "Next challenge"
                    arabic: "التحدي التالي"
                    onClicked: InputService.OnGiveNextChallengeClicked()
                }
            }
        }
    }
}
