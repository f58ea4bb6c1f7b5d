#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>
#include <QString>

enum class MyCurrentBackend { Playfab, Nakama, NotConnection };

/// Marks the one entity that carries what the back end knows of the player.
struct Backend {
    using Kind = Core<Unique>;
};

/// On the back-end entity: a back end has logged the player in.
struct BackendAuthenticate {
    using Kind = Core<>;
    bool IsPlayFab = false;
    bool IsNakama = false;
};

/// On the back-end entity: the player's id there.
struct BackendId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// On the back-end entity: the settings of the game, by their keys.
struct TitleData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the back-end entity: what is stored for the player, by its keys.
struct UserData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the back-end entity: the player's statistics there, by their names.
struct PlayerStatistics {
    using Kind = Core<>;
    QHash<QString, int> value;
};

/// On the back-end entity: the items that the player owns, and who has listed them.
struct BackendUserInventory {
    using Kind = Core<AnyEvent>;
    MyCurrentBackend Backend = MyCurrentBackend::Playfab;
    QList<PlayFab::ItemInstance> value;
};

/// Merged values or a purchase aren't fully applied to the profile yet. Nothing is saved until then, so all of it is saved or none.
struct ProfileChangePending {
    using Kind = Core<Unique>;
    int FramesLeft = 2;
};

/// `SyncState::StartRun` was called.
struct SyncHasStarted {
    using Kind = Core<Unique>;
};

/// PlayFab has refused this name. It is asked again only after a failed connection.
struct NameRefused {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
