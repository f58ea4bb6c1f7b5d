#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

// What the administrators have to say.

/// The player is shut out until then.
struct Ban {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
};

/// The UNIX time at which a mute ends, until the server's clock can be held against it.
struct FreedomTime {
    using Kind = Core<Unique>;
    int value = 0;
};

/// To all players: a number, "-", the text, "|" and the version that it is meant for.
struct ServerMessageRecieved {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Value;
};

/// To this player: a number, "-" and the text.
struct ClientMessageRecieved {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString Value;
};

enum class GrantedType { Credit, LootBox, Gift };

/// A present for the player.
struct GrantedRecieved {
    using Kind = Core<AnyEvent>;
    GrantedType Type = GrantedType::Credit;
    int Amount = 0;
};

/// A newer version must be installed, or can be. They come anew with every load of the title data.
struct ForceUpdate {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
struct OptionalUpdate {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};

/// This version is no longer served.
struct UnderMinumumVersion {
    using Kind = Core<Unique, AnyEvent>;
};
