import QtQuick
import Game

/// Notifications, and their switch in the settings.
NotificationService {
    id: service

    Plug {
        slot: "settings.switches"

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-bell.svg"
            persian: "اعلان‌ها"
            english: "Notifications"
            arabic: "الإشعارات"
            isOn: service.isAllowed
            onClicked: InputService.OnSettingNotifClickedAction()
        }
    }
}
