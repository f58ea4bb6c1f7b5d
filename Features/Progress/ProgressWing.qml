import QtQuick
import Game

/// Ratings, levels, rewards, achievements and the battle pass.
Item {
    anchors.fill: parent
    Collection {}
}
