import QtQuick
import Game

Item {
    anchors.fill: parent

    PlayFabClientAPI {}
    Nakama_V2Service {}
    PlayfabAlternativeService {}
}
