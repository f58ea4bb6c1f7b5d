import QtQuick
import Game

SettingsView {
    id: settings

    component Heading: Label {
        width: parent.width
        horizontalAlignment: Qt.AlignLeft
        heavy: true
        fontSize: Theme.smallSize
        color: Theme.textDim
    }

    Panel {
        objectName: "settings"
        eventName: "Settings_Opened"
        title { persian: "تنظیمات"; english: "Settings"; arabic: "الإعدادات" }

        Lazy {
            Column {
                spacing: 18

                Heading { visible: settings.isOnMenu; persian: "بازی"; english: "Game"; arabic: "اللعبة" }
                GameChoice { visible: settings.isOnMenu; width: parent.width }
                SecondaryButton {
                    width: parent.width
                    icon: "qrc:/Assets/Icons/icon-help.svg"
                    persian: "قوانین بازی"
                    english: "Rules"
                    arabic: "قواعد اللعبة"
                    onClicked: settings.OnRulesClicked()
                }

                Heading { persian: "زبان"; english: "Language"; arabic: "اللغة" }
                Row {
                    width: parent.width
                    spacing: Theme.gap
                    LayoutMirroring.enabled: false

                    LanguageButtons { buttonWidth: (parent.width - 2 * spacing) / 3 }
                }

                Heading { persian: "گزینه‌ها"; english: "Options"; arabic: "الخيارات" }
                SettingSwitch {
                    width: parent.width
                    icon: "qrc:/Assets/Icons/icon-sound.svg"
                    persian: "صدا"
                    english: "Sound"
                    arabic: "الصوت"
                    isOn: settings.isSoundOn
                    onClicked: InputService.OnSettingSoundClickedAction()
                }
                SettingSwitch {
                    width: parent.width
                    icon: "qrc:/Assets/Icons/icon-music.svg"
                    persian: "موسیقی"
                    english: "Music"
                    arabic: "الموسيقى"
                    isOn: settings.isMusicOn
                    onClicked: InputService.OnSettingMusicClickedAction()
                }
                Slot { name: "settings.switches"; itemWidth: parent.width }

                Heading {
                    visible: gift.visible
                    persian: "کد هدیه"
                    english: "Gift code"
                    arabic: "رمز الهدية"
                }
                Row {
                    id: gift

                    width: parent.width
                    visible: settings.hasGiftCodes
                    spacing: Theme.gap

                    InputField {
                        id: code

                        width: parent.width - claim.width - parent.spacing
                        height: claim.height
                        isOneLine: true
                        persian: "کد را بنویسید"
                        english: "Enter the code"
                        arabic: "اكتب الرمز"
                        onAccepted: if (claim.enabled) claim.clicked()
                    }
                    PushButton {
                        id: claim

                        width: 260
                        enabled: code.draft !== ""
                        persian: "دریافت"
                        english: "Claim"
                        arabic: "استلم"
                        onClicked: InputService.OnSettingConsumeGiftClickedAction(code.text)
                    }
                }

                Heading { persian: "بیشتر"; english: "More"; arabic: "المزيد" }
                Row {
                    width: parent.width
                    spacing: Theme.gap

                    SecondaryButton {
                        id: socials

                        width: (parent.width - parent.spacing) / 2
                        visible: settings.hasSocials
                        icon: "qrc:/Assets/Icons/icon-share.svg"
                        persian: "تلگرام"
                        english: "Telegram"
                        arabic: "تيليجرام"
                        onClicked: InputService.OnSettingTelegramClicked()

                        ButtonCooldownManager { buttonsToAddCooldown: [socials] }
                    }
                    SecondaryButton {
                        width: socials.visible ? socials.width : parent.width
                        icon: "qrc:/Assets/Icons/icon-bug.svg"
                        persian: "گزارش خطا"
                        english: "Report a bug"
                        arabic: "الإبلاغ عن خطأ"
                        onClicked: Windows.Open("report-bug")
                    }
                }

                Slot { name: "settings.buttons"; itemWidth: parent.width }

                Figure {
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: settings.versionText
                    color: Theme.textDim
                    font { pixelSize: 28; bold: false }
                }
            }
        }
    }
}
