import QtQuick
import Game

/// A short text that is shown over a row for three seconds.
Loader {
    id: note

    property real widest
    property var words

    function show(newWords) {
        words = newWords;
        time.restart();
    }

    function hide() { time.stop() }

    active: time.running

    Timer { id: time; interval: 3000 }

    sourceComponent: Rectangle {
        width: label.width * label.scale + 40
        height: 64
        radius: 20
        color: Theme.ivory

        Label {
            id: label

            anchors.centerIn: parent
            scale: Math.min(1, (note.widest - 40) / width)
            words: note.words
            fontSize: 30
            color: Theme.textDark
        }
    }
}
