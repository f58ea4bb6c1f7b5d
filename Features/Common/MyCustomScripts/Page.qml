import QtQuick
import Game

/// A page that fills the screen between the menu's header and footer, such as the shop. Only one page is open at a
/// time. Its single child is created when the page first opens, and fills the space below the title.
MyCustomPanel {
    id: page

    property alias title: title
    /// The height that a `PanelBanner` takes up at the top.
    property real topInset: 0
    /// False if the page is shown without the menu's header and footer, and can use their space.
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

    // The place for the player's turn timer, which must stay visible while the page covers the table.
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
