import QtQuick
import Game

/// The stores' builds let the player tick off the rules of the chat.
BazarView {
    id: check

    /// It changes nothing but its own look.
    property bool isChecked: false

    value: BazarView.ChatRoom

    Plug {
        slot: "settings.switches"
        order: 31
        shown: check.isModeKnown && !check.isRestricted

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-chat.svg"
            persian: check.isChecked ? "قوانین چت را پذیرفتم" : "قوانین چت را می‌پذیرید؟"
            english: check.isChecked ? "Chat rules accepted" : "Accept the chat rules?"
            arabic: check.isChecked ? "قبلت قواعد الدردشة" : "هل تقبل قواعد الدردشة؟"
            isOn: check.isChecked
            onClicked: check.isChecked = true
        }
    }
}
