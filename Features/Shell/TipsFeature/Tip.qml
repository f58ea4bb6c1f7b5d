import QtQuick
import Game

/// A hint for players, to be put into a panel with `isShowingTips`.
TipView {
    implicitHeight: hint.implicitHeight
    tipTexts: [hint]

    Label { id: hint; width: parent.width; outlined: true }
}
