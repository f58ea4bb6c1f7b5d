#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>
#include <QString>

enum class MyCurrentBackend { Playfab, Nakama, NotConnection };

/// Marks the entity that holds the back ends' data for the features.
struct Backend {
    using Kind = Core<Unique>;
};

/// On the `Backend` entity after the first login to PlayFab or Nakama: whether each of them has logged the player in.
struct BackendAuthenticate {
    using Kind = Core<>;
    bool IsPlayFab = false;
    bool IsNakama = false;
};

/// On the `Backend` entity: the player's id at the back end in use.
struct BackendId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// On the `Backend`, `Playfab` and `NakamaEntity` entities: the studio's settings for all players, by key.
struct TitleData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the latest user data for the features to apply, by key. On the `Playfab` and `NakamaEntity` entities: all user
/// data that this back end last reported.
struct UserData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// On the `Backend` entity: the player's statistics, by name, after a back end's values have been merged with those on this device. Later
/// changes on this device aren't included.
struct PlayerStatistics {
    using Kind = Core<>;
    QHash<QString, int> value;
};

/// On the `Backend` entity: the player's items, and the back end that listed them. Items from the alternative back end (see
/// `PlayfabAlternativeService`) are marked as PlayFab's.
struct BackendUserInventory {
    using Kind = Core<AnyEvent>;
    MyCurrentBackend Backend = MyCurrentBackend::Playfab;
    QList<PlayFab::ItemInstance> value;
};

/// Exists while related changes to the profile are being applied, such as values merged from a back end, or a purchase and its price. It
/// delays saving the preferences, so that these changes are saved or lost together.
struct ProfileChangePending {
    using Kind = Core<Unique>;
    int FramesLeft = 2;
};

/// Set in the first frame, after the synchronisation has compared the profile with the values that it stored in the last run. If a system
/// changed the profile earlier, the change could be mistaken for a loss of preferences, and be undone.
struct SyncHasStarted {
    using Kind = Core<Unique>;
};

/// PlayFab has rejected this name, so the player needs another one. Not created if the connection fails.
struct NameRefused {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
