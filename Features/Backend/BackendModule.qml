import QtQuick
import Game

/// The clients of the back ends.
Item {
    anchors.fill: parent

    PlayFabClientAPI {}
    Nakama_V2Service {}
    PlayfabAlternativeService {}
}
