import QtQuick
import Game

/// The card table: the opponent above, the local player below, the cards between them.
Item {
    id: table

    readonly property PlayerView mine: first.isLocal ? first : second
    readonly property PlayerView theirs: first.isLocal ? second : first

    signal leaving()

    // Distances from the edges; what a taller screen has more goes to the middle.
    readonly property real topHand: 190
    readonly property real middleTop: 400
    readonly property real middleBottom: height - 620
    readonly property real bottomHand: height - 490

    Image {
        anchors.centerIn: parent
        width: Math.max(parent.width, parent.height * 1080 / 2400)
        height: width * 2400 / 1080
        sourceSize: Qt.size(1080, 2400)
        source: "qrc:/Assets/Scenery/table.svg"
    }

    CosmeticCards {}

    SharedViewService {
        cardClickProhibitor: prohibitor
        deckTransforms: deck
        bottomCardsTransforms: [bottom1, bottom2, bottom3, bottom4]
        topCardsTransforms: [top1, top2, top3, top4]
        tableCardsTransforms: middle
        collectedCardsTransforms: [won1, won2, won3, won4, won5, won6, won7, won8]
        botCollectTransform: bottomPile
        topCollectTransform: topPile
    }
    InstantiateService {
        cardsParent: cards
        playerViews: [first, second]
    }
    CollectService {
        collectHighlightImage: glow
        collectBorder: border
    }
    TurnTimerService {}
    FlagService {
        selfInGameFlags: [flag]
        netRequestSprite: "qrc:/Assets/Icons/flag.svg"
    }
    TurnView { id: turn }

    PlayerView { id: first }
    PlayerView { id: second }

    // Places

    Item {
        id: deck

        x: 30
        y: (table.middleTop + table.middleBottom) / 2 - 77

        Repeater {
            model: 6
            Item { required property int index; width: 110; height: 154; x: -index; y: -index }
        }
    }

    HandPlaces { id: top1; count: 1; cardWidth: 120; x: table.width / 2; y: table.topHand }
    HandPlaces { id: top2; count: 2; cardWidth: 120; x: table.width / 2; y: table.topHand }
    HandPlaces { id: top3; count: 3; cardWidth: 120; x: table.width / 2; y: table.topHand }
    HandPlaces { id: top4; count: 4; cardWidth: 120; x: table.width / 2; y: table.topHand }

    HandPlaces { id: bottom1; count: 1; cardWidth: 220; x: table.width / 2; y: table.bottomHand }
    HandPlaces { id: bottom2; count: 2; cardWidth: 220; x: table.width / 2; y: table.bottomHand }
    HandPlaces { id: bottom3; count: 3; cardWidth: 220; x: table.width / 2; y: table.bottomHand }
    HandPlaces { id: bottom4; count: 4; cardWidth: 220; x: table.width / 2; y: table.bottomHand }

    TablePlaces {
        id: middle

        cardWidth: 160
        x: 180
        y: table.middleTop
        width: table.width - 360
        height: table.middleBottom - table.middleTop
    }

    component WonPlaces: HandPlaces {
        cardWidth: 180
        spacing: Math.min(190, 760 / count)
        x: table.width / 2
        y: (table.middleTop + table.middleBottom) / 2 - 126
    }
    WonPlaces { id: won1; count: 1 }
    WonPlaces { id: won2; count: 2 }
    WonPlaces { id: won3; count: 3 }
    WonPlaces { id: won4; count: 4 }
    WonPlaces { id: won5; count: 5 }
    WonPlaces { id: won6; count: 6 }
    WonPlaces { id: won7; count: 7 }
    WonPlaces { id: won8; count: 8 }

    // What lies on the table

    Rectangle {
        id: glow

        anchors { fill: middle; margins: -20 }
        visible: false
        opacity: 0
        radius: 60
        color: Theme.brassLight
    }
    Rectangle {
        id: border

        anchors.fill: glow
        visible: false
        opacity: 0
        radius: 60
        color: "transparent"
        border { width: 10; color: Theme.ivory }
    }

    WonPile {
        id: topPile

        x: table.width - width - 30
        y: table.middleTop
        view: table.theirs
    }
    WonPile {
        id: bottomPile

        x: table.width - width - 30
        y: table.middleBottom - height
        view: table.mine
    }

    Item {
        id: cards

        anchors.fill: parent

        Repeater {
            model: 52
            PlayingCard {}
        }
    }

    GamePoints { anchors { right: bottomPile.right; bottom: bottomPile.top } }

    // The players

    PlayerPlate {
        x: table.width - width - 30
        y: 34
        view: table.theirs
        isInTurn: turn.isTopInTurn
        time: turn.topTime
    }

    PlayerPlate {
        x: table.width - width - 30
        y: table.height - height - 40
        view: table.mine
        isInTurn: turn.isBottomInTurn
        time: turn.bottomTime

        Image {
            id: flag

            x: -24
            y: -30
            sourceSize: Qt.size(64, 64)
        }
    }

    OpponentPlate {
        x: 150
        y: 14
    }
    MyCardBackView {}

    TurnHintLine {
        width: table.width - 120
        height: 60
        x: 60
        y: table.middleBottom + 14
        visible: !cassino.isOffering
    }

    CassinoBar {
        id: cassino

        readonly property bool isOffering: visible && width > 0

        x: (table.width - width) / 2
        y: table.middleBottom
    }


    CardChances {
        x: 30
        y: table.height - height - 44
        listDistance: y - table.bottomHand + 20
    }
    RoundButton {
        x: 30
        y: 38
        icon: "qrc:/Assets/Icons/icon-exit.svg"
        name: "Leave"
        onClicked: table.leaving()
    }

    Grid {
        anchors { right: parent.right; rightMargin: 30 }
        y: table.topHand - 16
        columns: 2
        spacing: 12
        layoutDirection: Qt.RightToLeft

        Slot { name: "table.buttons" }
    }

    RoundBanner {
        y: table.middleBottom - height
        width: table.width
        height: 190
    }

    Robot {
        x: 24
        y: table.middleTop - 10
        onModeClicked: InputService.OnSettingAutoCollectClickedAction()
        onSfxClicked: InputService.OnAutoCollectSfxClickedAction()
    }

    /// Keeps fingers off the cards for a moment.
    MouseArea {
        id: prohibitor

        anchors.fill: cards
        visible: false
    }

    Slot { name: "table.over"; itemWidth: table.width; itemHeight: table.height }
}
