/*
 * Declares the friends feature and the parts it is built from. Each type adds nothing to `Feature`
 * but a constructor, so a part can be defined in its own source file, as the one for removing
 * friends is.
 */
#pragma once

#include "Features/Contexts.h"

struct PlayfabFriendsFeature : Feature {
    PlayfabFriendsFeature();
};

struct BlockingMiniFeature : Feature {
    BlockingMiniFeature();
};
struct FriendsListMiniFeature : Feature {
    FriendsListMiniFeature();
};
/// Friend requests to and from the opponent of a match.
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
