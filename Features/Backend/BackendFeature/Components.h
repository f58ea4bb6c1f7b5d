#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>
#include <QString>

enum class MyCurrentBackend { Playfab, Nakama, NotConnection };

/// Marks the entity that holds the current back end's data.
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

/// On the `Backend`, `Playfab` and `NakamaEntity` entities: the studio's settings for all players, by key.
struct TitleData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the user data that the features have to apply, by key. On the `Playfab` and `NakamaEntity` entities: all user
/// data that this back end last reported.
struct UserData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the player's merged statistics, by name.
struct PlayerStatistics {
    using Kind = Core<>;
    QHash<QString, int> value;
};

/// On the `Backend` entity: the player's items, and the back end that listed them. Items from the alternative back end are marked as
/// PlayFab's.
struct BackendUserInventory {
    using Kind = Core<AnyEvent>;
    MyCurrentBackend Backend = MyCurrentBackend::Playfab;
    QList<PlayFab::ItemInstance> value;
};

/// Exists while merged values, a reward or a purchase are being applied to the profile. Saving the profile is delayed until then, so that
/// the change is saved completely or not at all.
struct ProfileChangePending {
    using Kind = Core<Unique>;
    int FramesLeft = 2;
};

/// Set once `SyncState::StartRun` has been called.
struct SyncHasStarted {
    using Kind = Core<Unique>;
};

/// PlayFab has rejected this name, so the player needs another one. Not created if the connection fails.
struct NameRefused {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
