import QtQuick
import Game

/// The card table, with the opponent at the top and the local player at the bottom.
Item {
    id: table

    readonly property PlayerView mine: first.isLocal ? first : second
    readonly property PlayerView theirs: first.isLocal ? second : first
    readonly property alias ownSeat: ownSeat
    readonly property alias opponent: opponent

    signal leaving()

    // Vertical positions. On tall screens, the middle of the table gets the extra height.
    readonly property real topHand: 190
    readonly property real middleTop: 388
    readonly property real middleBottom: height - 606
    readonly property real bottomHand: height - 490
    /// The left and right margin that keeps the card piles inside the border of the `cloth` image. It is at least 40,
    /// even if a narrow window cuts off the border.
    readonly property real inset: Math.max(40, cloth.x + cloth.width * 0.077)

    onWidthChanged: Qt.callLater(places.placesMoved)
    onHeightChanged: Qt.callLater(places.placesMoved)

    Image {
        id: cloth

        anchors.centerIn: parent
        width: Math.max(parent.width, parent.height * 1080 / 2400)
        height: width * 2400 / 1080
        sourceSize: Qt.size(1080, 2400)
        source: "qrc:/Assets/Scenery/table.svg"
        asynchronous: true
    }

    SharedViewService {
        id: places

        cardClickProhibitor: prohibitor
        deckTransforms: deck
        bottomCardsTransforms: bottomHands
        topCardsTransforms: topHands
        tableCardsTransforms: middle
        collectedCardsTransforms: captures
        botCollectTransform: bottomPile
        topCollectTransform: topPile
    }
    InstantiateService {
        cardsParent: cards
        playerViews: [first, second]
    }
    CollectService {
        onShowCollectBg: light.restart()

        SequentialAnimation {
            id: light

            Fade { targets: [glow, rays]; to: 0.33; duration: 200 }
            Fade { targets: [glow, rays]; to: 0.33; duration: 500 }
            Fade { targets: [glow, rays]; to: 0; duration: 400 }
        }
    }
    BuildPiles {}
    MyCustomCameraShaker { cam: table }

    PlayerView { id: first }
    PlayerView { id: second }

    // Places for cards

    Item {
        id: deck

        x: table.inset
        y: (table.middleTop + table.middleBottom) / 2 - 60

        Repeater {
            model: 52
            Item { required property int index; width: 96; height: 134; y: (index - 51) * 0.6 }
        }
    }

    HandPlaces { id: topHands; cardWidth: 120; x: table.width / 2; y: table.topHand }
    HandPlaces { id: bottomHands; cardWidth: 220; x: table.width / 2; y: table.bottomHand }
    TablePlaces {
        id: middle

        y: table.middleTop
        width: table.width
        height: table.middleBottom - table.middleTop
    }

    HandPlaces {
        id: captures

        maxCards: 8
        cardWidth: 180
        spacing: 190
        maxWidth: 760
        x: table.width / 2
        y: (table.middleTop + table.middleBottom) / 2 - 126
    }

    // Items on the table

    component Fade: NumberAnimation { property: "opacity"; easing.type: Easing.OutQuad }
    component Light: Image {
        anchors.centerIn: middle
        visible: opacity > 0
        opacity: 0
        asynchronous: true
    }
    Light { id: glow; source: "qrc:/Assets/Scenery/glow.svg"; width: 1000; height: 760 }
    Light { id: rays; source: "qrc:/Assets/Scenery/rays.svg"; width: 860; height: 860; scale: 0.8 + opacity * 0.6 }

    WonPile {
        id: topPile

        x: table.width - width - table.inset
        y: table.middleTop + 30
        view: table.theirs
    }
    WonPile {
        id: bottomPile

        x: table.width - width - table.inset
        y: table.middleBottom - height - 30
        direction: -1
        view: table.mine
    }

    TurnHintLine {
        id: hint

        width: table.width - 120
        height: 60
        x: 60
        y: table.bottomHand - 92
        opacity: cassino.isOffering ? 0 : 1
    }

    CassinoBar {
        id: cassino

        x: (table.width - width) / 2
        y: table.bottomHand - height - 14
        remark: hint.remark
    }

    Item {
        id: cards

        anchors.fill: parent
        enabled: !prohibitor.visible

        Repeater {
            model: 52
            PlayingCard {}
        }
    }

    GamePoints { anchors { right: bottomPile.right; bottom: bottomPile.top } }

    // The players

    PlayerPlate {
        x: table.width - width - 30
        y: opponent.y + 4
        view: table.theirs
    }

    PlayerPlate {
        x: table.width - width - 30
        y: ownSeat.y + 4
        view: table.mine
    }

    OpponentPlate { id: opponent; x: 146; y: 14 }
    OwnPlate {
        id: ownSeat

        x: 146
        y: table.height - height - 14

        Image {
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            source: "qrc:/Assets/Icons/flag.svg"
            sourceSize: Qt.size(64, 64)
        }
    }
    MyCardBackView { id: myBack }
    // Preloads the images of both card backs.
    CardBack { visible: false; source: myBack.currentCardBackSprite }
    CardBack { visible: false; source: opponent.opponentCardBackSprite }

    CardChances {
        x: 30
        y: table.height - height - 41
        z: isOpen ? 1 : 0
    }
    RoundButton {
        x: 30
        y: 41
        icon: "qrc:/Assets/Icons/icon-exit.svg"
        persian: "خروج از بازی"; english: "Leave"; arabic: "مغادرة المباراة"
        onClicked: table.leaving()
    }

    Grid {
        x: 30
        y: table.topHand - 12
        columns: 2
        spacing: Theme.gap

        RoundButton {
            icon: "qrc:/Assets/Icons/icon-settings.svg"
            persian: "تنظیمات"
            english: "Table settings"
            arabic: "الإعدادات"
            onClicked: Windows.Open("settings")
        }
        RoundButton {
            icon: "qrc:/Assets/Icons/icon-help.svg"
            persian: "قوانین بازی"
            english: "How to play"
            arabic: "قواعد اللعبة"
            onClicked: Windows.Open("rules")
        }
        Slot { name: "table.ownButtons" }
    }

    // Buttons for interacting with the opponent. There is only room for two rows: a third one would cover the
    // opponent's pile of cards.
    Grid {
        anchors { right: parent.right; rightMargin: 30 }
        y: table.topHand - 12
        columns: 2
        spacing: Theme.gap
        layoutDirection: Qt.RightToLeft

        Slot { name: "table.buttons" }
    }

    RoundBanner {
        id: roundBanner

        y: table.middleTop + 10
        width: table.width
        height: 170
    }

    Robot {
        x: table.inset - 30
        y: table.middleTop + 10
        banner: roundBanner.plate
        onModeClicked: InputService.OnSettingAutoCollectClickedAction()
        onSfxClicked: InputService.OnAutoCollectSfxClickedAction()
    }

    /// Cards ignore taps while this item is visible.
    Item { id: prohibitor; visible: false }

    BadgeStrip { x: opponent.x + 160; y: opponent.y + 126; width: 370; height: 48; isOpponent: true }
    BadgeStrip { x: ownSeat.x + 160; y: ownSeat.y - 14; width: 370; height: 48; describesBelow: false }

    Slot { name: "table.over"; itemWidth: table.width; itemHeight: table.height }
}
