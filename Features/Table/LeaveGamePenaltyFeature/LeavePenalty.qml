import QtQuick
import Game

/// A window for players who have abandoned too many matches today. They can play online again after spending a gem or
/// watching a video ad.
LeftTheGameView {
    id: view

    panel: penalty

    Panel {
        id: penalty

        objectName: "leave-penalty"
        title {
            persian: "ترک بیش از حد بازی"
            english: "You left too often"
            arabic: "غادرت كثيرا اليوم"
        }

        Label {
            width: parent.width
            persian: "سه بازی را ناتمام گذاشتید. برای بازی آنلاین امروز یک الماس بدهید یا یک ویدیو ببینید."
            english: "You have left three games today. To play online again today, pay a gem or watch a video."
            arabic: "غادرت ثلاث مباريات اليوم. للعب أونلاين مجددا اليوم ادفع ماسة أو شاهد فيديو."
        }
        PushButton {
            width: parent.width
            icon: "qrc:/Assets/Icons/gem.svg"
            face: Theme.sapphire
            edge: Theme.sapphireDark
            ink: Theme.text
            persian: "یک الماس"
            english: "Pay a gem"
            arabic: "ادفع ماسة"
            onClicked: view.OnGemClicked()
        }
        PriceButton {
            width: parent.width
            height: 120
            currency: PriceButton.Video
            persian: "دیدن ویدیو"
            english: "Watch a video"
            arabic: "شاهد فيديو"
            onClicked: view.OnVideo()
        }
    }
}
