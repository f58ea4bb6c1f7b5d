import QtQuick
import Game

/// A hint for players, to be put into a panel with `isShowingTips`.
TipView {
    id: tip

    implicitHeight: hint.implicitHeight

    Label { id: hint; width: parent.width; outlined: true; persian: tip.text }
}
