import QtQuick
import Game

/// It may come in the middle of a match, so it keeps to the top and takes no taps.
GrantedAchievementView {
    id: view

    Plug { slot: "test.tools"; TestTool { name: "Request achievement"; onClicked: view.AchButton() } }
    Plug { slot: "test.tools"; TestTool { name: "Grant achievement"; onClicked: view.TestGrant() } }

    Plug {
        slot: "scene.top"

        Item {
            Item {
                id: banner

                property real shown: view.isUp ? 1 : 0

                objectName: "achievement-earned"
                anchors.horizontalCenter: parent.horizontalCenter
                y: (Theme.headerHeight + 56) * shown - (height + 60) * (1 - shown)
                width: Math.min(parent.width - 2 * Theme.margin, 980)
                height: card.height
                visible: shown > 0
                LayoutMirroring.enabled: Language.isRightToLeft
                LayoutMirroring.childrenInherit: true

                Behavior on shown { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

                SoftShadow { anchors.fill: parent }
                AchievementCard { id: card; width: parent.width; row: view.achievement; isLit: true }

                Rectangle {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -16 }
                    width: heading.width + 64
                    height: 56
                    radius: 28
                    color: Theme.brass

                    Label {
                        id: heading

                        anchors.centerIn: parent
                        persian: "افتخار تازه!"
                        english: "Achievement earned!"
                        arabic: "إنجاز جديد!"
                        heavy: true
                        fontSize: 30
                        color: Theme.textDark
                    }
                }

                Burst {
                    id: hitParticle

                    x: card.medal.x + card.medal.width / 2
                    y: card.height / 2
                    count: 18
                    size: 18
                    speed: 700
                    gravity: 300
                }

                Connections { target: view; function onCelebrated() { hitParticle.Play(); } }
            }
        }
    }
}
