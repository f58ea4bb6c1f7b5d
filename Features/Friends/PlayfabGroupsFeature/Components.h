#pragma once

#include "Features/Contexts.h"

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
