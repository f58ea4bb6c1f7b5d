import QtQuick
import Game

/// Covers its parent. A tap enlarges the image `target` in the middle of the screen, and another tap moves it back.
MouseArea {
    id: magnifier

    property Item target: parent
    property real magnifyCoef: 2
    property int duration: 300
    /// The angle of the enlarged image, in degrees.
    property real rotationOnMagnifying: 0
    property bool sparkles: false
    /// The overlay with the enlarged image, or null if the image isn't enlarged.
    property Item backdrop

    readonly property string name: String(target?.source).split("/").pop()

    signal magnifyFinished()

    anchors.fill: parent
    onClicked: {
        let scene = target;
        while (scene.parent.parent)
            scene = scene.parent;
        if (!backdrop)
            backdrop = largePicture.createObject(scene);
    }
    onVisibleChanged: if (!visible && backdrop) backdrop.destroy()
    // A list may destroy this item while the image is enlarged. The overlay would then stay on the screen and block all
    // taps.
    Component.onDestruction: backdrop?.destroy()

    Component {
        id: largePicture

        MouseArea {
            id: cover

            readonly property point startPosition: magnifier.target.mapToItem(parent, 0, 0)
            /// 0 if the image has its original size and position, 1 if it is fully enlarged in the middle of the
            /// screen.
            property real progress: 0

            objectName: "magnified"
            anchors.fill: parent
            Component.onCompleted: MagnifierLog.OnMagnify(magnifier.name)
            onClicked: {
                if (progress < 1)
                    return;
                MagnifierLog.OnUnMagnify(magnifier.name);
                back.start();
            }

            NumberAnimation on progress {
                to: 1
                duration: magnifier.duration
                easing.type: Easing.OutQuad
                onFinished: {
                    if (magnifier.sparkles)
                        sparks.Play();
                    magnifier.magnifyFinished();
                }
            }
            NumberAnimation { id: back; target: cover; property: "progress"; to: 0; duration: 200; onFinished: cover.destroy() }

            BackKey { onPressed: cover.clicked(null) }
            Rectangle { anchors.fill: parent; color: Theme.dimming; opacity: 0.92 * cover.progress }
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
                readonly property real zoom: 1 + (magnifier.magnifyCoef - 1) * cover.progress

                width: magnifier.target.width * zoom
                height: magnifier.target.height * zoom
                x: cover.startPosition.x * (1 - cover.progress) + (cover.width - width) / 2 * cover.progress
                y: cover.startPosition.y * (1 - cover.progress) + (cover.height - height) / 2 * cover.progress
                rotation: magnifier.rotationOnMagnifying * cover.progress
                antialiasing: true
                source: magnifier.target.source
                sourceSize.height: magnifier.target.height * magnifier.magnifyCoef
                fillMode: Image.PreserveAspectFit
            }
        }
    }
}
