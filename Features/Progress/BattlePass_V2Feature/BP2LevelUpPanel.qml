import QtQuick
import Game

/// The window that offers battle pass experience for gems or for watching a video.
Panel {
    id: panel

    required property BP2PurchaseView purchase
    required property BP2BarView progress

    objectName: "battle-pass-levels"
    title { persian: "ارتقای سطح"; english: "Level up"; arabic: "رفع المستوى" }

    component Offer: Rectangle {
        id: offer

        property int points
        property alias picture: picture.source
        property alias what: what
        property alias button: button

        signal taken()

        width: parent.width
        height: 168
        radius: Theme.radius
        color: Theme.night
        border { width: 2; color: Theme.panelEdge }

        Image {
            id: picture
            anchors { left: parent.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
            sourceSize: Qt.size(120, 120)
        }

        Column {
            anchors { left: picture.right; margins: 20; verticalCenter: parent.verticalCenter }

            Label { id: what; anchors.left: parent.left; heavy: true }
            Figure { anchors.left: parent.left; text: "+" + offer.points + " XP"; font.pixelSize: 34; color: Theme.brassLight }
        }

        PriceButton {
            id: button

            anchors { right: parent.right; margins: Theme.gap; verticalCenter: parent.verticalCenter }
            currency: PriceButton.Gems
            onClicked: offer.taken()
        }
    }

    Lazy {
        Column {
            spacing: Theme.gap

            BP2Bar { width: parent.width; progress: panel.progress }
            Offer {
                points: panel.purchase.pointOffers.video.points
                picture: "qrc:/Assets/Shop/sign-video.svg"
                what { persian: "یک ویدیو"; english: "A video"; arabic: "فيديو واحد" }
                button.currency: PriceButton.Video
                onTaken: panel.purchase.VidAdd()
            }
            Offer {
                points: panel.purchase.pointOffers.oneLevel.points
                picture: "qrc:/Assets/BattlePass/level-one.svg"
                what { persian: "یک سطح"; english: "One level"; arabic: "مستوى واحد" }
                button.price: panel.purchase.pointOffers.oneLevel.price
                onTaken: panel.purchase.LevelUp1()
            }
            Offer {
                visible: panel.progress.shownLevel <= panel.purchase.pointOffers.fiveLevels.lastLevel
                points: panel.purchase.pointOffers.fiveLevels.points
                picture: "qrc:/Assets/BattlePass/level-five.svg"
                what { persian: "پنج سطح"; english: "Five levels"; arabic: "خمسة مستويات" }
                button.price: panel.purchase.pointOffers.fiveLevels.price
                onTaken: panel.purchase.LevelUp5()
            }
        }
    }
}
