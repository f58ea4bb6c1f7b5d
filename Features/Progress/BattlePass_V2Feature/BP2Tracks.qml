import QtQuick
import Game

/// The battle pass window. It lists the levels from top to bottom, with the free rewards on one side and the premium
/// rewards on the other.
Panel {
    id: panel

    required property BP2View pass
    required property BP2BarView progress
    /// The `KestromMagnifier` of the last reward whose picture was enlarged.
    property Item enlarged

    objectName: "battle-pass"
    eventName: "BattlePass_Opened"
    sheetWidth: Math.min(width - Theme.gap, 1012)
    title.words: pass.season.name
    onActionBeforeOpen: progress.ShowLevelUiWithDelay(0.4)

    component Heading: Rectangle {
        property alias label: label

        width: 380
        height: 64
        radius: 32

        Label { id: label; anchors.centerIn: parent; heavy: true; fontSize: 34 }
    }

    Lazy {
        Column {
            spacing: 16

            Image {
                width: parent.width
                height: width * 320 / 900
                source: panel.pass.season.banner
                sourceSize.width: 900
                mirror: Language.isRightToLeft

                BP2DaysLeft { pass: panel.pass; anchors { left: parent.left; top: parent.top; margins: 20 } }
            }

            Row {
                spacing: Theme.gap

                BP2Bar { width: panel.sheetWidth - 2 * Theme.sheetMargin - levelUp.width - parent.spacing; progress: panel.progress }
                PushButton {
                    id: levelUp

                    anchors.verticalCenter: parent.verticalCenter
                    width: 250
                    height: 88
                    face: Theme.sapphire
                    edge: Theme.sapphireDark
                    ink: Theme.text
                    label.fontSize: 36
                    persian: "ارتقای سطح"
                    english: "Level up"
                    arabic: "رفع المستوى"
                    onClicked: Windows.Open("battle-pass-levels")
                }
            }

            Item {
                width: parent.width
                height: 64

                Heading { anchors.left: parent.left; color: Theme.feltLight; label { persian: "رایگان"; english: "Free"; arabic: "مجاني" } }
                Heading {
                    anchors.right: parent.right
                    color: Theme.violetDark
                    label { persian: "ویژه"; english: "Premium"; arabic: "مميز"; color: Theme.brassLight }
                }
            }

            ListView {
                id: list

                function showLevelOfInterest() {
                    if (visible)
                        positionViewAtIndex(panel.pass.LevelOfInterest(), ListView.Center);
                }

                width: parent.width
                height: panel.height - 1052
                clip: true
                boundsBehavior: Flickable.DragOverBounds
                model: panel.pass.levels
                onVisibleChanged: Qt.callLater(showLevelOfInterest)
                Component.onCompleted: Qt.callLater(showLevelOfInterest)

                delegate: Item {
                    id: step

                    required property var row

                    width: list.width
                    height: 256

                    Rectangle {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 16
                        height: parent.height
                        color: Theme.night

                        Rectangle { width: parent.width; height: parent.height * step.row.line; color: Theme.brass }
                    }
                    BP2Medal {
                        anchors.centerIn: parent
                        visible: step.row.line > 0
                        width: step.row.line < 1 ? 128 : 88
                        level: step.row.id
                    }
                    Rounded {
                        anchors.centerIn: parent
                        visible: step.row.line === 0
                        width: 80
                        height: 80
                        radius: 40
                        color: Theme.night
                        border { width: 3; color: Theme.panelEdge }

                        Digits { anchors.centerIn: parent; number: step.row.id; fontSize: 34; color: Theme.textDim }
                        MouseArea { anchors.fill: parent; onClicked: Windows.Open("battle-pass-levels") }
                    }

                    Repeater {
                        model: ["free", "premium"]

                        BP2RewardTile {
                            required property string modelData

                            objectName: modelData + " reward " + step.row.id
                            anchors {
                                left: isPremium ? undefined : step.left
                                right: isPremium ? step.right : undefined
                                verticalCenter: step.verticalCenter
                            }
                            reward: step.row[modelData]
                            isPremium: modelData === "premium"
                            onEnlarged: magnifier => panel.enlarged = magnifier
                            onClicked: {
                                if (!panel.pass.OnRewardClicked(step.row.id, isPremium))
                                    return;
                                const middle = mapToItem(panel, width / 2, height / 2);
                                claimed.x = middle.x;
                                claimed.y = middle.y;
                                claimed.Play();
                            }
                        }
                    }
                }
            }

            Row {
                id: buttons

                readonly property real buttonWidth: panel.pass.isPremium ? width : (width - spacing) / 2

                width: parent.width
                spacing: Theme.gap
                topPadding: 8

                SecondaryButton {
                    width: buttons.buttonWidth
                    persian: "ماموریت‌ها"
                    english: "Quests"
                    arabic: "المهام"
                    onClicked: panel.pass.OnQuestsPanelClicked()

                    CountBadge { count: panel.pass.openQuests }
                }
                PushButton {
                    visible: !panel.pass.isPremium
                    width: buttons.buttonWidth
                    icon: "qrc:/Assets/Icons/icon-crown.svg"
                    persian: "بتل پس ویژه"
                    english: "Go premium"
                    arabic: "البتل بس المميز"
                    onClicked: panel.pass.OnPurchasePanelOpenClicked()
                }
            }

            Label {
                parent: panel.enlarged?.backdrop ?? null
                y: (parent?.height ?? 0) / 2 + (panel.enlarged?.height ?? 0) * (panel.enlarged?.magnifyCoef ?? 0) / 2 + Theme.margin
                width: parent?.width ?? 0
                words: panel.enlarged?.words
                heavy: true
                fontSize: Theme.titleSize
                opacity: parent ? 1 : 0

                Behavior on opacity { NumberAnimation { duration: Theme.calm } }
            }
        }
    }

    Burst { id: claimed; parent: panel; z: 1 }
}
