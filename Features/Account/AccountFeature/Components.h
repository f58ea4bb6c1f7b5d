#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

// Bans, mutes, messages, rewards and updates

struct Ban {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
};

/// A Unix timestamp for checking a mute that is over according to the device's clock. If the server's time turns out to be earlier, the
/// player is muted again (see `ForceMute::FreedomTime`).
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
