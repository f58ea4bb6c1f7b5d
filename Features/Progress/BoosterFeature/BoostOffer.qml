import QtQuick
import Game

/// The three boosts that the player can buy, and a list of their effects.
Column {
    id: offer

    required property BoostView boost
    /// If true, the boosts appear one after another whenever the offer becomes visible, followed by the list of
    /// effects.
    property bool growsInTurns

    component GrowInTurn: SequentialAnimation {
        id: growth

        required property int position

        PropertyAction { value: 0 }
        PauseAnimation { duration: 100 * growth.position }
        NumberAnimation { to: 1; duration: 200 }
    }

    spacing: 16

    Label {
        width: parent.width
        heavy: true
        fontSize: 46
        color: Theme.brassLight
        persian: "بسته تقویتی"
        english: "Boosted account"
        arabic: "حساب معزز"
    }
    BoostGains {
        width: parent.width

        GrowInTurn on scale { position: offer.boost.products.count; running: offer.growsInTurns && offer.visible }
    }

    Row {
        spacing: 16

        Repeater {
            model: offer.boost.products

            Rectangle {
                id: product

                required property var row
                required property int index

                width: (offer.width - 32) / 3
                height: 400
                enabled: scale > 0
                radius: Theme.radius
                border { width: 3; color: product.row.discount !== 0 ? Theme.brass : Theme.panelEdge }
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.feltLight }
                    GradientStop { position: 1; color: Theme.panel }
                }

                GrowInTurn on scale { position: product.index; running: offer.growsInTurns && offer.visible }

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 16
                    width: 200
                    height: 200
                    source: "qrc:/Assets/Leagues/boost-" + product.row.id + ".svg"
                    sourceSize: Qt.size(200, 200)
                    asynchronous: true
                    mirror: Language.isRightToLeft
                }

                Label {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: price.top; bottomMargin: 6 }
                    heavy: true
                    persian: product.row.id + " روز"
                    english: product.row.id + (product.row.id === 1 ? " day" : " days")
                    arabic: product.row.id + (product.row.id === 1 ? " يوم" : product.row.id === 7 ? " أيام" : " يوما")
                }

                PriceButton {
                    id: price

                    objectName: "boost-" + product.row.id
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16 }
                    currency: PriceButton.Gems
                    persian: product.row.price
                    english: product.row.price
                    arabic: product.row.price
                    onClicked: offer.boost.OnBuyBoostClicked(product.row.id)
                }

                DiscountBadge { anchors.margins: 10; visible: percent !== 0; percent: product.row.discount }
            }
        }
    }
}
