#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

#include <QHash>
#include <QString>

enum class MyCurrentBackend { Playfab, Nakama, NotConnection };

/// Marks the entity where features find data from the back ends.
struct Backend {
    using Kind = Core<Unique>;
};

/// The back ends that the player has logged in to. Set on the `Backend` entity after the first login to PlayFab or Nakama.
struct BackendAuthenticate {
    using Kind = Core<>;
    bool IsPlayFab = false;
    bool IsNakama = false;
};

/// The player's id on the current back end, or on the alternative one (see `PlayfabAlternativeService`) if no other is up. Set on the
/// `Backend` entity.
struct BackendId {
    using Kind = Core<AnyEvent>;
    QString id;
};

/// The studio's settings for all players, by key. Set on the `Backend`, `Playfab` and `NakamaEntity` entities.
struct TitleData {
    using Kind = Core<AnyEvent>;
    QHash<QString, QString> value;
};

/// The player's user data, by key. On a back end's own entity (`Playfab` or `NakamaEntity`), it contains all values that this back end
/// last reported. On the `Backend` entity, it contains the values for other features, without those that the profile already has.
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

/// The player's items, and the back end that they came from. Set on the `Backend` entity. The alternative back end (see
/// `PlayfabAlternativeService`) also counts as `Playfab`.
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

/// Set in the first frame, once the synchronisation of the player's data has started. If a system changes the profile earlier, the
/// synchronisation could undo the change.
struct SyncHasStarted {
    using Kind = Core<Unique>;
};

/// PlayFab has rejected this name, so the player needs another one. Not created if the connection fails.
struct NameRefused {
    using Kind = Core<DestroyedAfterFrame>;
    QString Name;
};
