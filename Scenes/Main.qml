import QtQuick
import Game

/// The main scene, which exists until the application ends. Later items are drawn above earlier ones.
SceneCanvas {
    CommonModule {}

    CardTable { id: table; anchors.fill: parent }
    MainMenu { id: menu; anchors.fill: parent; headerAndFoooterAlwaysOnTopParent: panelPlaces.bars }

    TableModule { table: table; menu: menu }
    BackendModule {}
    AccountModule {}
    OnlineModule {}
    EconomyModule {}
    ProgressModule {}
    ProfileModule {}
    ChatModule {}
    FriendsModule {}
    PromotionModule {}
    ShellModule {}

    PanelPlaces { id: panelPlaces; anchors.fill: parent }
    Slot { name: "scene.top"; itemWidth: panelPlaces.width; itemHeight: panelPlaces.height }

    Particles { anchors.fill: parent }
    GlobalLoadingOverlay { anchors.fill: parent }
    AdMediator { anchors.fill: parent }
    GlobalPopUp { anchors.fill: parent }
}
