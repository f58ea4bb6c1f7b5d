import QtQuick
import Game

/// A button for something that the player pays for with coins or gems, or by watching a video ad.
PushButton {
    enum Currency { Coins, Gems, Video }

    property int currency: PriceButton.Coins
    property int price

    readonly property bool isForVideo: currency === PriceButton.Video

    implicitWidth: 300
    implicitHeight: 104
    icon: "qrc:/Assets/Icons/" + ["coin", "gem", "icon-video"][currency] + ".svg"
    face: [Theme.brass, Theme.sapphire, Theme.jade][currency]
    edge: [Theme.brassDark, Theme.sapphireDark, Theme.jadeDark][currency]
    ink: currency === PriceButton.Coins ? Theme.textDark : Theme.text
    persian: isForVideo ? "تماشا" : price
    english: isForVideo ? "Watch" : price
    arabic: isForVideo ? "شاهد" : price
    // The button only shows the currency as a picture, so screen readers need its name.
    Accessible.name: label[Language.name]
        + ({ persian: [" سکه", " الماس", ""], english: [" coins", " gems", ""], arabic: [" عملة", " ماسة", ""] })[Language.name][currency]
}
