import QtQuick
import Game

/// Silences the opponent, his lines and his stickers.
SecondaryButton {
    required property ChatService talk

    height: 96
    label.fontSize: Theme.textSize
    icon: "qrc:/Assets/Icons/icon-chat" + (talk.isMuted ? "" : "-muted") + ".svg"
    words: talk.isMuted ? { persian: "لغو بی‌صدا", english: "Unmute", arabic: "إلغاء الكتم" }
        : { persian: "بی‌صدا کردن", english: "Mute", arabic: "كتم" }
    onClicked: InputService.OnMuteIngameChatClicked()
}
