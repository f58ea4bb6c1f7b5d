#pragma once

#include "Features/Contexts.h"

/// Set while the main menu is open, even if the loading screen still covers it.
struct OnMainMenu {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Set from the end of a round or match until the next round or the return to the menu. The score screen isn't open yet during the first
/// second.
struct OnScoringSectionState {
    using Kind = Core<Unique, AnyEvent>;
};

struct MenuAnimationFinished {
    using Kind = Core<Unique, AnyEvent, DestroyedAfterFrame>;
};

/// The player's activity, which friends can see. These values are sent to the server, so don't change them.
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
