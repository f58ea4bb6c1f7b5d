#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

#include <vector>

/// Keeps the player's picture of the group up to date: its name and its members, or else the invitations.
namespace GroupMembership {

void GetGroupDataWithPlayfabAuthenticateSystem();
void ProcessOnGroupsButtonClickedSystem();
void RefreshGroupData_AKAMainGroupsSystem();
void ReloadChangedGroupSystem();
void LoadNewInvitationsSystem();
void CreateAndRemoveGroupInvitesSystem(const std::vector<CoreEntity>& listings);
void CreateAndRemoveYouHaveGroupInvitationSystem();

} // namespace GroupMembership
