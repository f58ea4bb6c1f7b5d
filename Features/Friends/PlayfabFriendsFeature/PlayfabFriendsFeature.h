#pragma once

#include "Features/Contexts.h"

/// Friends: who they are, how they come and go, and games with them.
struct PlayfabFriendsFeature : Feature {
    PlayfabFriendsFeature();
};

struct BlockingMiniFeature : Feature {
    BlockingMiniFeature();
};
/// Fetches the list.
struct FriendsListMiniFeature : Feature {
    FriendsListMiniFeature();
};
/// Friendship with the opponent of a match.
struct IngameRequestMiniFeature : Feature {
    IngameRequestMiniFeature();
};
struct AddingFriendMiniFeature : Feature {
    AddingFriendMiniFeature();
};
struct RemoveFriendsMiniFeature : Feature {
    RemoveFriendsMiniFeature();
};
/// Makes the list into entities.
struct MainFriendMiniFeature : Feature {
    MainFriendMiniFeature();
};
struct GameInvitationMiniFeature : Feature {
    GameInvitationMiniFeature();
};
