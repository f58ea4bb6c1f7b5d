import QtQuick
import Game

/// Fills a picture. A tap flies it to the middle of the screen, large, and another one puts it back.
MouseArea {
    id: magnifier

    property Item target: parent
    property real magnifyCoef: 2
    property int duration: 300
    /// The angle at which it stands in the middle, and whether sparks greet it there.
    property real rotationOnMagnifying: 0
    property bool sparkles: false
    /// Null while the picture is in its place.
    property Item backdrop

    readonly property string name: String(target?.source).split("/").pop()

    signal magnifyFinished()

    anchors.fill: parent
    onClicked: {
        let scene = target;
        while (scene.parent.parent)
            scene = scene.parent;
        if (!backdrop)
            backdrop = flight.createObject(scene);
    }
    onVisibleChanged: if (!visible && backdrop) backdrop.destroy()
    // A list may drop the picture. Left behind, the backdrop would take every tap and answer none.
    Component.onDestruction: backdrop?.destroy()

    Component {
        id: flight

        MouseArea {
            id: cover

            readonly property point home: magnifier.target.mapToItem(parent, 0, 0)
            /// From 0 in its place to 1 in the middle.
            property real way: 0

            objectName: "magnified"
            anchors.fill: parent
            Component.onCompleted: MagnifierLog.OnMagnify(magnifier.name)
            onClicked: {
                if (way < 1)
                    return;
                MagnifierLog.OnUnMagnify(magnifier.name);
                back.start();
            }

            NumberAnimation on way {
                to: 1
                duration: magnifier.duration
                easing.type: Easing.OutQuad
                onFinished: {
                    if (magnifier.sparkles)
                        sparks.Play();
                    magnifier.magnifyFinished();
                }
            }
            NumberAnimation { id: back; target: cover; property: "way"; to: 0; duration: 200; onFinished: cover.destroy() }

            BackKey { onPressed: cover.clicked(null) }
            Rectangle { anchors.fill: parent; color: Theme.dimming; opacity: 0.92 * cover.way }
            Burst {
                id: sparks
                x: cover.width / 2
                y: cover.height / 2
                count: magnifier.sparkles ? 40 : 0
                speed: 1500
                gravity: 300
                duration: 1.2
            }

            Image {
                readonly property real zoom: 1 + (magnifier.magnifyCoef - 1) * cover.way

                width: magnifier.target.width * zoom
                height: magnifier.target.height * zoom
                x: cover.home.x * (1 - cover.way) + (cover.width - width) / 2 * cover.way
                y: cover.home.y * (1 - cover.way) + (cover.height - height) / 2 * cover.way
                rotation: magnifier.rotationOnMagnifying * cover.way
                antialiasing: true
                source: magnifier.target.source
                sourceSize.height: magnifier.target.height * magnifier.magnifyCoef
                fillMode: Image.PreserveAspectFit
            }
        }
    }
}
