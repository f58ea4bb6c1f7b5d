import QtQuick
import Game

/// The match chat: its buttons, messages, stickers and icons on the table, its windows, and the settings for text chat
/// and rude stickers.
ChatService {
    id: chat

    readonly property var notices: ({
        [ChatService.SelfMuted]: { persian: "چت را بی‌صدا کرده‌اید", english: "You have muted the chat", arabic: "لقد كتمت الدردشة" },
        [ChatService.OpponentMuted]: {
            persian: "حریف چت را بی‌صدا کرده است",
            english: "Your opponent has muted the chat",
            arabic: "كتم خصمك الدردشة"
        },
        [ChatService.OpponentBanned]: {
            persian: "حریف از چت محروم است",
            english: "Your opponent is banned from chat",
            arabic: "خصمك ممنوع من الدردشة"
        },
    })

    anchors.fill: parent
    onMatchLeft: {
        for (const window of [panel, stickers.panel])
            if (window.isUp)
                window.ClosePanel();
    }

    Plug {
        slot: "table.buttons"
        order: -2
        shown: chat.hasChat

        RoundButton {
            persian: "چت با حریف"; english: "Match chat"; arabic: "الدردشة مع الخصم"
            icon: "qrc:/Assets/Icons/icon-chat" + (chat.isMuted ? "-muted" : "") + ".svg"
            enabled: chat.isTextOn
            opacity: enabled ? 1 : 0.45
            onClicked: panel.OpenPanel()

            CountBadge { count: chat.unread }
        }
    }

    Plug {
        slot: "table.buttons"
        order: -1
        shown: chat.hasChat

        RoundButton {
            persian: "استیکر برای حریف"
            english: "Match stickers"
            arabic: "ملصقات للخصم"
            icon: "qrc:/Assets/Icons/icon-sticker.svg"
            onClicked: stickers.panel.OpenPanel()
        }
    }

    Plug {
        slot: "table.over"
        shown: chat.isOnlineTable

        Item {
            component Mark: RoundButton { y: 4; width: 64; height: 64; iconShare: 0.64 }

            Mark {
                x: 132
                visible: chat.hasOpponentMuted
                enabled: false
                persian: "حریف چت را بی‌صدا کرده است"
                english: "Opponent muted"
                arabic: "كتم خصمك الدردشة"
                icon: "qrc:/Assets/Icons/icon-chat-muted.svg"
            }
            Mark {
                x: 246
                visible: chat.isOpponentBanned
                persian: "حریف از چت محروم است"; english: "Opponent banned"; arabic: "خصمك ممنوع من الدردشة"
                icon: "qrc:/Assets/Icons/icon-chat-banned.svg"
                onClicked: chat.OnOpponentForcedMuteExplainedClicked()
            }

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 480
                width: notice.width + 2 * Theme.margin
                height: 96
                radius: 48
                visible: chat.notice !== ChatService.NoNotice
                color: Theme.night
                border { width: 3; color: Theme.panelEdge }

                Label { id: notice; anchors.centerIn: parent; words: chat.notices[chat.notice] }
            }
        }
    }

    Plug {
        slot: "table.over"
        order: 11

        Item {
            MessageBubble {
                objectName: "received-line"
                LayoutMirroring.enabled: false
                x: 130
                y: 184
                width: 720
                visible: text !== ""
                text: chat.receivedLine
            }
        }
    }

    Plug {
        slot: "settings.switches"
        order: 10

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-chat.svg"
            persian: "چت متنی در بازی"
            english: "Text chat in matches"
            arabic: "الدردشة النصية أثناء اللعب"
            isOn: chat.isTextOn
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
            isOn: chat.areBadWordsOn
            onClicked: InputService.OnSettingBadWordsClickedAction()
        }
    }

    MatchStickers { id: stickers; service: chat; isCovered: panel.isUp || stickers.panel.isUp }

    Panel {
        id: panel

        objectName: "match-chat"
        bottomInset: Theme.ownSideHeight
        blackImageTransparency: 0.4
        title { persian: "چت با حریف"; english: "Table talk"; arabic: "الدردشة مع الخصم" }
        onActionBeforeOpen: chat.SetPanelOpen(true)
        onActionBeforeClose: chat.SetPanelOpen(false)

        Lazy { MatchChatSheet { view: chat; height: Math.min(1080, panel.maximumContentHeight) } }
    }
}
