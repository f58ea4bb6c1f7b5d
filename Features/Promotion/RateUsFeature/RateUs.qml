import QtQuick
import Game

RateUsView {
    id: view

    Plug {
        slot: "settings.buttons"
        order: 20

        SecondaryButton {
            icon: "qrc:/Assets/Ads/icon-rate.svg"
            persian: "امتیاز به بازی"
            english: "Rate the game"
            arabic: "تقييم اللعبة"
            onClicked: rating.OpenPanel()
        }
    }

    Panel {
        id: rating

        objectName: "rate-us"
        eventName: "RateUs_Opened"
        title { persian: "بازی را دوست دارید؟"; english: "Do you like the game?"; arabic: "هل تعجبك اللعبة؟" }

        Lazy {
            Column {
                spacing: 40

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "نظر شما به بهتر شدن بازی کمک می‌کند."
                    english: "Your opinion helps us make it better."
                    arabic: "رأيك يساعدنا على تحسينها."
                }

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 12

                    Repeater {
                        model: 5

                        Image {
                            required property int index
                            readonly property bool isOn: index < view.currentRate

                            objectName: "Star " + (index + 1)
                            source: isOn ? "qrc:/Assets/Ads/star-on.svg" : "qrc:/Assets/Ads/star-off.svg"
                            sourceSize: Qt.size(148, 148)
                            scale: isOn ? 1 : 0.84
                            Accessible.role: Accessible.Button
                            Accessible.name: ({ persian: "ستاره‌ی ", english: "Star ", arabic: "النجمة " })[Language.name] + (index + 1)
                            Accessible.onPressAction: ScreenReader.Press(this)

                            Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack; easing.overshoot: 6 } }

                            MouseArea { anchors.fill: parent; onClicked: view.OnStarsClicked(index + 1) }
                        }
                    }
                }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "ثبت امتیاز"
                    english: "Submit"
                    arabic: "إرسال"
                    onClicked: {
                        rating.ClosePanel();
                        view.OnRateSubmitClicked();
                    }

                    NewAnalytics_Button_EventSender { parentPanelName: "RateUs"; buttonEventName: "Submit" }
                }
            }
        }
    }

    InfoPanel {
        objectName: "rate-us-thanks"
        title { persian: "سپاس از شما!"; english: "Thank you!"; arabic: "شكرًا لك!" }
        picture: "qrc:/Assets/Ads/star-on.svg"
        sentence: ({
            persian: "جایزه‌ی امتیاز دادن را در افتخارات ببینید.",
            english: "Your reward for rating us is in Achievements.",
            arabic: "تجد مكافأة التقييم بين إنجازاتك."
        })
    }
}
