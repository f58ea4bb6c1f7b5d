#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QString>

/// The player's group. Setting it subscribes the player to the group's chat room.
struct CurrentGroupData {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString Name;
};

/// Identifies a group or a player in PlayFab's group API. Set on the entity of the group or the player.
struct AttachedEntityKey {
    using Kind = Core<>;
    PlayFab::EntityKey entityKey;
};

enum class GroupStatus { NotInGroup, InGroup };

/// Whether the groups page shows a group. To check whether the player is in a group, use `CurrentGroupData` instead. Setting `InGroup`
/// reloads the group's members.
struct PlayfabGroupStatus {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    GroupStatus Status = GroupStatus::NotInGroup;
};

/// The price of creating a group, in gems. Without this component, no group can be created.
struct PlayfabGroupCreationCost {
    using Kind = Core<Unique, AnyEvent>;
    int price = 0;
};

/// The types of group notifications that the player has received since the application started. Each notification replaces this component,
/// even if no value changes, so that its listeners are called.
struct GroupsNotification {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    bool Invitation = false;
    bool Chat = false;
    bool RequestToJoin = false;
};

struct OnGroupsPanel {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// A message in the group's room. `ChatRoomFeature` creates it.
struct GetGroupChatMessage : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// The name of the opponent's group. Set on the entity with `OpponentMetaData`.
struct OpponentTeamName {
    using Kind = Core<AnyEvent>;
    QString TeamName;
};

// Each loaded member of the group is one entity. Loading the members again replaces these entities. Like a friend, a member has a
// `FriendPresence`.

struct RosterElement {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    /// The member's id on PlayFab.
    QString Id;
    /// The member's id on the current back end, which the chat relay uses. If it isn't known, this is the same as `Id`.
    QString ChatId;
};
struct GroupElementRank {
    using Kind = Core<>;
    QString Role;
};
struct GroupElementProfile {
    using Kind = Core<AnyEvent>;
    QString DisplayName;
    /// The ids of the member's avatar, title and border, joined by "|".
    QString AvatarUrl;
};
/// Set once the member's profile is loaded, so that reloading the members doesn't reload the profile. `RefreshGroupsData` removes this
/// component.
struct HasFreshProfile {
    using Kind = Core<>;
};

// Invitations to a group

struct PlayfabGroupInvites {
    using Kind = Core<Unique, AnyEvent>;
    QList<PlayFab::GroupInvitation> InviteList;
};
struct NoGroupInvitations {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
/// An invitation that the player hasn't answered yet.
struct GroupInvite {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    PlayFab::GroupInvitation invitaion;
    QString GroupName = "?";
    QString SenderName = "?";
};

// Requests and events

/// Loads the groups page while showing the loading overlay.
struct OnGroupsButtonClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
/// Reloads the group and its members in the background.
struct RefreshGroupsData {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnCreateGroupClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
/// Invites a player to the group. `Id` is their id on either back end.
struct SendInvitationToThisPlayfabId {
    using Kind = Core<DestroyedAfterFrame>;
    QString Id;
};
/// Created once PlayFab confirms that the invitation was sent.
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
/// Shows a player's profile until this entity is destroyed. The entity also has the player's `AttachedEntityKey`.
struct OpenSharedRosterElementProfile {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString playfabId;
    /// The player's id for game invitations, blocks and gifts.
    QString ChatId;
};
