#pragma once

#include "Features/Contexts.h"
#include "Platform/NakamaRecords.h"

struct RequestNakamaAuthenticate {
    using Kind = Core<>;
};

/// Marks the entity that holds the Nakama login, and Nakama's `TitleData` and `UserData`. The first successful login creates this entity.
struct NakamaEntity {
    using Kind = Core<Unique>;
};

/// The player's Nakama id. Set on the `NakamaEntity`.
struct NakamaId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// The session that the login returned. `Nakama::Client` may have renewed it since. Set on the `NakamaEntity`.
struct NakamaLoginResult {
    using Kind = Core<>;
    Nakama::Session session;
};

/// Marks the `NakamaEntity` after a successful login.
struct NakamaAuthenticate {
    using Kind = Core<>;
};

/// Makes Nakama the preferred back end.
struct NakamaPriority {
    using Kind = Core<Unique>;
};

/// The player's friend list from Nakama. It also includes pending friend requests and blocked players.
struct NakamaFriendList {
    using Kind = Core<Unique>;
    Nakama::ApiFriendList friendList;
};
