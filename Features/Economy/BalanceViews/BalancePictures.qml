import QtQuick
import Game

/// Coins and gems: in the header, on their way there, on the result screen, and when they don't suffice.
Item {
    id: balances

    readonly property url coinIcon: "qrc:/Assets/Icons/coin.svg"
    readonly property url gemIcon: "qrc:/Assets/Icons/gem.svg"

    /// The header's pills. While they are out of sight, others appear for the coins to fly to: below the notices during
    /// play, which need the rest of the table for themselves, else at the lower edge.
    property BalancePill creditPill
    property BalancePill gemPill
    readonly property bool isHeaderShown: creditPill?.visible ?? false

    signal shopWanted(int tab)

    component SparePill: BalancePill {
        required property var coins

        y: coins.isInPlay ? Theme.noticePlace.y + Theme.noticePlace.height : parent.height - height - Theme.gap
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

            Image { visible: false; width: 92; height: 92; sourceSize: Qt.size(184, 184); source: handful.icon }
        }
    }

    anchors.fill: parent

    CreditView { id: credit }
    GemView { id: gems }

    Plug {
        slot: "menu.balances"

        Column {
            spacing: 10
            Component.onCompleted: {
                balances.creditPill = coinPill;
                balances.gemPill = jewelPill;
            }

            BalancePill { id: coinPill; objectName: "Coins"; width: 300; icon: balances.coinIcon; amount: credit.shown; onClicked: balances.shopWanted(MarketsView.Coins) }
            BalancePill { id: jewelPill; objectName: "Gems"; width: 300; icon: balances.gemIcon; amount: gems.shown; onClicked: balances.shopWanted(MarketsView.Gems) }
        }
    }

    Plug {
        slot: "scene.top"

        Item {
            id: sky

            readonly property BalancePill coinGoal: balances.isHeaderShown ? balances.creditPill : spareCoins
            readonly property BalancePill gemGoal: balances.isHeaderShown ? balances.gemPill : spareGems

            SparePill { id: spareCoins; x: sky.width / 2 - width - 12; icon: balances.coinIcon; amount: credit.shown; coins: coinFlight }
            SparePill { id: spareGems; x: sky.width / 2 + 12; icon: balances.gemIcon; amount: gems.shown; coins: gemFlight }

            CreditHearts {
                anchors.centerIn: parent
                image: hearts
                destination: sky.coinGoal.sign

                Image { id: hearts; objectName: "Daily coins"; visible: false; width: 440; height: 330; fillMode: Image.PreserveAspectFit; sourceSize.width: 440; source: visible ? "qrc:/Assets/Shop/pack-coins-1.svg" : "" }
            }

            CreditCoinsParent {
                id: coinFlight

                x: sky.width / 2 - 40
                y: isInPlay ? Theme.noticePlace.height / 2 : sky.height * 0.42
                handful: coinHandful
                destination: sky.coinGoal.sign
                onLanded: sky.coinGoal.bounce()

                Handful { id: coinHandful; icon: balances.coinIcon }
            }

            GemCoinsParent {
                id: gemFlight

                x: sky.width / 2 + 40
                y: isInPlay ? Theme.noticePlace.height / 2 : sky.height * 0.42
                handful: gemHandful
                destination: sky.gemGoal.sign
                onLanded: sky.gemGoal.bounce()

                Handful { id: gemHandful; icon: balances.gemIcon }
            }
        }
    }

    Plug {
        slot: "result.rewards"
        order: 1
        shown: credit.prize > 0

        Rectangle {
            objectName: "Prize"
            width: 260
            height: 130
            radius: Theme.radius
            color: Theme.night
            border { width: 2; color: Theme.brassDark }

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 12
                spacing: 10
                scale: Math.min(1, (parent.width - 30) / width)

                Image { anchors.verticalCenter: parent.verticalCenter; source: balances.coinIcon; sourceSize: Qt.size(58, 58) }
                Digits { number: credit.prize; fontSize: 44; color: Theme.brassLight }
            }

            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 78
                fontSize: 26
                color: Theme.textDim
                persian: credit.isRefund ? "نصف ورودی" : credit.extra > 0 ? "با 20 درصد بیشتر" : "جایزه"
                english: credit.isRefund ? "Half the fee" : credit.extra > 0 ? "With 20% more" : "Prize"
                arabic: credit.isRefund ? "نصف الرسوم" : credit.extra > 0 ? "مع 20 بالمئة أكثر" : "الجائزة"
            }
        }
    }

    Plug { slot: "test.tools"; TestTool { name: "10,000 coins"; onClicked: TestOperations.TestIncreaseCredit() } }
    Plug { slot: "test.tools"; TestTool { name: "500 gems"; onClicked: TestOperations.TestIncreaseGem() } }

    Panel {
        objectName: "not-enough-coins"
        floor: MyCustomPanel.Questions
        title { persian: "سکه‌ی کافی ندارید"; english: "Not enough coins"; arabic: "عملاتك لا تكفي" }

        Lazy {
            Column {
                spacing: 36

                Image { anchors.horizontalCenter: parent.horizontalCenter; source: credit.sadImage; sourceSize.width: 440 }

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "با بردن بازی سکه بگیرید، یا به فروشگاه سر بزنید."
                    english: "Win matches for coins, or visit the shop."
                    arabic: "اربح المباريات لتكسب العملات، أو قم بزيارة المتجر."
                }

                PushButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    persian: "فروشگاه"
                    english: "To the shop"
                    arabic: "إلى المتجر"
                    onClicked: balances.shopWanted(MarketsView.Coins)
                }
            }
        }
    }
}
