/*
 * Registers a feature through a static object and composes it from six smaller features, each
 * constructed and added in the order listed here.
 */
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"

#include "Features/AllFeature.h"

static const AllFeature::Registration<PlayfabFriendsFeature> registration;

PlayfabFriendsFeature::PlayfabFriendsFeature() : Feature("PlayfabFriendsFeature")
{
    Add(BlockingMiniFeature());
    Add(FriendsListMiniFeature());
    Add(IngameRequestMiniFeature());
    Add(AddingFriendMiniFeature());
    Add(RemoveFriendsMiniFeature());
    Add(GameInvitationMiniFeature());
}
