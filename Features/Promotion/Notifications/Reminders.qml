import QtQuick
import Game

/// Reminders to play again, and the settings switch for notifications.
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
