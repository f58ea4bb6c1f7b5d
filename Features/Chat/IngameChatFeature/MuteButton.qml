import QtQuick
import Game

/// Mutes or unmutes the opponent's messages and stickers.
SecondaryButton {
    required property ChatService service

    height: 96
    label.fontSize: Theme.textSize
    icon: "qrc:/Assets/Icons/icon-chat" + (service.isMuted ? "" : "-muted") + ".svg"
    words: service.isMuted ? { persian: "لغو بی‌صدا", english: "Unmute", arabic: "إلغاء الكتم" }
        : { persian: "بی‌صدا کردن", english: "Mute", arabic: "كتم" }
    onClicked: InputService.OnMuteIngameChatClicked()
}
