import QtQuick
import Game

/// The page where players buy and select avatars, card backs and other items.
Item {
    anchors.fill: parent

    Plug {
        slot: "menu.footer"
        order: 2

        FooterButton {
            icon: "qrc:/Assets/Shop/sign-collection.svg"
            persian: "کلکسیون"
            english: "Collection"
            arabic: "المقتنيات"
            isCurrent: page.isUp
            onClicked: Windows.Open("collection")
        }
    }

    BazarView { id: market; value: BazarView.Avatar }

    Page {
        id: page

        objectName: "collection"
        eventName: "Collection_Opened"
        browsingPage: 1001
        isOnMenuAfterThis: true
        title { persian: "کلکسیون"; english: "Collection"; arabic: "المقتنيات" }

        Item {
            id: manager

            property int tab: 0

            component Tab: Lazy {
                property int number

                anchors { fill: parent; topMargin: tabs.height + Theme.gap }
                fills: true
                visible: manager.tab === number
            }

            Tabs {
                id: tabs

                width: parent.width
                current: manager.tab
                onChosen: index => manager.tab = index
                names: [
                    { persian: "آواتار", english: "Avatars", arabic: "صور" },
                    { persian: "استیکر", english: "Stickers", arabic: "ملصقات" },
                    { persian: "پشت کارت", english: "Backs", arabic: "ظهر البطاقة" },
                    { persian: "لقب", english: "Titles", arabic: "ألقاب" },
                    { persian: "قاب", english: "Borders", arabic: "إطارات" },
                    { persian: "روی کارت", english: "Faces", arabic: "وجه البطاقة" },
                ]

                FestivalMark { anchors { left: parent.left; top: parent.top; topMargin: -22 } place: FestivalMarkView.Avatars }
                FestivalMark {
                    anchors { left: parent.left; leftMargin: tabs.width / 3; top: parent.top; topMargin: -22 }
                    place: FestivalMarkView.CardBacks
                }
            }

            Tab { number: 0; Showcase { kind: CatalogueView.Avatars; isMarketReduced: market.isRestricted } }
            Tab { number: 1; Item { Slot { name: "collection.stickers"; itemWidth: parent.width; itemHeight: parent.height } } }
            Tab { number: 2; Showcase { kind: CatalogueView.CardBacks; isMarketReduced: market.isRestricted } }
            Tab { number: 3; TitleList {} }
            Tab { number: 4; Showcase { kind: CatalogueView.Borders } }
            Tab { number: 5; Item { Slot { name: "collection.faces"; itemWidth: parent.width; itemHeight: parent.height } } }

            TappingHand { id: hand; x: parent.width / 2; y: 400 }
            // Shows a tapping hand every 15 seconds, to explain the carousel of a `Showcase`. Once the player closes
            // the page or opens a tab without a `Showcase`, the hand isn't shown again until the application restarts.
            Timer {
                property bool hasHelped

                running: page.isUp && manager.tab % 2 === 0 && !hasHelped
                repeat: true
                interval: 15000
                onTriggered: hand.show()
                onRunningChanged: if (!running) hasHelped = true
            }
        }
    }
}
