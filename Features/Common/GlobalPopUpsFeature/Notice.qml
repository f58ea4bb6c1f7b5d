import QtQuick
import Game

/// A banner that slides in at the top of the screen. Taps pass through it. Its single child fills it:
///
///     Notice { id: news; Label { … } }        news.Show(4)
NoticeView {
    id: notice

    /// The `objectName` of the banner.
    property string name
    property color color: Theme.panel
    default property Component picture

    Plug {
        slot: "scene.top"
        order: 1

        Item {
            Rectangle {
                property real shown: notice.isUp ? 1 : 0

                objectName: notice.name
                anchors.horizontalCenter: parent.horizontalCenter
                y: (Theme.noticePlace.y + height) * shown - height
                width: Theme.noticePlace.width
                height: Theme.noticePlace.height
                visible: shown > 0
                radius: Theme.radius
                color: notice.color
                border { width: 4; color: Theme.brass }
                LayoutMirroring.enabled: Language.isRightToLeft
                LayoutMirroring.childrenInherit: true

                Behavior on shown { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

                Loader { anchors.fill: parent; sourceComponent: notice.picture }
            }
        }
    }
}
