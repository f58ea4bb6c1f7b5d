import QtQuick
import Game

/// The score of both players after a round and after the game. The local player stands on the right.
ScoreScreenView {
    id: view

    required property PlayerView mine
    required property PlayerView theirs

    readonly property alias panel: panel

    scoreScreenPanel: panel

    component Row: Item {
        id: row

        property string theirs
        property string mine
        property bool strong: false
        property alias persian: name.persian
        property alias english: name.english
        property alias arabic: name.arabic

        width: parent.width
        height: strong ? 92 : 62

        Rectangle {
            anchors.fill: parent
            visible: row.strong
            radius: 24
            color: Theme.felt
        }
        Figure {
            x: 40
            width: 180
            anchors.verticalCenter: parent.verticalCenter
            horizontalAlignment: Text.AlignHCenter
            text: row.theirs
            font.pixelSize: row.strong ? 60 : 38
        }
        Label {
            id: name

            anchors.centerIn: parent
            width: parent.width - 480
            fontSize: row.strong ? Theme.textSize : Theme.smallSize
            heavy: row.strong
            color: row.strong ? Theme.brassLight : Theme.textDim
        }
        Figure {
            x: parent.width - 220
            width: 180
            anchors.verticalCenter: parent.verticalCenter
            horizontalAlignment: Text.AlignHCenter
            text: row.mine
            font.pixelSize: row.strong ? 60 : 38
        }
    }

    component Name: Item {
        id: plate

        property bool hasWon: false
        property alias persian: text.persian
        property alias english: text.english
        property alias arabic: text.arabic

        width: 300
        height: 88

        Rectangle {
            anchors.fill: parent
            radius: height / 2
            color: plate.hasWon ? Theme.brass : Theme.felt
            border { width: plate.hasWon ? 5 : 0; color: Theme.brassLight }
        }
        Label {
            id: text

            anchors.centerIn: parent
            heavy: true
            color: plate.hasWon ? Theme.textDark : Theme.text
        }
    }

    Panel {
        id: panel

        canBeClosed: false
        title {
            persian: view.isGameFinish ? "پایان بازی" : "پایان دور"
            english: view.isGameFinish ? "Game over" : "End of the round"
            arabic: view.isGameFinish ? "انتهت اللعبة" : "نهاية الجولة"
        }

        Item {
            width: parent.width
            height: 100

            Name {
                hasWon: view.theirs.hasWon
                persian: "حریف"
                english: "Opponent"
                arabic: "الخصم"
            }
            Name {
                anchors.right: parent.right
                hasWon: view.mine.hasWon
                persian: "شما"
                english: "You"
                arabic: "أنت"
            }
        }

        Column {
            width: parent.width

            Row {
                theirs: view.theirs.soors
                mine: view.mine.soors
                persian: "سور"
                english: "Sweeps"
                arabic: "المسح"
            }
            Row {
                visible: view.game === 0
                theirs: view.theirs.clubs
                mine: view.mine.clubs
                persian: "خاج"
                english: "Clubs"
                arabic: "السباتي"
            }
            Row {
                visible: view.game !== 0
                theirs: view.theirs.clubs
                mine: view.mine.clubs
                persian: "کارت‌ها"
                english: "Cards"
                arabic: "الأوراق"
            }
            Row {
                visible: view.game !== 2
                theirs: view.theirs.jacks
                mine: view.mine.jacks
                persian: "سرباز"
                english: "Jacks"
                arabic: "الشباب"
            }
            Row {
                visible: view.game === 2
                theirs: view.theirs.jacks
                mine: view.mine.jacks
                persian: "پیک"
                english: "Spades"
                arabic: "البستوني"
            }
            Row {
                theirs: view.theirs.aces
                mine: view.mine.aces
                persian: "آس"
                english: "Aces"
                arabic: "الآسات"
            }
            Row {
                theirs: view.theirs.tenOfDiamonds
                mine: view.mine.tenOfDiamonds
                persian: "ده خشت"
                english: "Ten of diamonds"
                arabic: "عشرة الديناري"
            }
            Row {
                theirs: view.theirs.twoOfClubs
                mine: view.mine.twoOfClubs
                persian: view.game === 2 ? "دو پیک" : "دو خاج"
                english: view.game === 2 ? "Two of spades" : "Two of clubs"
                arabic: view.game === 2 ? "اثنان البستوني" : "اثنان السباتي"
            }
            Row {
                theirs: view.theirs.round
                mine: view.mine.round
                persian: "این دور"
                english: "This round"
                arabic: "هذه الجولة"
            }
            Row {
                strong: true
                theirs: view.theirs.total
                mine: view.mine.total
                persian: "جمع"
                english: "Total"
                arabic: "المجموع"
            }
        }

        Grid {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: view.isGameFinish
            columns: 3
            spacing: Theme.gap
            verticalItemAlignment: Grid.AlignVCenter

            Slot { name: "result.rewards" }
        }

        Grid {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: view.isGameFinish
            columns: 2
            spacing: Theme.gap

            Slot { name: "result.buttons"; itemWidth: 402; itemHeight: 104 }
        }

        Column {
            id: footer

            width: parent.width
            visible: !view.isGameFinish

            Slot { name: "round.footer"; itemWidth: footer.width }
        }

        WeeklyRating {
            anchors.horizontalCenter: parent.horizontalCenter
            view: view
        }

        PushButton {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: view.hasNextRound
            persian: "دور بعد"
            english: "Next round"
            arabic: "الجولة التالية"
            onClicked: InputService.OnStartNextRoundClickedSystem()
        }

        Label {
            width: parent.width
            visible: view.isGameFinish
            color: Theme.textDim
            persian: "به زودی به منو برمی‌گردید"
            english: "The menu comes back in a moment"
            arabic: "ستعود القائمة بعد لحظات"
        }
    }
}
