import QtQuick
import Game

/// Shows how many gifts the player can give, has given and has received, and the rewards for giving gifts.
Panel {
    id: panel

    required property GiftsView gifts
    /// A right-to-left mark. It makes English captions such as ": sent gifts" appear as "sent gifts :".
    readonly property string colonLast: "\u200f"

    component Counter: Rectangle {
        property alias caption: caption
        property alias number: digits.number

        width: parent.width
        height: 92
        radius: Theme.radius
        color: Theme.night

        Label {
            id: caption

            anchors { left: parent.left; leftMargin: 32; right: digits.left; verticalCenter: parent.verticalCenter }
            horizontalAlignment: Text.AlignLeft
            fontSize: 36
        }
        Digits {
            id: digits
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 150
            fontSize: Theme.buttonSize
            color: Theme.brassLight
        }
    }

    objectName: "gifts"
    title { persian: "هدیه‌ها"; english: "Gifts"; arabic: "الهدايا" }

    Lazy {
        Column {
            id: sheet

            spacing: 16

            Image { anchors.horizontalCenter: parent.horizontalCenter; source: "qrc:/Assets/Shop/pack-gifts-1.svg"; sourceSize.height: 220 }

            Label {
                width: parent.width
                height: implicitHeight + Theme.gap
                fontSize: Theme.smallSize
                color: Theme.textDim
                persian: "به دوست، حریف یا بازیکنی در چت روم هدیه بدهید. او بین 31 روز پلاس و 100 الماس انتخاب می‌کند."
                english: "Give one to a friend, an opponent or a player in the chat room. They choose 31 days of Plus or 100 gems."
                arabic: "قدّم هدية لصديق أو خصم أو لاعب في غرفة الدردشة. يختار بين 31 يومًا من بلس و100 ماسة."
            }

            Counter {
                number: panel.gifts.stock
                caption {
                    persian: "ﻫﺪاﻳﺎﻳﻰ ﮐﻪ ﻣﻰ ﺗﻮاﻧﻴﺪ ارﺳﺎل ﮐﻨﻴﺪ:"
                    english: panel.colonLast + ": Gifts in stock"
                    arabic: "مخزون الهدايا الخاص بي:"
                }
            }
            Counter {
                number: panel.gifts.given
                caption {
                    persian: "ﺗﻌﺪاد ﻫﺪاﻳﺎ ای ﮐﻪ ﻣﻦ ارﺳﺎل ﮐﺮده ام:"
                    english: panel.colonLast + ": sent gifts"
                    arabic: "عدد من الهدايا لقد أرسلت:"
                }
            }
            Counter {
                number: panel.gifts.received
                caption {
                    persian: "ﺗﻌﺪاد ﻫﺪاﻳﺎ ای ﮐﻪ ﻣﻦ درﻳﺎﻓﺖ ﮐﺮده ام:"
                    english: panel.colonLast + ": received gifts"
                    arabic: "تلقى الهدايا:"
                }
            }

            Label {
                width: parent.width
                height: 84
                heavy: true
                fontSize: Theme.smallSize
                persian: "نشان و رنگ نام هدیه‌دهندگان"
                english: "Give gifts to earn a badge and a coloured name"
                arabic: "من يقدم الهدايا ينل شارة ولونا لاسمه"
            }

            Row {
                bottomPadding: 16

                Repeater {
                    model: panel.gifts.tiers

                    Column {
                        id: tier

                        required property var modelData

                        width: sheet.width / panel.gifts.tiers.length

                        Image {
                            anchors.horizontalCenter: parent.horizontalCenter
                            source: tier.modelData.picture
                            sourceSize: Qt.size(104, 104)
                        }
                        Label {
                            width: parent.width
                            heavy: true
                            fontSize: 34
                            color: tier.modelData.color
                            persian: "نام"
                            english: "Name"
                            arabic: "الاسم"
                        }
                    }
                }
            }

            PushButton {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "qrc:/Assets/Icons/icon-gift.svg"
                width: 480
                persian: "خرید هدیه"
                english: "Buy gifts"
                arabic: "اشترِ هدايا"
                onClicked: panel.gifts.OnShopClicked()
            }
        }
    }
}
