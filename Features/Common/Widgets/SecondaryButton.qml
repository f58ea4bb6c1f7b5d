import QtQuick
import Game

PushButton {
    face: Theme.feltLight
    edge: Theme.night
    ink: Theme.text
}
