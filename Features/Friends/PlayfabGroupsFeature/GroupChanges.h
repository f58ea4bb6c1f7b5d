#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// Founding, inviting, joining, leaving and removing. Each checks with PlayFab step by step, behind the overlay.
namespace GroupChanges {

void ProcessOnCreateGroupClickedSystem(CoreEntity request);
/// Ends a founding that was paid for and never confirmed, by the player's own listing. Says whether that group exists;
/// if it does not, the gems come back.
bool ConfirmOrRefundPaidGroup(const PlayFab::ListMembershipResponse& listing);
/// Only the first of a frame.
void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests);
void AnswerGroupInviteSystem(CoreEntity request);
void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request);
void ProcessOnLeaveMyCurrentGroupClickedSystem();

} // namespace GroupChanges
