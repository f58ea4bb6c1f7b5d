import QtQuick
import Game

/// The coin and gem balances in the menu's header, and the animations of coins and gems that the player receives.
Item {
    id: balances

    readonly property url coinIcon: "qrc:/Assets/Icons/coin.svg"
    readonly property url gemIcon: "qrc:/Assets/Icons/gem.svg"
    readonly property alias credit: credit

    /// The two balances in the menu's header. Null until the header has been created.
    property BalancePill coinPill
    property BalancePill gemPill
    readonly property bool isHeaderShown: coinPill?.visible ?? false

    signal shopWanted(int tab)

    /// A balance that replaces the one in the menu's header while the header is hidden. It is only shown during the
    /// animation of received coins or gems.
    ///
    /// During a round, the balance is right below the area for notices, to leave the table free for cards. At other
    /// times, it is at the bottom of the screen.
    component SparePill: BalancePill {
        required property var coins

        y: coins.mustLeaveRoomForCards ? Theme.noticePlace.y + Theme.noticePlace.height : parent.height - height - Theme.gap
        leadsToShop: false
        visible: opacity > 0
        opacity: coins.flying > 0 && !balances.isHeaderShown ? 1 : 0
        LayoutMirroring.enabled: Language.isRightToLeft
        LayoutMirroring.childrenInherit: true

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    }

    component Handful: Item {
        id: handful

        property url icon

        Repeater {
            model: 10

            Image { visible: false; width: 92; height: 92; sourceSize: Qt.size(92, 92); source: handful.icon }
        }
    }

    anchors.fill: parent

    CreditView { id: credit }
    GemView { id: gems }

    Plug {
        slot: "menu.balances"

        // The header isn't tall enough for two full-size touch areas, so the gem balance also accepts taps just below
        // the header.
        Column {
            topPadding: 9
            spacing: 17
            Component.onCompleted: {
                balances.coinPill = coinPill;
                balances.gemPill = gemPill;
            }

            BalancePill {
                id: coinPill
                objectName: "Coins"
                width: 300
                reachUp: 20
                reachDown: 16
                icon: balances.coinIcon
                amount: credit.shown
                onClicked: balances.shopWanted(MarketsView.Coins)
            }
            BalancePill {
                id: gemPill
                objectName: "Gems"
                width: 300
                reachUp: 1
                reachDown: 35
                icon: balances.gemIcon
                amount: gems.shown
                onClicked: balances.shopWanted(MarketsView.Gems)
            }
        }
    }

    Plug {
        slot: "scene.top"

        Item {
            id: overlay

            readonly property BalancePill shownCoinPill: balances.isHeaderShown ? balances.coinPill : spareCoins
            readonly property BalancePill shownGemPill: balances.isHeaderShown ? balances.gemPill : spareGems

            function startHeightOf(coins) { return coins.mustLeaveRoomForCards ? Theme.noticePlace.height / 2 : height * 0.42; }

            SparePill { id: spareCoins; x: overlay.width / 2 - width - 12; icon: balances.coinIcon; amount: credit.shown; coins: coinFlight }
            SparePill { id: spareGems; x: overlay.width / 2 + 12; icon: balances.gemIcon; amount: gems.shown; coins: gemFlight }

            CreditHearts {
                anchors.centerIn: parent
                image: hearts
                destination: overlay.shownCoinPill.sign

                Image {
                    id: hearts
                    objectName: "Daily coins"
                    visible: false
                    width: 440
                    height: 330
                    fillMode: Image.PreserveAspectFit
                    sourceSize.width: 440
                    source: visible ? "qrc:/Assets/Shop/pack-coins-1.svg" : ""
                }
            }
            CreditCoinsParent {
                id: coinFlight

                x: overlay.width / 2 - 40
                y: overlay.startHeightOf(this)
                handful: coinHandful
                destination: overlay.shownCoinPill.sign
                onLanded: overlay.shownCoinPill.bounce()

                Handful { id: coinHandful; icon: balances.coinIcon }
            }
            GemCoinsParent {
                id: gemFlight

                x: overlay.width / 2 + 40
                y: overlay.startHeightOf(this)
                handful: gemHandful
                destination: overlay.shownGemPill.sign
                onLanded: overlay.shownGemPill.bounce()

                Handful { id: gemHandful; icon: balances.gemIcon }
            }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "10,000 coins"; onClicked: TestOperations.TestIncreaseCredit() } }
    Plug { slot: "test.tools"; TestTool { name: "500 gems"; onClicked: TestOperations.TestIncreaseGem() } }
}
