#pragma once

#include "Features/Contexts.h"
#include "Platform/NakamaRecords.h"

/// Asks for the login of `Nakama_V2Service`.
struct RequestNakamaAuthenticate {
    using Kind = Core<>;
};

/// Marks the entity of the Nakama login, which exists from its success on. It also gets Nakama's `TitleData`,
/// `UserData` and `PlayerStatistics`.
struct NakamaEntity {
    using Kind = Core<Unique>;
};

/// On the Nakama entity: the player's id there.
struct NakamaId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// On the Nakama entity. The client of this session is that of `Nakama_V2Service`.
struct NakamaLoginResult {
    using Kind = Core<>;
    Nakama::Session session;
};

/// On the Nakama entity: the login has succeeded.
struct NakamaAuthenticate {
    using Kind = Core<>;
};

/// Nakama is preferred to PlayFab.
struct NakamaPriority {
    using Kind = Core<Unique>;
};

/// The last list that the Nakama client has read, with friends of every state.
struct NakamaFriendList {
    using Kind = Core<Unique>;
    Nakama::ApiFriendList friendList;
};
