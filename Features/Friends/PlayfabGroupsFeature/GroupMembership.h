#pragma once

#include "Features/Friends/PlayfabGroupsFeature/Components.h"

#include <vector>

/// Keeps the group's name and members up to date, or the invitations if the player isn't in a group.
namespace GroupMembership {

void GetGroupDataWithPlayfabAuthenticateSystem();
void ProcessOnGroupsButtonClickedSystem();
void RefreshGroupData_AKAMainGroupsSystem();
void ReloadChangedGroupSystem();
void LoadNewInvitationsSystem();
void CreateAndRemoveGroupInvitesSystem(const std::vector<CoreEntity>& listings);
void CreateAndRemoveYouHaveGroupInvitationSystem();

} // namespace GroupMembership
