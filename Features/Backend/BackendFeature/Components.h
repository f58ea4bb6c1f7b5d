#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>
#include <QString>

enum class MyCurrentBackend { Playfab, Nakama, NotConnection };

/// Marks the entity with the data of the current back end.
struct Backend {
    using Kind = Core<Unique>;
};

/// On the `Backend` entity after the first login: whether PlayFab and Nakama have logged the player in.
struct BackendAuthenticate {
    using Kind = Core<>;
    bool IsPlayFab = false;
    bool IsNakama = false;
};

/// On the `Backend` entity: the player's id at the current back end.
struct BackendId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// On the `Backend` entity and on those of the logins: the studio's settings for all players, by key.
struct TitleData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the user data that the features have to apply, by key. On the entities of the logins: all user data of that
/// back end.
struct UserData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the player's merged statistics, by name.
struct PlayerStatistics {
    using Kind = Core<>;
    QHash<QString, int> value;
};

/// On the `Backend` entity: the player's items, and the back end that listed them.
struct BackendUserInventory {
    using Kind = Core<AnyEvent>;
    MyCurrentBackend Backend = MyCurrentBackend::Playfab;
    QList<PlayFab::ItemInstance> value;
};

/// Exists while merged values, a reward or a purchase aren't fully applied to the profile. The profile isn't saved until then, so that the
/// change is saved completely or not at all.
struct ProfileChangePending {
    using Kind = Core<Unique>;
    int FramesLeft = 2;
};

/// Set once `SyncState::StartRun` has been called.
struct SyncHasStarted {
    using Kind = Core<Unique>;
};

/// PlayFab has rejected this name, so the player needs another one. Connection failures don't create this component.
struct NameRefused {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
