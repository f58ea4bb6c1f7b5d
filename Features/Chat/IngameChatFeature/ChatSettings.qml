import QtQuick
import Game

ChatSettingsView {
    id: settings

    Plug {
        slot: "settings.switches"
        order: 10

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-chat.svg"
            persian: "چت متنی در بازی"
            english: "Text chat in matches"
            arabic: "الدردشة النصية في اللعب"
            isOn: settings.isTextChatOn
            onClicked: InputService.OnSettingTextChatClickedAction()
        }
    }

    Plug {
        slot: "settings.switches"
        order: 11

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-rude.svg"
            persian: "استیکرهای بی‌ادبانه"
            english: "Rude stickers"
            arabic: "الملصقات الفظة"
            isOn: settings.areBadWordsOn
            onClicked: InputService.OnSettingBadWordsClickedAction()
        }
    }
}
