import QtQuick
import Game

/// The profile of a player in the public room. Other features add half-width buttons through the slot
/// "roomProfile.buttons", and full-width items through the slot "roomProfile.tools".
SenderProfileView {
    id: view

    component Count: Rectangle {
        property alias number: number.number
        property alias caption: caption

        height: 132
        radius: Theme.radius
        color: Theme.night

        Digits { id: number; anchors.horizontalCenter: parent.horizontalCenter; y: 6; fontSize: 50; color: Theme.brassLight }
        Label { id: caption; anchors.horizontalCenter: parent.horizontalCenter; y: 76; fontSize: 28; color: Theme.textDim }
    }

    Panel {
        id: panel

        objectName: "room-profile"
        title { persian: "پروفایل بازیکن"; english: "Player"; arabic: "ملف اللاعب" }

        Lazy {
            Column {
                id: sheet

                readonly property real half: (width - spacing) / 2

                spacing: Theme.gap

                Item {
                    width: parent.width
                    height: 220

                    Image {
                        id: face
                        anchors.left: parent.left
                        y: 15
                        width: 190
                        height: 190
                        source: view.profile.avatar ?? ""
                        sourceSize: Qt.size(256, 256)
                    }

                    Image {
                        id: back

                        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                        source: view.profile.cardBack ?? ""
                        sourceSize.height: 170
                        rotation: Language.isRightToLeft ? -6 : 6
                        antialiasing: true
                    }

                    Column {
                        anchors { left: face.right; right: back.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }

                        Row {
                            width: parent.width

                            PlayerText {
                                width: Math.min(implicitWidth, parent.width - device.width)
                                text: view.profile.name ?? ""
                                font { pixelSize: 44; bold: true }
                                fontSizeMode: Text.HorizontalFit
                                minimumPixelSize: 26
                            }
                            PlayerText {
                                id: device

                                height: 66
                                text: (Language.isRightToLeft ? "\u200f: " : ": ") + (view.profile.device ?? 0)
                                color: Theme.textDim
                                font.pixelSize: 28
                            }
                        }
                        Label {
                            width: parent.width
                            horizontalAlignment: Qt.AlignLeft
                            words: view.profile.title
                            fontSize: 34
                            color: Theme.brassLight
                        }
                        Label {
                            width: parent.width
                            horizontalAlignment: Qt.AlignLeft
                            words: view.team
                            fontSize: 30
                            color: Theme.textDim
                            maximumLineCount: 1
                        }
                        PlayerText {
                            width: parent.width
                            visible: text !== ""
                            text: view.userName
                            color: Theme.textDim
                            font.pixelSize: 28
                        }
                    }
                }

                PlayerText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: view.profile.id ?? ""
                    color: Theme.textDim
                    font.pixelSize: 28
                }

                ChatLicenseStrip { width: parent.width; request: view.profile.request ?? ""; mayAnswer: view.profile.mayAnswer ?? false }

                Row {
                    spacing: Theme.gap

                    Count {
                        width: games.visible ? sheet.half : sheet.width
                        number: view.profile.wins ?? 0
                        caption { persian: "بردهای آنلاین"; english: "Online wins"; arabic: "انتصارات أونلاين" }
                    }
                    Count {
                        id: games

                        width: sheet.half
                        visible: number !== ""
                        number: view.profile.miniGameWins ?? ""
                        caption { persian: "بردهای مینی گیم"; english: "Mini-games won"; arabic: "انتصارات الألعاب المصغرة" }
                    }
                }

                TablesOnProfile { anchors.horizontalCenter: parent.horizontalCenter; visible: view.profile.hasTables ?? false }

                Grid {
                    visible: !view.profile.isMine
                    columns: 2
                    spacing: Theme.gap

                    ProfileButton {
                        width: sheet.half
                        icon: "qrc:/Assets/Icons/icon-quick-match.svg"
                        persian: "بازی تک دست"
                        english: "Quick game"
                        arabic: "لعبة سريعة"
                        onClicked: view.OnInviteOpenedProfileToGame(true)

                        PlusMark { anchors.topMargin: -22 }
                    }
                    ProfileButton {
                        width: sheet.half
                        icon: "qrc:/Assets/Icons/icon-standard-match.svg"
                        persian: "بازی استاندارد"
                        english: "Standard game"
                        arabic: "لعبة عادية"
                        onClicked: view.OnInviteOpenedProfileToGame(false)

                        PlusMark { anchors.topMargin: -22 }
                    }

                    Slot { name: "roomProfile.buttons"; itemWidth: sheet.half; itemHeight: 104 }
                }

                ProfileButton {
                    width: parent.width
                    visible: !view.profile.isMine
                    icon: "qrc:/Assets/Icons/icon-friend-block.svg"
                    persian: "بلاک"
                    english: "Block"
                    arabic: "حظر"
                    onClicked: view.OnBlockOpenedProfile()
                }

                Column { visible: !view.profile.isMine; Slot { name: "roomProfile.tools"; itemWidth: sheet.width } }
            }
        }
    }
}
