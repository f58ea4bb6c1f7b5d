import QtQuick
import Game

/// The reminders for absent players, and the switch for notifications in the settings.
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
