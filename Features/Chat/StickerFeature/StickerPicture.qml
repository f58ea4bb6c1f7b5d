import QtQuick
import Game

/// Displays a sticker, or nothing if `stickerId` is unknown. An animated sticker only plays while it is visible. The
/// animation consists of two images that move separately.
Item {
    id: sticker

    property int stickerId: -1
    /// If false, an animated sticker doesn't move.
    property bool plays: true
    /// Whether the images are loaded in the background, like those of a `Portrait`.
    property bool asynchronous: false

    readonly property var look: Stickers.LookOf(stickerId)
    readonly property bool moves: plays && visible && (look.isMoving ?? false)
    /// The progress of the animation, from 0 to 1 in each cycle.
    property real phase: 0

    /// The motions of the two images that make up an animated sticker. For example, "giggle-body.svg" shakes and
    /// "giggle-part.svg" pulses.
    readonly property var motions: ({
        "giggle": ["shake", "pulse"],
        "sob": ["bounce", "fall"],
        "fume": ["shake", "rise"],
        "smitten": ["sway", "pulse"],
        "wave": ["", "sway"],
        "snore": ["pulse", "rise"],
        "party": ["bounce", "fall"],
        "dizzy": ["sway", "spin"],
        "champion": ["bounce", "pulse"],
        "blaze": ["pulse", "sway"],
        "jackpot": ["sway", "fall"],
        "present": ["bounce", "fall"],
        "lantern": ["sway", "pulse"],
        "goldfish": ["sway", "rise"],
        "balloon": ["sway", "fall"],
        "icecream": ["pulse", "fall"],
    })

    component Layer: Image {
        required property string part
        required property string motion
        readonly property real swing: Math.sin(2 * Math.PI * sticker.phase)
        readonly property real drift: motion === "fall" ? 1 : motion === "rise" ? -1 : 0

        width: sticker.width
        height: sticker.height
        source: String(sticker.look.picture).replace(".svg", `-${part}.svg`)
        sourceSize.height: whole.sourceSize.height
        fillMode: Image.PreserveAspectFit
        asynchronous: sticker.asynchronous
        x: motion === "shake" ? width * 0.018 * Math.sin(12 * Math.PI * sticker.phase) : 0
        y: height * (motion === "bounce" ? 0.02 - 0.06 * Math.abs(swing) : 0.16 * drift * (sticker.phase - 0.5))
        scale: motion === "pulse" ? 1 + 0.06 * swing : 1
        rotation: motion === "spin" ? 360 * sticker.phase : motion === "sway" ? 8 * swing : 0
        opacity: drift === 0 ? 1 : Math.min(1, 2.5 * Math.sin(Math.PI * sticker.phase))
    }

    implicitWidth: 230
    implicitHeight: 230
    Accessible.role: Accessible.Graphic
    Accessible.name: ({ persian: "استیکر ", english: "sticker ", arabic: "ملصق " })[Language.name] + stickerId

    NumberAnimation on phase { from: 0; to: 1; duration: 1200; loops: Animation.Infinite; running: sticker.moves }

    Image {
        id: whole

        anchors.fill: parent
        visible: !sticker.moves
        source: sticker.look.picture ?? ""
        sourceSize.height: sticker.height > 260 ? 512 : 256
        fillMode: Image.PreserveAspectFit
        asynchronous: sticker.asynchronous
    }

    Loader {
        active: sticker.moves
        sourceComponent: Item {
            readonly property var motions: sticker.motions[sticker.look.name] ?? ["", ""]

            Layer { part: "body"; motion: parent.motions[0] }
            Layer { part: "part"; motion: parent.motions[1] }
        }
    }
}
