#pragma once

#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QString>

/// Beside `OpponentMetaData`: the group that the opponent belongs to.
struct OpponentTeamName {
    using Kind = Core<AnyEvent>;
    QString TeamName;
};

/// The group that the player is in.
struct CurrentGroupData {
    using Kind = Core<Unique, AnyEvent>;
    QString Name;
};

/// A member of the player's group.
struct RosterElement {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString Id;
};

/// On a member: as `FriendStatus`.
struct GroupElementStatus {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// A row of the group's room, beside its `Index`. `ChatRoomFeature` makes them.
struct GetGroupChatMessage : RoomMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// An invitation that the player has not answered.
struct GroupInvite {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    PlayFab::GroupInvitation invitaion;
};

/// What is new about groups.
struct GroupsNotification {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    bool Invitation = false;
    bool Chat = false;
    bool RequestToJoin = false;
};
