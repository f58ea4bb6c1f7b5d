import QtQuick
import Game

Column {
    id: list

    spacing: 14

    Repeater {
        model: [
            {
                icon: "robot",
                persian: "ربات کارت‌ها را برایتان جمع می‌کند",
                english: "The robot collects your cards",
                arabic: "الروبوت يجمع أوراقك"
            },
            { icon: "video", persian: "بدون تبلیغ بین بازی‌ها", english: "No ads between matches", arabic: "بلا إعلانات بين المباريات" },
            {
                icon: "crown",
                persian: "آواتارها و پشت کارت‌های ویژه",
                english: "Avatars and card backs for members",
                arabic: "صور وتصاميم خاصة لظهر البطاقة"
            },
            {
                icon: "friend-add",
                persian: "دعوت دوستان به بازی چهاربرگ",
                english: "Invite friends to Charbarg",
                arabic: "دعوة الأصدقاء إلى لعب تشاربرغ"
            },
            { icon: "chat", persian: "چت روم در حین بازی", english: "Chat room during a match", arabic: "غرفة الدردشة أثناء المباراة" },
            { icon: "spark", persian: "تعویض چالش روزانه", english: "Swap the daily challenge", arabic: "تبديل التحدي اليومي" }
        ]

        Row {
            required property var modelData

            anchors.left: list.left
            spacing: Theme.gap

            Image {
                anchors.verticalCenter: parent.verticalCenter
                source: "qrc:/Assets/Icons/icon-" + parent.modelData.icon + ".svg"
                sourceSize: Qt.size(56, 56)
            }
            Label { words: parent.modelData; fontSize: 38 }
        }
    }
}
