import QtQuick
import Game

/// The window with a player's profile, and buttons for actions such as inviting or blocking them.
MemberProfileView {
    id: view

    anchors.fill: parent

    component ActionButton: ProfileButton { width: (parent.width - parent.spacing) / 2 }

    Panel {
        objectName: "group-member"
        title { persian: "عضو تیم"; english: "Group member"; arabic: "عضو الفريق" }
        onActionBeforeClose: view.OnClosed()

        Lazy {
            Column {
                spacing: Theme.gap

                Item {
                    width: parent.width
                    height: 320

                    Repeater {
                        model: [-2, 2, -1, 1]

                        Image {
                            required property int modelData

                            x: (parent.width - width) / 2 + Math.sign(modelData) * 90 + modelData * 80
                            y: 20 + Math.abs(modelData) * 24
                            rotation: modelData * 11
                            source: view.profile.cardBack ?? ""
                            sourceSize.height: 220
                            antialiasing: true
                        }
                    }

                    Portrait { anchors.centerIn: parent; width: 300; avatar: view.profile.avatar ?? ""; border: view.profile.border ?? "" }
                }

                Column {
                    width: parent.width

                    Subject { subjectName: view.profile.name ?? "" }
                    Label { width: parent.width; words: view.profile.title; color: Theme.brassLight }
                }

                Flow {
                    width: parent.width
                    visible: !view.profile.isMine
                    spacing: 20

                    ActionButton {
                        icon: "qrc:/Assets/Icons/icon-quick-match.svg"
                        persian: "بازی تک دست"
                        english: "Quick game"
                        arabic: "لعبة سريعة"
                        onClicked: view.OnInviteOpenedProfileToGame(true)

                        PlusMark {}
                    }
                    ActionButton {
                        icon: "qrc:/Assets/Icons/icon-standard-match.svg"
                        persian: "بازی استاندارد"
                        english: "Standard game"
                        arabic: "لعبة عادية"
                        onClicked: view.OnInviteOpenedProfileToGame(false)

                        PlusMark {}
                    }
                    ActionButton {
                        icon: "qrc:/Assets/Icons/icon-gift.svg"
                        persian: "ارسال هدیه"
                        english: "Send a gift"
                        arabic: "إرسال هدية"
                        onClicked: view.SendGiftToOpenedProfile()
                    }
                    ActionButton {
                        icon: "qrc:/Assets/Icons/icon-friend-block.svg"
                        persian: "بلاک"
                        english: "Block"
                        arabic: "حظر"
                        onClicked: view.OnBlockOpenedProfile()
                    }
                    ActionButton {
                        width: parent.width
                        face: Theme.ruby
                        edge: Theme.rubyDark
                        icon: "qrc:/Assets/Icons/icon-friend-remove.svg"
                        persian: "حذف از تیم"
                        english: "Remove from group"
                        arabic: "إزالة من الفريق"
                        onClicked: view.OnOpenedProfileKickClicked()
                    }
                }
            }
        }
    }
}
