#pragma once

#include "Features/Contexts.h"

/// The main menu is shown.
struct OnMainMenu {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// A round or game score screen is shown.
struct OnScoringSectionState {
    using Kind = Core<Unique, AnyEvent>;
};

/// The menu's opening animation has just ended.
struct MenuAnimationFinished {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// What the player is doing, as friends see it. The numbers are sent to the server.
enum class GamePagesToBrows {
    MainMenu = 1000,
    Collection,
    LootBox,
    Shop,
    InOfflineGame,
    InOnlineQM,
    InOnlineFM,
    InOnlineTM,
    InOnlineRM,
    ChatRoom,
    SearchingForMatch,
    RefreshingStatus,
    Profile,
    CheckingAchievements,
    PublicChatRoom,
    InOnlineVM,
};

struct WhatIsPlayerDoing {
    using Kind = Core<Unique>;
    GamePagesToBrows BrowsingPage = GamePagesToBrows::MainMenu;
};
