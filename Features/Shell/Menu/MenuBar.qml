import QtQuick
import Game

/// The background of the menu's header and footer.
Rectangle {
    width: parent.width
    color: Theme.night
    LayoutMirroring.enabled: Language.isRightToLeft
    LayoutMirroring.childrenInherit: true

    TouchBlocker {}

    Rounded { y: parent.y > 0 ? 0 : parent.height - height; width: parent.width; height: 3; color: Theme.brassDark }
}
