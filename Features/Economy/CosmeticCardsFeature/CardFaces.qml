import QtQuick
import Game

CardFacesView {
    id: view

    readonly property var typeNames: [
        { persian: "زمینه", english: "Paper", arabic: "الخلفية" },
        { persian: "عددها", english: "Numbers", arabic: "الأرقام" },
        { persian: "عکس‌ها", english: "Pictures", arabic: "الصور" },
        { persian: "خال‌ها", english: "Suits", arabic: "الرموز" },
    ]

    anchors.fill: parent
    onPurchaseAsked: type => {
        question.type = type;
        question.OpenPanel();
    }
    onPurchaseAnswered: question.ClosePanel()

    component Preview: CardFace {
        required property int index
        readonly property var face: view.previews[index]

        background: face.background
        number: face.number
        suit: face.suit
        picture: face.picture
        drawnWidth: width * scale
    }

    component Arrow: RoundButton {
        property int step

        anchors.verticalCenter: parent.verticalCenter
        icon: "qrc:/Assets/Icons/icon-next.svg"
        rotation: (step < 0) !== Language.isRightToLeft ? 180 : 0
        opacity: enabled ? 1 : 0.3
    }

    Plug { slot: "test.tools"; TestTool { name: "Unlock all card faces"; onClicked: view.TestCosmetic() } }

    Plug {
        slot: "collection.faces"

        Column {
            id: workshop

            readonly property real spareHeight: Math.max(0, height - 1224)

            spacing: 18 + spareHeight / 20

            Item {
                width: parent.width
                height: 440 + workshop.spareHeight * 0.3
                LayoutMirroring.enabled: false
                LayoutMirroring.childrenInherit: true

                Repeater {
                    model: view.previews.length

                    Preview {
                        x: (workshop.width - width) / 2 + (index - 1.5) * 225
                        y: Math.abs(index - 1.5) * 22 + workshop.spareHeight * 0.12
                        scale: 0.86
                        rotation: (index - 1.5) * 5
                    }
                }
            }

            Repeater {
                model: view.pieces.length

                Rectangle {
                    id: line

                    required property int index
                    readonly property var piece: view.pieces[index]

                    width: workshop.width
                    height: 140 + workshop.spareHeight / 10
                    radius: Theme.radius
                    color: Theme.night
                    border { width: 2; color: Theme.panelEdge }

                    Arrow {
                        id: back
                        objectName: "previous-" + line.index
                        persian: "قبلی"
                        english: "Previous"
                        arabic: "السابق"
                        step: -1
                        anchors { left: parent.left; leftMargin: Theme.gap }
                        enabled: !line.piece.isFirst
                        onClicked: view.MoveCarousel(line.index, step)
                    }
                    Arrow {
                        id: forth
                        objectName: "next-" + line.index
                        persian: "بعدی"
                        english: "Next"
                        arabic: "التالي"
                        step: 1
                        anchors { right: parent.right; rightMargin: Theme.gap }
                        enabled: !line.piece.isLast
                        onClicked: view.MoveCarousel(line.index, step)
                    }

                    Column {
                        anchors { left: back.right; leftMargin: 36; verticalCenter: parent.verticalCenter }

                        Label {
                            anchors.left: parent.left
                            words: view.typeNames[line.index]
                            fontSize: Theme.smallSize
                            color: Theme.textDim
                        }
                        Label { anchors.left: parent.left; words: line.piece.name; heavy: true }
                    }

                    Item {
                        anchors { right: forth.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        width: 300
                        height: 104

                        Image {
                            anchors.centerIn: parent
                            visible: !line.piece.isLocked
                            source: "qrc:/Assets/Icons/icon-check.svg"
                            sourceSize.height: 64
                        }
                        PriceButton {
                            objectName: "unlock-" + line.index
                            visible: line.piece.isLocked && !line.piece.isInBattlePass
                            currency: PriceButton.Gems
                            price: line.piece.gems
                            onClicked: view.OnLockClicked(line.index)
                        }
                        SecondaryButton {
                            anchors.fill: parent
                            visible: line.piece.isLocked && line.piece.isInBattlePass
                            icon: "qrc:/Assets/Icons/icon-lock.svg"
                            persian: "بتل پس"
                            english: "Battle pass"
                            arabic: "بتل بس"
                            onClicked: view.OnLockClicked(line.index)
                        }
                    }
                }
            }

            SettingSwitch {
                width: parent.width
                icon: "qrc:/Assets/Icons/icon-collection.svg"
                persian: "کارت‌های حریف با طرح خودش"
                english: "Opponents keep their own design"
                arabic: "أوراق الخصم بتصميمه الخاص"
                isOn: view.showsOpponentsDesign
                onClicked: view.OnApplyModeClicked()
            }
        }
    }

    Panel {
        id: question

        property int type
        /// The piece of the card face, such as a set of numerals, that the player is asked to buy. The sample cards
        /// show it together with the other selected pieces.
        readonly property var piece: view.pieces[type]

        objectName: "card-face-purchase"
        canBeClosed: false
        afterMenu: MyCustomPanel.Closes
        title { persian: "این طرح را می‌خرید؟"; english: "Buy this design?"; arabic: "هل تشتري هذا التصميم؟" }

        Lazy {
            Row {
                spacing: Theme.gap
                leftPadding: (width - 2 * 300 - spacing) / 2
                LayoutMirroring.enabled: false
                LayoutMirroring.childrenInherit: true

                Preview { index: 0 }
                Preview { index: 1 }
            }
        }
        Lazy {
            Label {
                readonly property var type: view.typeNames[question.type]
                readonly property var name: question.piece.name

                heavy: true
                persian: `${type.persian}: ${name.persian}`
                english: `${type.english}: ${name.english}`
                arabic: `${type.arabic}: ${name.arabic}`
            }
        }
        Lazy {
            Row {
                spacing: Theme.gap

                SecondaryButton {
                    width: (parent.width - Theme.gap) / 2
                    persian: "نه"
                    english: "Not now"
                    arabic: "ليس الآن"
                    onClicked: view.OnPurchaseNoClicked()
                }
                PriceButton {
                    objectName: "buy-design"
                    width: (parent.width - Theme.gap) / 2
                    height: 120
                    currency: PriceButton.Gems
                    price: question.piece.gems
                    onClicked: view.OnPurchaseYesClicked()
                }
            }
        }
    }
}
