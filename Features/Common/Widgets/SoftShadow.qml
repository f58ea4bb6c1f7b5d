import QtQuick

/// The shadow around a rounded sheet. Anchor it to fill the sheet.
BorderImage {
    readonly property int blur: 64

    anchors.margins: -blur
    anchors.topMargin: -blur / 2
    anchors.bottomMargin: -blur * 1.5
    source: "qrc:/Assets/Scenery/shadow.svg"
    border { left: 120; top: 120; right: 120; bottom: 120 }
}
