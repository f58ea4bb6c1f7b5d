#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// Creating and joining groups, inviting players, leaving, and removing members. The loading overlay is shown during each change.
namespace GroupChanges {

void ProcessOnCreateGroupClickedSystem(CoreEntity request);
/// Settles the payment for a group whose creation was never confirmed. Returns true if `listing`, the player's current groups, contains
/// that group. Otherwise, refunds the gems and returns false. Also returns false if there is no such payment.
bool ConfirmOrRefundPaidGroup(const PlayFab::ListMembershipResponse& listing);
/// Invites the player named in the first request. Ignores other requests in the same frame.
void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests);
void AnswerGroupInviteSystem(CoreEntity request);
void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request);
void ProcessOnLeaveMyCurrentGroupClickedSystem();

} // namespace GroupChanges
