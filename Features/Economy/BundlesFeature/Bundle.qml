import QtQuick
import Game

CurrentActiveBundleView {
    id: bundle

    component Heading: Label {
        width: parent.width
        fontSize: Theme.smallSize
        color: Theme.textDim
    }

    anchors.fill: parent

    Plug {
        slot: "menu.rightRail"
        order: 2
        shown: bundle.hasBundle

        RailButton {
            icon: "qrc:/Assets/Shop/sign-bundle.svg"
            persian: "بسته‌ی ویژه"
            english: "Bundle"
            arabic: "حزمة"
            badge.isAlert: bundle.minutesToNextVideo === 0 && !bundle.isUnlocked
            onClicked: bundle.OnBundlesClickedFromMenu()
        }
    }

    Panel {
        objectName: "bundle"
        eventName: "Bundle_Opened"
        title.words: bundle.name
        onActionBeforeOpen: if (bundle.hasBundle) bundle.ShowBundle()

        Lazy {
            Column {
                spacing: Theme.gap

                Label {
                    width: parent.width
                    visible: !bundle.isUnlocked
                    words: bundle.expirationText
                    fontSize: 36
                    color: Theme.brassLight
                }

                Flow {
                    id: itemFlow

                    width: parent.width
                    spacing: 20

                    Repeater {
                        model: bundle.items

                        ItemTile {
                            id: tile

                            required property var row
                            /// The last two rows are the coins and the gems, which are placed below the items.
                            readonly property bool isCoinsOrGems: row.id >= bundle.items.count - 2

                            objectName: "thing-" + row.id
                            width: Math.floor((itemFlow.width + itemFlow.spacing) / (isCoinsOrGems ? 2 : bundle.items.count - 2)) - itemFlow.spacing
                            height: isCoinsOrGems ? 240 : 300
                            picture: row.picture
                            isChosen: bundle.isUnlocked
                            magnifies: true

                            Label {
                                anchors.horizontalCenter: parent.horizontalCenter
                                scale: Math.min(1, parent.width / width)
                                words: tile.row.name
                                heavy: true
                                fontSize: 36
                            }
                        }
                    }
                }

                Label {
                    width: parent.width
                    visible: bundle.isUnlocked
                    heavy: true
                    fontSize: Theme.titleSize
                    color: Theme.brassLight
                    persian: "همه‌اش مال شماست!"
                    english: "It's all yours!"
                    arabic: "كلها لك!"
                }

                Column {
                    width: parent.width
                    visible: !bundle.isUnlocked
                    spacing: 18

                    Heading {
                        persian: "رایگان، با یک ویدیو در هر چهار ساعت"
                        english: "Free, with one video every four hours"
                        arabic: "مجانا، بفيديو واحد كل أربع ساعات"
                    }

                    Row {
                        spacing: 20

                        ProgressBar {
                            anchors.verticalCenter: parent.verticalCenter
                            width: (itemFlow.width - parent.spacing) / 2
                            height: 60
                            value: bundle.videosWatched / bundle.videosNeeded

                            Digits { anchors.centerIn: parent; number: bundle.videosWatched + " / " + bundle.videosNeeded; fontSize: 34 }
                        }
                        PriceButton {
                            width: (itemFlow.width - parent.spacing) / 2
                            visible: bundle.minutesToNextVideo === 0
                            currency: PriceButton.Video
                            onClicked: bundle.OnWatchVideoClicked()
                        }
                        SecondaryButton {
                            readonly property string time: Math.floor(bundle.minutesToNextVideo / 60) + ":" + String(bundle.minutesToNextVideo % 60).padStart(2, "0")

                            width: (itemFlow.width - parent.spacing) / 2
                            height: 104
                            visible: bundle.minutesToNextVideo > 0
                            icon: "qrc:/Assets/Icons/icon-lock.svg"
                            words: ({ persian: time, english: time, arabic: time })
                            onClicked: bundle.OnWatchVideoClicked()
                        }
                    }

                    PriceButton {
                        objectName: "For coins"
                        width: parent.width
                        persian: bundle.coinPrice
                        english: bundle.coinPrice
                        arabic: bundle.coinPrice
                        onClicked: bundle.OnUnlockWithCoinClicked()
                    }

                    Heading {
                        persian: "یا همراه با 30 روز اشتراک پلاس"
                        english: "Or with 30 days of Plus on top"
                        arabic: "أو مع 30 يوما من بلس"
                    }

                    Row {
                        spacing: 20

                        PriceButton {
                            objectName: "For gems"
                            width: (itemFlow.width - parent.spacing) / 2
                            currency: PriceButton.Gems
                            persian: bundle.gemPrice
                            english: bundle.gemPrice
                            arabic: bundle.gemPrice
                            onClicked: bundle.OnUnlockWithGemClicked()
                        }
                        MoneyButton {
                            objectName: "For money"
                            width: (itemFlow.width - parent.spacing) / 2
                            height: 104
                            price: bundle.moneyPrice
                            isInDollars: Language.current !== 0
                            onClicked: bundle.OnUnlockWithRealMoneyClicked()
                        }
                    }
                }
            }
        }
    }

    ConfirmPanel {
        objectName: "pay-bundle"
        title.words: bundle.name
        text.words: bundle.question
        onAccepted: bundle.OnAreYouSureYesClicked()
        onDeclined: bundle.OnAreYouSureNOClicked()
    }
}
