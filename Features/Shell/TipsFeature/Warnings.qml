import QtQuick
import Game

WarningsView {
    choseRoomWarningPanel: choseRoom

    Panel {
        id: choseRoom

        objectName: "choose-table-first"
        title { persian: "میز را انتخاب کنید"; english: "Choose a table"; arabic: "اختر طاولة" }

        Lazy { Subject { picture: "qrc:/Assets/Tables/Standard_Bg.svg" } }

        Label {
            width: parent.width
            color: Theme.textDim
            persian: "پیش از جستجوی حریف، یکی از میزها را انتخاب کنید."
            english: "Pick a table, then we'll find an opponent."
            arabic: "اختر إحدى الطاولات أولا، ثم نبحث لك عن خصم."
        }
    }
}
