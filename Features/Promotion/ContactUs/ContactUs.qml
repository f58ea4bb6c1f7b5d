import QtQuick
import Game

ContactUsService {
    id: service

    property bool hasChannel: false

    component Way: SecondaryButton {
        id: way

        width: parent.width

        NewAnalytics_Button_EventSender { parentPanelName: "ContactUs"; buttonEventName: way.english }
    }

    Plug {
        slot: "settings.buttons"
        order: 21

        SecondaryButton {
            icon: "qrc:/Assets/Ads/icon-mail.svg"
            persian: "تماس با ما"
            english: "Contact us"
            arabic: "اتصل بنا"
            onClicked: panel.OpenPanel()
        }
    }

    Panel {
        id: panel

        objectName: "contact-us"
        eventName: "ContactUs_Opened"
        title { persian: "تماس با ما"; english: "Contact us"; arabic: "اتصل بنا" }
        onActionBeforeOpen: service.hasChannel = service.IsTelegramAllowed()

        Lazy {
            Column {
                spacing: Theme.gap

                Way {
                    icon: "qrc:/Assets/Ads/icon-mail.svg"
                    persian: "ایمیل به پشتیبانی"
                    english: "Write an e-mail"
                    arabic: "راسل الدعم"
                    onClicked: service.SendEmail()
                }
                Way {
                    visible: service.hasChannel
                    icon: "qrc:/Assets/Icons/icon-chat.svg"
                    persian: "کانال ما"
                    english: "Our channel"
                    arabic: "قناتنا"
                    onClicked: service.OpenTelegram()
                }
                Way {
                    icon: "qrc:/Assets/Icons/icon-report.svg"
                    persian: "گزارش بازیکن"
                    english: "Report a player"
                    arabic: "الإبلاغ عن لاعب"
                    onClicked: service.OpenReportPage()
                }
                Way {
                    icon: "qrc:/Assets/Icons/icon-help.svg"
                    persian: "صفحه‌ی پشتیبانی"
                    english: "Support page"
                    arabic: "صفحة الدعم"
                    onClicked: service.OpenContactUsPage()
                }
            }
        }
    }
}
