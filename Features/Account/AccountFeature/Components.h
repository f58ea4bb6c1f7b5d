#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

// Bans, mutes, messages, rewards and updates

struct Ban {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
};

/// The earliest time at which a mute can be over, as a Unix timestamp (see `ForceMute::FreedomTime`). Stored if the mute is over by the
/// device's clock, and checked when the server's time is known.
struct FreedomTime {
    using Kind = Core<Unique>;
    int value = 0;
};

/// A message from the administrators to all players, such as "12-Hello|v2.4.1": a serial number, the text and the target version ("v0" for
/// all versions).
struct ServerMessageRecieved {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Value;
};

/// A message from the administrators to this player, such as "12-Hello" (serial number 12).
struct ClientMessageRecieved {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Value;
};

enum class GrantedType { Credit, LootBox, Gift };

/// A reward granted by the administrators.
struct GrantedRecieved {
    using Kind = Core<AnyEvent>;
    GrantedType Type = GrantedType::Credit;
    int Amount = 0;
};

/// A newer version is available and must be installed.
struct ForceUpdate {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
/// A newer version is available, but not required. Like `ForceUpdate`, this can be created again after a later login.
struct OptionalUpdate {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// The installed version is no longer supported.
struct UnderMinumumVersion {
    using Kind = Core<Unique, AnyEvent>;
};
