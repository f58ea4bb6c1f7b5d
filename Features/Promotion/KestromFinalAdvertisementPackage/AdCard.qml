import QtQuick
import Game

/// A full-screen ad with a picture from `AdMotifs`, a countdown and a close button. Also shows the consent form for
/// ads.
AdCardView {
    id: ad

    readonly property var advert: AdMotifs.of(motif)

    BackKey { visible: ad.isShown; onPressed: ad.Close() }
    NoticeBlocker { visible: ad.isShown }

    Lazy {
        anchors.fill: parent
        fills: true
        visible: ad.isShown || opacity > 0
        opacity: ad.isShown ? 1 : 0
        LayoutMirroring.enabled: Language.isRightToLeft
        LayoutMirroring.childrenInherit: true

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        Rectangle {
            color: ad.isConsentForm ? Theme.night : ad.advert.shade

            TouchBlocker { WheelHandler {} }

            Item {
                anchors { fill: parent; margins: Theme.margin }
                visible: !ad.isConsentForm

                AdMark { anchors { left: parent.left; verticalCenter: cross.verticalCenter } }

                RoundButton {
                    id: cross

                    anchors.right: parent.right
                    persian: "بستن تبلیغ"; english: "Close the ad"; arabic: "إغلاق الإعلان"
                    icon: "qrc:/Assets/Icons/icon-close.svg"
                    onClicked: ad.Close()
                }

                Column {
                    anchors { centerIn: parent; verticalCenterOffset: -70 }
                    width: 900
                    spacing: Theme.gap

                    Image {
                        source: ad.advert.picture
                        sourceSize: Qt.size(900, 900)
                    }
                    Label { width: parent.width; words: ad.advert.title; heavy: true; fontSize: 84; color: Theme.brassLight }
                    Label { width: parent.width; words: ad.advert.line; fontSize: 46 }
                }

                Column {
                    anchors { bottom: parent.bottom; bottomMargin: Theme.margin; horizontalCenter: parent.horizontalCenter }
                    width: 760
                    spacing: Theme.gap
                    visible: !claim.visible

                    Label {
                        width: parent.width
                        persian: (ad.isVideo ? "%1 ثانیه تا جایزه" : "%1 ثانیه تا ادامه‌ی بازی").arg(ad.secondsLeft)
                        english: (ad.isVideo ? "Your reward in %1 s" : "Back to the game in %1 s").arg(ad.secondsLeft)
                        arabic: (ad.isVideo ? "مكافأتك بعد %1 ث" : "العودة إلى اللعبة بعد %1 ث").arg(ad.secondsLeft)
                    }
                    ProgressBar { width: parent.width; height: 32; value: ad.progress; fill: Theme.brass }
                }

                PushButton {
                    id: claim

                    anchors { bottom: parent.bottom; bottomMargin: Theme.margin; horizontalCenter: parent.horizontalCenter }
                    width: 760
                    height: 140
                    visible: ad.isVideo && ad.secondsLeft === 0
                    icon: "qrc:/Assets/Icons/icon-gift.svg"
                    persian: "دریافت جایزه"
                    english: "Take the reward"
                    arabic: "استلم المكافأة"
                    onClicked: ad.Close()
                }
            }

            Column {
                anchors.centerIn: parent
                width: 860
                spacing: Theme.margin
                visible: ad.isConsentForm

                Label {
                    width: parent.width
                    heavy: true
                    fontSize: Theme.titleSize
                    color: Theme.brassLight
                    persian: "درباره‌ی تبلیغات"
                    english: "About ads"
                    arabic: "حول الإعلانات"
                }
                Label {
                    width: parent.width
                    persian: "تبلیغات، بازی را رایگان نگه می‌دارد. اطلاعات شخصی شما برای انتخاب آن‌ها به کار نمی‌رود."
                    english: "Ads keep the game free. We use no personal data to choose them."
                    arabic: "بفضل الإعلانات تبقى اللعبة مجانية. لا نستخدم أي بيانات شخصية في اختيارها."
                }
                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "متوجه شدم"
                    english: "Got it"
                    arabic: "فهمت"
                    onClicked: ad.Close()
                }
            }
        }
    }
}
