import QtQuick
import Game

/// A less prominent button, for the secondary choice.
PushButton {
    face: Theme.feltLight
    edge: Theme.night
    ink: Theme.text
}
