import QtQuick
import Game

/// Animations that play in front of the menu and its windows when the player taps the festival button.
Item {
    id: show

    required property CurrentFestivalView view

    ParticleEffect {
        id: shower

        x: show.width / 2
        y: show.height * 0.7
        speed: 2500
        spread: 35
        gravity: 1700
        duration: 3

        Repeater {
            model: show.view.drawing !== "" ? 36 : 0

            Image { width: 60 + index % 3 * 24; height: width; source: show.view.drawing + "-motif.svg"; sourceSize: Qt.size(width, height) }
        }
    }

    Image {
        id: santa
        visible: flight.running
        source: visible ? "qrc:/Assets/Festivals/santa.svg" : ""
        sourceSize.width: 720
        rotation: -8
    }
    ParallelAnimation {
        id: flight

        NumberAnimation { target: santa; property: "x"; from: -720; to: show.width; duration: 5000 }
        NumberAnimation {
            target: santa
            property: "y"
            from: show.height * 0.2
            to: show.height * 0.04
            duration: 5000
            easing.type: Easing.InOutSine
        }
    }

    Image {
        id: ghost
        anchors.centerIn: parent
        visible: haunting.running
        source: visible ? "qrc:/Assets/Festivals/ghost.svg" : ""
        sourceSize.width: 600
    }
    ParallelAnimation {
        id: haunting

        NumberAnimation { target: ghost; property: "scale"; from: 0; to: 5; duration: 2000 }
        NumberAnimation { target: ghost; property: "opacity"; from: 1; to: 0; duration: 2000 }
    }

    Connections {
        target: show.view

        function onCelebrated() { shower.Play(); }
        function onSantaFlew() { flight.restart(); }
        function onGhostRose() { haunting.restart(); }
    }
}
