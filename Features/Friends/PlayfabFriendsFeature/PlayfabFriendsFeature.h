#pragma once

#include "Features/Contexts.h"

/// Friends: who they are, how they come and go, and games with them.
struct PlayfabFriendsFeature : Feature {
    PlayfabFriendsFeature();
};

struct BlockingMiniFeature : Feature {
    BlockingMiniFeature();
};
/// Fetches the list, and makes it into entities.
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
struct GameInvitationMiniFeature : Feature {
    GameInvitationMiniFeature();
};
