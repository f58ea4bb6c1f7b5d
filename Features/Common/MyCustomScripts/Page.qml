import QtQuick
import Game

/// A window of the footer: it fills the screen between the menu's bars, and one is open at a time. Its one item
/// is made at the first opening and gets all the room below the title.
MyCustomPanel {
    id: page

    property alias title: title
    /// What a `PanelBanner` takes of the top.
    property real topInset: 0
    /// Off where it opens without the menu's header and footer, and so has their room too.
    property bool hasBars: true
    readonly property real ceiling: (hasBars ? Theme.headerHeight : 0) + topInset
    default property alias picture: content.picture
    readonly property alias item: content.item

    width: parent.width
    height: parent.height
    panelLayer: MyCustomPanel.Pages
    hideOnStart: true
    panelOpenAnimation: MyCustomPanel.Fade
    panelCloseAnimation: MyCustomPanel.Fade
    openTime: 0.18
    closeTime: 0.18
    LayoutMirroring.enabled: Language.isRightToLeft
    LayoutMirroring.childrenInherit: true
    Accessible.role: Accessible.Pane
    Accessible.name: title[Language.name]

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.felt }
            GradientStop { position: 1; color: Theme.night }
        }

        TouchBlocker {}
    }

    Label {
        id: title

        anchors.horizontalCenter: parent.horizontalCenter
        y: page.ceiling + 16
        heavy: true
        fontSize: Theme.titleSize
        color: Theme.brassLight
    }

    RoundButton {
        id: cross

        persian: "بستن"; english: "Close"; arabic: "إغلاق"
        icon: "qrc:/Assets/Icons/icon-close.svg"
        width: 80
        height: 80
        anchors { right: parent.right; rightMargin: 32; verticalCenter: title.verticalCenter }
        onClicked: page.ClosePanel()
    }

    // For what must not be missed while the page is up.
    Item {
        width: cross.width
        height: width
        anchors { right: cross.left; rightMargin: Theme.gap; verticalCenter: title.verticalCenter }

        Slot { name: "window.corner"; itemWidth: cross.width }
    }

    Lazy {
        id: content

        fills: true
        anchors { fill: parent; margins: 32; topMargin: page.ceiling + 124; bottomMargin: page.hasBars ? Theme.footerHeight + 12 : 24 }
    }
}
