import QtQuick
import Game

/// A banner for one of the studio's other games, shown above all windows.
VelloranSelfPromotionService {
    id: service

    Plug {
        slot: "scene.top"
        shown: service.picture != ""

        Lazy {
            fills: true
            LayoutMirroring.enabled: Language.isRightToLeft
            LayoutMirroring.childrenInherit: true

            Rectangle {
                color: Theme.dimming

                TouchBlocker {}
                BackKey { onPressed: service.OnCloseClicked() }

                Image {
                    anchors { fill: parent; margins: Theme.margin; topMargin: 170; bottomMargin: 170 }
                    source: service.picture
                    fillMode: Image.PreserveAspectFit

                    MouseArea {
                        objectName: "Promoted game"
                        anchors.centerIn: parent
                        width: parent.paintedWidth
                        height: parent.paintedHeight
                        onClicked: service.OnBannerClicked()
                    }
                }

                Label {
                    anchors { bottom: parent.bottom; bottomMargin: 70; horizontalCenter: parent.horizontalCenter }
                    color: Theme.brassLight
                    persian: "بازی دیگری از ما. برای دیدن، لمس کنید."
                    english: "Another of our games. Tap to see it."
                    arabic: "لعبة أخرى من ألعابنا. المس لتراها."
                }

                RoundButton {
                    anchors { right: parent.right; top: parent.top; margins: Theme.margin }
                    persian: "بستن بنر"; english: "Close the banner"; arabic: "إغلاق البانر"
                    icon: "qrc:/Assets/Icons/icon-close.svg"
                    onClicked: service.OnCloseClicked()
                }
            }
        }
    }
}
