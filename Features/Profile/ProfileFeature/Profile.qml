import QtQuick
import Game

/// The player's avatar, name and title at the top of the menu, and the profile that opens when they are tapped. Other
/// features add their content to the slots "player.sign" (in the menu) and "profile.statistics" (in the profile).
ProfileView {
    id: view

    component Name: PlayerText {
        text: view.name
        font.bold: true
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 28
    }

    component WornTitle: Label {
        anchors.left: parent.left
        transformOrigin: Language.isRightToLeft ? Item.Right : Item.Left
        scale: Math.min(1, parent.width / width)
        words: view.wornTitle
        heavy: true
        color: Theme.brassLight
    }

    signal giftsWanted()

    anchors.fill: parent

    Plug {
        slot: "menu.player"
        order: 1

        Item {
            objectName: "My profile"
            width: 456
            height: 150
            scale: touch.pressed ? 0.96 : 1

            Behavior on scale { NumberAnimation { duration: Theme.quick } }

            Portrait {
                id: face
                anchors.left: parent.left
                avatar: view.avatar
                border: view.border
                level: view.level
                MyDivisionBadge {}
            }

            Column {
                anchors { left: face.right; leftMargin: 14; right: parent.right; verticalCenter: parent.verticalCenter }

                Name { width: parent.width; height: 54; font.pixelSize: 36 }
                WornTitle { fontSize: 28 }
            }
            Column { anchors { left: face.right; leftMargin: 14; bottom: parent.bottom; bottomMargin: -10 } Slot { name: "player.sign" } }

            MouseArea { id: touch; anchors.fill: parent; onClicked: view.OnProfileButtonClicked() }
        }
    }

    Panel {
        id: panel

        objectName: "profile"
        eventName: "Profile_Opened"
        title { persian: "پروفایل"; english: "Profile"; arabic: "الملف الشخصي" }
        sheetWidth: 984
        browsingPage: 1012
        isOnMenuAfterThis: true

        Lazy {
            Column {
                id: sheet

                spacing: Theme.gap

                Item {
                    width: parent.width
                    height: portrait.height

                    Portrait {
                        id: portrait

                        anchors.left: parent.left
                        width: 230
                        avatar: view.avatar
                        border: view.border

                        MyDivisionBadge {}
                        Image {
                            anchors { right: parent.right; bottom: parent.bottom }
                            source: "qrc:/Assets/Icons/flag.svg"
                            sourceSize: Qt.size(64, 64)
                        }
                    }

                    Column {
                        anchors { left: portrait.right; right: pencil.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }

                        Name { width: parent.width; height: 78; font.pixelSize: 52 }
                        WornTitle { fontSize: 38 }
                        MyTeamView {
                            id: group

                            width: parent.width
                            height: 50

                            PlayerText { anchors.fill: parent; text: group.team; font.pixelSize: Theme.smallSize; color: Theme.textDim }
                        }
                    }

                    RoundButton {
                        id: pencil

                        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                        persian: "تغییر نام"; english: "Rename"; arabic: "تغيير الاسم"
                        icon: "qrc:/Assets/Badges/icon-pencil.svg"
                        onClicked: Windows.Open("rename")
                    }
                }

                Rectangle {
                    z: 1
                    visible: strip.badges.count > 0
                    width: parent.width
                    height: 112
                    radius: Theme.radius
                    color: Qt.alpha(Theme.night, 0.45)

                    BadgeStrip { id: strip; anchors { fill: parent; margins: 10 } spacing: 28 }
                }

                Row {
                    spacing: 40

                    ExperienceBar { width: (sheet.width - parent.spacing) / 2; height: 116 }
                    LeagueBar { width: (sheet.width - parent.spacing) / 2; height: 116 }
                }

                ProfileAccount { width: parent.width; profile: view; window: panel }

                Row {
                    spacing: Theme.gap

                    SecondaryButton {
                        width: (sheet.width - Theme.gap) / 2
                        height: 104
                        icon: "qrc:/Assets/Icons/icon-collection.svg"
                        persian: "تغییر ظاهر"
                        english: "My look"
                        arabic: "مظهري"
                        onClicked: {
                            panel.ClosePanel();
                            Windows.Open("collection");
                        }
                    }
                    SecondaryButton {
                        width: (sheet.width - Theme.gap) / 2
                        height: 104
                        icon: "qrc:/Assets/Icons/icon-gift.svg"
                        persian: "هدیه‌ها"
                        english: "My gifts"
                        arabic: "هداياي"
                        onClicked: view.giftsWanted()
                    }
                }

                Column { width: parent.width; spacing: Theme.gap; Slot { name: "profile.statistics"; itemWidth: sheet.width } }
            }
        }
    }

    Rename { name: view.name }
}
