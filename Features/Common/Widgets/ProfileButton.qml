import QtQuick
import Game

/// One thing to do with another player, on that player's profile. Two stand in a row.
SecondaryButton {
    implicitHeight: 104
    label.fontSize: 36
}
