#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// Creating and joining groups, inviting players, leaving, and removing members. The loading overlay is shown during each change.
namespace GroupChanges {

void ProcessOnCreateGroupClickedSystem(CoreEntity request);
/// Settles the payment for a group whose creation was never confirmed. Returns true if `listing`, the player's current groups, contains
/// that group. Otherwise, refunds the gems. If there is no such payment, does nothing and returns false.
bool ConfirmOrRefundPaidGroup(const PlayFab::ListMembershipResponse& listing);
/// Invites the player in the first request. Other requests in the same frame are ignored.
void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests);
void AnswerGroupInviteSystem(CoreEntity request);
void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request);
void ProcessOnLeaveMyCurrentGroupClickedSystem();

} // namespace GroupChanges
