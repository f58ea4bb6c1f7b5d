import QtQuick
import Game

/// The scene of the game. It stays for as long as the application runs. Later ones lie above.
SceneCanvas {
    CommonWing {}

    CardTable { id: table; anchors.fill: parent }
    MainMenu { id: menu; anchors.fill: parent; headerAndFoooterAlwaysOnTopParent: floors.bars }

    TableWing { table: table; menu: menu }
    BackendWing {}
    AccountWing {}
    OnlineWing {}
    EconomyWing {}
    ProgressWing {}
    ProfileWing {}
    ChatWing {}
    FriendsWing {}
    PromotionWing {}
    ShellWing {}

    PanelPlaces { id: floors; anchors.fill: parent }
    Slot { name: "scene.top"; itemWidth: floors.width; itemHeight: floors.height }

    Particles { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
    AdMediator { anchors.fill: parent }
    GlobalPopUp { anchors.fill: parent }
}
