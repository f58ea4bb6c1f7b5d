pragma Singleton
import QtQuick

/// The colours, sizes and animation times that scenes share.
QtObject {
    readonly property color night: "#0b2a2b"
    readonly property color felt: "#12494a"
    readonly property color feltLight: "#1c6a66"
    readonly property color panel: "#123a3c"
    readonly property color panelLight: "#195254"
    readonly property color panelEdge: "#2f7d77"
    readonly property color brass: "#e9b44c"
    readonly property color brassLight: "#ffd98a"
    readonly property color brassDark: "#a86f1c"
    readonly property color ivory: "#fff6e3"
    readonly property color ruby: "#c7384a"
    readonly property color rubyDark: "#85202f"
    readonly property color jade: "#1a7f53"
    readonly property color jadeDark: "#1a5f41"
    readonly property color sapphire: "#2c72b2"
    readonly property color sapphireDark: "#1c4d7e"
    readonly property color violet: "#9a6be0"
    readonly property color violetDark: "#452679"
    readonly property color sky: "#62c8f5"
    readonly property color idle: "#2c4a4b"
    readonly property color shade: "#b3061516"
    readonly property color bubble: "#071c1d"
    readonly property color dimming: "#031011"

    readonly property color text: ivory
    readonly property color textDim: "#c0dbd4"
    readonly property color textIdle: "#93aeaa"
    readonly property color textDark: "#3a2405"
    readonly property color textOutline: "#80061516"

    readonly property int smallSize: 32
    readonly property int textSize: 40
    readonly property int buttonSize: 46
    readonly property int titleSize: 60
    readonly property int heroSize: 120

    readonly property int radius: 36
    readonly property int sheetRadius: 56
    readonly property int sheetMargin: 56
    readonly property int margin: 48
    /// The size of a comfortable touch target, which is about 7 mm on a phone.
    readonly property int thumb: 120
    readonly property int gap: 24
    readonly property int headerHeight: 180
    readonly property int footerHeight: 176
    /// The height of the player's side of the table, with their hand, the hint and their captured cards. Use it as the
    /// `bottomInset` of panels that must not cover this area.
    readonly property int ownSideHeight: 954
    /// The position and the usual size of messages and notices, which are centred horizontally. At this size, they
    /// cover neither the table's round buttons, such as "Leave", nor the title of the result screen.
    readonly property rect noticePlace: Qt.rect(0, 6, 800, 132)

    /// Durations of animations, in milliseconds. `quick` is for reactions to a touch.
    readonly property int quick: 120
    readonly property int calm: 300
}
