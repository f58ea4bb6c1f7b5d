#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

/// Marks the entity of the PlayFab login.
struct Playfab {
    using Kind = Core<Unique>;
};

/// On the `Playfab` entity: the alternative back end over the realtime server has logged the player in.
struct VlBackendAuthenticated {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity: its login has succeeded. It stays.
struct PlayfabAuthenticate {
    using Kind = Core<AnyEvent>;
};

/// On the `Playfab` entity: the player's id there, or that of the alternative back end.
struct PlayfabId {
    using Kind = Core<AnyEvent>;
    QString value;
};

/// On the `Playfab` entity. Never log it.
struct PlayfabEntityToken {
    using Kind = Core<>;
    QString value;
};

/// On the `Playfab` entity: whether the login has made the account.
struct PlayfabNewPlayer {
    using Kind = Core<>;
    bool value = false;
};

/// Asks for a login, which brings all of the player's data.
struct RequestPlayfabDeviceAuthenticate {
    using Kind = Game<>;
};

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

// The profile on its way from and to the back ends.

/// User data has come and is still to be read.
struct RecievePlayfabUserData {
    using Kind = Core<Unique>;
};

struct UploadingDataToServerStarted {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UploadingDataToServerFinished {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
struct UploadingDataToServerFailed {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
