#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QString>

/// The group that the player is in. He hears its room from then on.
struct CurrentGroupData {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString Name;
};

/// On the entity of a group or a player: the key by which PlayFab's calls about groups know it.
struct AttachedEntityKey {
    using Kind = Core<>;
    PlayFab::EntityKey entityKey;
};

enum class GroupStatus { NotInGroup, InGroup };

/// Whether the player is in a group. The list of members is loaded each time that this is set to `InGroup`.
struct PlayfabGroupStatus {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    GroupStatus Status = GroupStatus::NotInGroup;
};

/// In gems. Without it no group can be founded.
struct PlayfabGroupCreationCost {
    using Kind = Core<Unique, AnyEvent>;
    int price = 0;
};

/// What is new about groups.
struct GroupsNotification {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    bool Invitation = false;
    bool Chat = false;
    bool RequestToJoin = false;
};

struct OnGroupsPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// A row of the group's room. `ChatRoomFeature` makes them.
struct GetGroupChatMessage : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// Beside `OpponentMetaData`: the group that the opponent belongs to.
struct OpponentTeamName {
    using Kind = Core<AnyEvent>;
    QString TeamName;
};

// A member is one entity, until the roster is loaded again. Like a friend he has a `FriendPresence`.

struct RosterElement {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// At PlayFab.
    QString Id;
    /// At the chat relay: the id on the current back end.
    QString ChatId;
};
struct GroupElementRank {
    using Kind = Core<>;
    QString Role;
};
struct GroupElementProfile {
    using Kind = Core<AnyEvent>;
    QString DisplayName;
    /// The ids of avatar, title and border, joined by "|".
    QString AvatarUrl;
};
/// The profile has come since the player last refreshed the group. Nobody asks for it again until the next refresh.
struct HasFreshProfile {
    using Kind = Core<>;
};

// Invitations to the player.

struct PlayfabGroupInvites {
    using Kind = Core<Unique, AnyEvent>;
    QList<PlayFab::GroupInvitation> InviteList;
};
struct NoGroupInvitations {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// An invitation that the player has not answered.
struct GroupInvite {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    PlayFab::GroupInvitation invitaion;
    QString GroupName = "?";
    QString SenderName = "?";
};

// Requests.

/// Loads the page of groups, behind the overlay.
struct OnGroupsButtonClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
/// Loads the group and its roster, quietly.
struct RefreshGroupsData {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnCreateGroupClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
/// Invites a player to the group. The id is his at PlayFab, or at the current back end.
struct SendInvitationToThisPlayfabId {
    using Kind = Core<DestroyedAfterFrame>;
    QString Id;
};
/// It has reached PlayFab.
struct GroupInvitationSent {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Id;
};
struct OnGroupInviteAnswered {
    using Kind = Core<DestroyedAfterFrame>;
    CoreEntity Invite;
    bool IsAccepted = false;
};
struct OnLeaveMyCurrentGroupClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnRemovePlayerFromGroupClicked {
    using Kind = Core<DestroyedAfterFrame>;
    PlayFab::EntityKey PlayerEntity;
    PlayFab::EntityKey GroupEntity;
};
/// Beside the player's `AttachedEntityKey`. It lasts for as long as the profile is shown.
struct OpenSharedRosterElementProfile {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString playfabId;
    /// What games, blocks and gifts know the player by.
    QString ChatId;
};
