import QtQuick
import Game

/// A button on another player's profile. Its text is small, because two of these buttons often share a row.
SecondaryButton {
    implicitHeight: 104
    label.fontSize: 36
}
