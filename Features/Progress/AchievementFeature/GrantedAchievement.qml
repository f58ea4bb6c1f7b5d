import QtQuick
import Game

GrantedAchievementView {
    id: view

    onAnnounced: notice.Show(5)

    Plug { slot: "test.tools"; TestTool { name: "Request achievement"; onClicked: view.AchButton() } }
    Plug { slot: "test.tools"; TestTool { name: "Grant achievement"; onClicked: view.TestGrant() } }

    Notice {
        id: notice

        name: "achievement-earned"
        color: Theme.panelLight
        onAppeared: view.Celebrate()

        Item {
            Image {
                id: medal

                anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
                width: 116
                height: 116
                source: view.achievement.icon ?? ""
                sourceSize: Qt.size(116, 116)
                asynchronous: true

                Burst { id: hitParticle; x: 58; y: 58; count: 18; size: 18; speed: 500; gravity: 200 }
            }

            Column {
                anchors {
                    left: medal.right
                    leftMargin: 12
                    right: reward.left
                    verticalCenter: parent.verticalCenter
                    verticalCenterOffset: -3
                }

                Label {
                    width: parent.width
                    horizontalAlignment: Text.AlignLeft
                    words: view.achievement.title
                    heavy: true
                    fontSize: 32
                    color: Theme.brassLight

                    Digits {
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        number: view.achievement.date ?? ""
                        heavy: false
                        fontSize: 28
                        color: Theme.textDim
                    }
                }
                Label {
                    width: parent.width
                    horizontalAlignment: Text.AlignLeft
                    words: view.achievement.instruction
                    fontSize: 28
                    lineSpacing: -25
                }
            }

            Column {
                id: reward

                anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                width: 170

                Image {
                    width: parent.width
                    height: 64
                    source: view.achievement.rewardPicture ?? ""
                    sourceSize.height: 64
                    fillMode: Image.PreserveAspectFit
                    asynchronous: true
                }
                Label { width: parent.width; words: view.achievement.reward; heavy: true; fontSize: 28; lineSpacing: -25 }
            }

            Connections { target: notice; function onAppeared() { hitParticle.Play(); } }
        }
    }
}
