import QtQuick
import Game

/// A table of what both players have won in the round, and how many points they get for it. The local player is on the
/// right.
Rectangle {
    id: sheet

    required property PlayerView mine
    required property PlayerView theirs
    /// Reduces the height of the lines and hides the scoring rules.
    property bool isBrief: false

    function ruleOf({ worth, needed }) {
        if (needed === 0)
            return { persian: `هر کدام ${worth} امتیاز`, english: `${worth} for each`, arabic: `${worth} لكل منها` };
        if (needed === 1)
            return { persian: `${worth} امتیاز`, english: `${worth} points`, arabic: `النقاط: ${worth}` };
        return {
            persian: `${worth} امتیاز برای ${needed} یا بیشتر`,
            english: `${worth} for ${needed} or more`,
            arabic: `${worth} لمن جمع ${needed} أو أكثر`
        };
    }

    height: lines.height + 24
    radius: Theme.radius
    color: Qt.alpha(Theme.night, 0.6)
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    /// A player's "Points" and "Taken" columns. "Points" is the outer column.
    component Columns: Row {
        property bool isOwn

        x: isOwn ? parent.width - width : 0
        height: parent.height
        layoutDirection: isOwn ? Qt.RightToLeft : Qt.LeftToRight
    }
    component Heading: Columns {
        Label {
            width: 116
            height: parent.height
            heavy: true
            fontSize: 28
            color: Theme.brassLight
            persian: "امتیاز"
            english: "Points"
            arabic: "النقاط"
        }
        Label {
            width: 96
            height: parent.height
            heavy: true
            fontSize: 28
            color: Theme.textDim
            persian: "تعداد"
            english: "Taken"
            arabic: "العدد"
        }
    }
    component Figures: Columns {
        id: figures

        property int points
        property int count

        Digits {
            width: 116
            height: parent.height
            number: figures.points || "–"
            fontSize: 44
            color: figures.points ? Theme.brassLight : Theme.panelEdge
        }
        Digits { width: 96; height: parent.height; number: figures.count || ""; fontSize: 36; color: Theme.textDim }
    }

    Column {
        id: lines

        x: 12
        y: 12
        width: parent.width - 24

        Item {
            width: parent.width
            height: 52

            Heading {}
            Heading { isOwn: true }
        }

        Repeater {
            // Every game has six score lines. The items are created with the scene, before `PlayerView` provides the
            // lines.
            model: 6

            Rounded {
                id: line

                required property int index
                readonly property var own: sheet.mine.lines[index] ?? RoundLines.blank
                readonly property var other: sheet.theirs.lines[index] ?? RoundLines.blank
                readonly property bool isOneCard: own.needed === 1
                readonly property var look: RoundLines.looks[own.name]

                width: lines.width
                height: sheet.isBrief ? 62 : 104
                radius: 22
                color: index % 2 ? "transparent" : Qt.alpha(Theme.feltLight, 0.3)

                Figures { points: line.other.points; count: line.isOneCard ? 0 : line.other.count }
                Figures { points: line.own.points; count: line.isOneCard ? 0 : line.own.count; isOwn: true }

                Row {
                    anchors.centerIn: parent
                    spacing: 20
                    LayoutMirroring.enabled: Language.isRightToLeft
                    LayoutMirroring.childrenInherit: true

                    MiniCard {
                        anchors.verticalCenter: parent.verticalCenter
                        width: line.height * 0.62
                        rank: line.look.rank ?? 0
                        suit: line.look.suit ?? ""
                        color: line.look.picture ? "transparent" : Theme.ivory

                        Image {
                            anchors.fill: parent
                            source: line.look.picture ? "qrc:/Assets/" + line.look.picture : ""
                            sourceSize.width: 40
                            fillMode: Image.PreserveAspectFit
                            asynchronous: true
                        }
                    }
                    Column {
                        anchors.verticalCenter: parent.verticalCenter
                        spacing: -6

                        Label { width: 300; horizontalAlignment: Text.AlignLeft; heavy: true; fontSize: 32; words: line.look }
                        Label {
                            width: 300
                            visible: !sheet.isBrief
                            horizontalAlignment: Text.AlignLeft
                            fontSize: 28
                            color: Theme.textDim
                            words: sheet.ruleOf(line.own)
                        }
                    }
                }
            }
        }

        Rounded {
            width: parent.width
            height: 80
            radius: 26
            color: Theme.brass

            Columns { Digits { width: 116; height: parent.height; number: sheet.theirs.round; fontSize: 48; color: Theme.textDark } }
            Label {
                anchors.centerIn: parent
                heavy: true
                fontSize: 36
                color: Theme.textDark
                persian: "این گیم"
                english: "This set"
                arabic: "هذه المجموعة"
            }
            Columns {
                isOwn: true

                Digits { width: 116; height: parent.height; number: sheet.mine.round; fontSize: 48; color: Theme.textDark }
            }
        }
    }
}
