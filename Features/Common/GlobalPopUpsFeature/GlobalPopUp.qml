import QtQuick
import Game

/// The banner that shows messages to the player. A new message replaces the current one and slides in again.
GlobalPopUpView {
    onMessageArrived: (words, seconds, color) => {
        // Some messages from the studio or a server exist only in English. English text must be displayed from left to
        // right, even if the current language is Persian or Arabic.
        const isRightToLeft = text => /[\u0600-\u06ff]/.test(text);
        message.languages.isMyPersianRtl = message.languages.persianReverse = isRightToLeft(words.persian);
        message.languages.isMyArabicRtl = message.languages.arabicReverse = isRightToLeft(words.arabic);
        message.words = words;
        message.color = Qt.lighter(color, 1.55);
        stay.duration = Math.max(0, 1000 * seconds - Theme.calm);
        show.restart();
    }

    Rectangle {
        id: banner

        property real shown: 0

        anchors.horizontalCenter: parent.horizontalCenter
        width: Theme.noticePlace.width
        height: Math.max(Theme.noticePlace.height, message.height + 32)
        y: (Theme.noticePlace.y + height) * shown - height
        visible: shown > 0
        radius: Theme.radius
        color: Theme.panel
        border { width: 4; color: Theme.brass }

        Label {
            id: message

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.gap
            fontSize: 34
            lineSpacing: -20
            maximumLineCount: 6
        }

        NoticeBlocker {}
    }

    component Slide: NumberAnimation {
        target: banner
        property: "shown"
        duration: Theme.calm
        easing.type: Easing.OutQuad
    }

    SequentialAnimation {
        id: show

        Slide { from: 0; to: 1 }
        PauseAnimation { id: stay }
        Slide { to: 0 }
    }
}
