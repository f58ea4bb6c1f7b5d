import QtQuick
import Game

/// A tip for players. Put it into a panel with `isShowingTips`.
TipView {
    id: tip

    implicitHeight: hint.implicitHeight

    Label { id: hint; width: parent.width; outlined: true; persian: tip.text }
}
