import QtQuick
import Game

/// The button of the lesser choice.
PushButton {
    face: Theme.feltLight
    edge: Theme.night
    ink: Theme.text
}
