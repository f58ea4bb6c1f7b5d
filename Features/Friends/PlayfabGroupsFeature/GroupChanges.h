#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// Creating and joining groups, inviting players, leaving, and removing members. The loading overlay is shown during each change.
namespace GroupChanges {

void ProcessOnCreateGroupClickedSystem(CoreEntity request);
/// Settles the payment for a group whose creation was never confirmed. `listing` contains the player's current groups.
///
/// - If the paid group is listed, returns true.
/// - If the paid group isn't listed, refunds the gems and returns false.
/// - If there is no such payment, returns false.
bool ConfirmOrRefundPaidGroup(const PlayFab::ListMembershipResponse& listing);
/// Invites the player named in the first request. Ignores other requests in the same frame.
void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests);
void AnswerGroupInviteSystem(CoreEntity request);
void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request);
void ProcessOnLeaveMyCurrentGroupClickedSystem();

} // namespace GroupChanges
