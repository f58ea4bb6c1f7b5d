import QtQuick
import Game

/// The contents of the match chat window.
Item {
    id: sheet

    required property ChatService view
    readonly property bool isBanned: view.ban.days !== undefined

    Connections {
        target: sheet.view

        function onMatchLeft() { composer.clear() }
    }

    Row {
        id: tools

        readonly property real buttonWidth: report.visible ? (width - spacing) / 2 : width

        width: parent.width
        height: 96
        spacing: Theme.gap

        MuteButton { width: tools.buttonWidth; service: sheet.view }

        SecondaryButton {
            id: report

            width: tools.buttonWidth
            height: tools.height
            label.fontSize: Theme.textSize
            visible: sheet.view.report !== ChatService.NoReport
            enabled: sheet.view.report === ChatService.ReportOffered
            icon: "qrc:/Assets/Icons/icon-" + (enabled ? "report" : sheet.view.report === ChatService.ReportUnderWay ? "hourglass" : "check") + ".svg"
            words: enabled ? { persian: "گزارش", english: "Report", arabic: "إبلاغ" }
                : sheet.view.report === ChatService.ReportUnderWay ? {
                    persian: "در حال ارسال",
                    english: "Reporting",
                    arabic: "جارٍ الإبلاغ"
                }
                : { persian: "گزارش شد", english: "Reported", arabic: "تم الإبلاغ" }
            onClicked: InputService.OnChatReportClicked()
        }
    }

    MessageList {
        anchors { left: parent.left; right: parent.right; top: tools.bottom; bottom: muteNotice.top; topMargin: Theme.gap }
        lines: sheet.view.lines
        hint: sheet.isBanned ? undefined : {
            persian: "به حریف سلام کنید",
            english: "Say hello to your opponent",
            arabic: "ألقِ التحية على خصمك"
        }
    }

    Label {
        id: muteNotice

        anchors { left: parent.left; right: parent.right; bottom: sheet.isBanned ? ban.top : composer.top }
        height: words ? 72 : Theme.gap
        fontSize: Theme.smallSize
        color: Theme.brassLight
        words: sheet.view.isMuted ? sheet.view.notices[ChatService.SelfMuted]
            : sheet.view.hasOpponentMuted ? sheet.view.notices[ChatService.OpponentMuted] : undefined
    }

    ChatComposer {
        id: composer

        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: !sheet.isBanned
        enabled: visible
        maximumLength: 100
        hasStickers: false
        onSent: text => InputService.OnIngameChatSendClicked(text)
    }

    Rectangle {
        id: ban

        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: explanation.height + 2 * Theme.gap
        visible: sheet.isBanned
        radius: Theme.radius
        color: Theme.rubyDark

        Column {
            id: explanation

            anchors.centerIn: parent
            width: parent.width - 2 * Theme.gap

            Label {
                width: parent.width
                heavy: true
                persian: "از چت محروم شده‌اید"
                english: "You are banned from chat"
                arabic: "أنت ممنوع من الدردشة"
            }
            PlayerText {
                width: parent.width
                text: sheet.view.ban.reason ?? ""
                font.pixelSize: Theme.smallSize
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                maximumLineCount: 4
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 12

                Label { fontSize: Theme.smallSize; persian: "روزهای مانده:"; english: "Days left:"; arabic: "الأيام المتبقية:" }
                Digits { fontSize: Theme.smallSize; number: sheet.view.ban.days ?? 0 }
            }
            Label { width: parent.width; visible: english !== ""; fontSize: Theme.smallSize; words: sheet.view.ban.lastHours }
        }
    }
}
