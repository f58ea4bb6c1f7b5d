import QtQuick
import Game

/// The friends page, and the button in the menu's footer that opens it. Items in the slot "friends.group" fill the
/// page's second tab, and are visible while that tab is selected.
FriendsPanelView {
    id: friendsView

    required property ChatFrameView chat
    property int tab: 0

    anchors.fill: parent
    mainPanel: page

    BazarView { id: market; value: BazarView.Online }

    Plug {
        slot: "menu.footer"
        order: 4
        shown: !market.isRestricted

        FooterButton {
            icon: "qrc:/Assets/Shop/sign-friends.svg"
            persian: "دوستان"
            english: "Friends"
            arabic: "الأصدقاء"
            isCurrent: page.isUp
            badge.isAlert: friendsView.chat.hasUnread || friendsView.chat.hasStranger
            onClicked: if (!page.isUp) friendsView.OnButtonClicked()

            Item {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 24
                width: 130
                height: 84

                Slot { name: "friends.requestBadge"; itemWidth: 130; itemHeight: 84 }

                LockBadge { objectName: "friends-lock"; visible: friendsView.isLocked }
            }
        }
    }

    Page {
        id: page

        objectName: "friends"
        eventName: "Friends_Opened"
        title { persian: "دوستان"; english: "Friends"; arabic: "الأصدقاء" }
        browsingPage: 1009
        isOnMenuAfterThis: true

        Item {
            Tabs {
                id: tabs

                width: parent.width
                visible: group.count > 0
                names: [{ persian: "دوستان من", english: "My friends", arabic: "أصدقائي" }, { persian: "تیم", english: "Group", arabic: "الفريق" }]
                current: friendsView.tab
                onChosen: index => friendsView.tab = index

                Item {
                    anchors.left: parent.left
                    width: tabs.width / 2 - 40
                    height: tabs.height

                    CountBadge { objectName: "friends-news"; isAlert: friendsView.chat.hasUnread || friendsView.chat.hasStranger }
                }
                Slot { name: "friends.groupBadge"; itemWidth: tabs.width; itemHeight: tabs.height }
            }

            Item {
                id: body

                anchors { fill: parent; topMargin: tabs.visible ? tabs.height + Theme.gap : 0 }

                FriendsTab { anchors.fill: parent; visible: friendsView.tab === 0; view: friendsView; chat: friendsView.chat }

                Item {
                    anchors.fill: parent
                    visible: friendsView.tab === 1

                    Slot { id: group; name: "friends.group"; itemWidth: body.width; itemHeight: body.height }
                }
            }
        }
    }

    PanelBanner { panel: page }
    FriendsQuestions { view: friendsView }
}
