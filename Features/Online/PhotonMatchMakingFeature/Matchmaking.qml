import QtQuick
import Game

/// The "Play online" button and the search screen. Two more windows report a match that didn't start, and the penalty
/// for leaving a search.
PhotonMatchmakingView {
    id: matchmaking

    anchors.fill: parent
    searchPanel: search

    Plug {
        slot: "menu.online"

        PushButton {
            icon: "qrc:/Assets/Icons/icon-globe.svg"
            persian: "بازی آنلاین"
            english: "Play online"
            arabic: "العب أونلاين"
            label.fontSize: 64
            onClicked: InputService.OnOnlineGameClickedSystem()
        }
    }

    MyCustomPanel {
        id: search

        objectName: "search"
        width: parent.width
        height: parent.height
        panelLayer: MyCustomPanel.Windows
        hideOnStart: true
        panelOpenAnimation: MyCustomPanel.Fade
        panelCloseAnimation: MyCustomPanel.Fade
        isShowingTips: true

        Lazy { fills: true; SearchScreen { view: matchmaking } }
    }

    Panel {
        id: failed

        objectName: "matchmaking-failed"
        title { persian: "بازی شروع نشد"; english: "Match didn't start"; arabic: "لم تبدأ المباراة" }

        Lazy {
            Column {
                spacing: 36

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "اطلاعات حریف به موقع نرسید. ورودی از شما کم نشد؛ دوباره تلاش کنید."
                    english: "Your opponent's details did not arrive in time. Nothing was charged. Try again."
                    arabic: "لم تصل بيانات خصمك في الوقت المناسب. لم تدفع شيئا، حاول مرة أخرى."
                }
                OkButton { onClicked: failed.ClosePanel() }
            }
        }
    }

    Panel {
        id: dodged

        objectName: "dodge-penalty"
        title { persian: "ترک جستجو"; english: "You left the search"; arabic: "غادرت البحث" }

        Lazy {
            Column {
                spacing: Theme.gap

                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "دفعه‌ی پیش هنگام پیدا شدن حریف از بازی خارج شدید. ورودی میز و 25 امتیاز لیگ از شما کم شد."
                    english: "Last time you closed the game while we were finding an opponent. That cost you the entry fee and 25 rating points."
                    arabic: "أغلقت اللعبة في المرة السابقة أثناء البحث عن خصم. يكلفك ذلك رسم الدخول و25 من نقاط الدوري."
                }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 16

                    Image { anchors.verticalCenter: parent.verticalCenter; source: "qrc:/Assets/Icons/coin.svg"; sourceSize.height: 72 }
                    Digits { number: "−" + matchmaking.dodgeFee; fontSize: Theme.titleSize; color: Qt.lighter(Theme.ruby, 1.4) }
                }
                OkButton { onClicked: dodged.ClosePanel() }
            }
        }
    }
}
