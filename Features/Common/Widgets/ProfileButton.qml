import QtQuick
import Game

/// A button on another player's profile. Two of them fit into a row.
SecondaryButton {
    implicitHeight: 104
    label.fontSize: 36
}
