#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"

#include <QHash>

/// The functions that read, merge and apply the player's data, such as coins and achievements. The Backend module can't access the
/// player's profile, so the Account module registers the functions:
///
///     static const SyncHooks::Registration playerSyncHooks({.ProfileValues = …, .HasUnsettledChanges = …, …});
struct SyncHooks {
    /// Returns the profile's values of this kind. `known` contains the values stored by `SyncState`, or is empty. The function can return
    /// a value from `known` if the profile's own value is missing or out of date.
    Json (*ProfileValues)(SyncState::Kind kind, const Json& known);
    /// Returns whether a request such as adding coins or unlocking an item hasn't been applied to the profile yet.
    bool (*HasUnsettledChanges)();

    /// Raises the profile's purchase total to the one in the merged statistics. Does nothing until both back ends have reported their user
    /// data. The user data itself needn't be applied here, because features read it from the `Backend` entity.
    void (*ApplyUserData)();
    /// Applies the merged statistics to the profile. Match counters can only decrease if `isForced` is true.
    void (*ApplyStatistics)(bool isForced);
    void (*ApplyLooks)(const Json& looks);

    /// Takes back the extra coins and gems for achievements that were rewarded twice: on this device (`local`) and in another installation
    /// (`remote`). `base` contains the last values that both had in common.
    void (*RevokeDoubleRewards)(const Json& remote, const Json& base, const Json& local);
    /// Merges a remote value with the local one, for example by adding the change made on this device since `base`. `base` is their last
    /// common value, or null if it isn't known.
    Json (*MergeValue)(const QString& name, const Json& remote, const Json& base, const Json& local);

    // These convert statistics to and from the form in which they are merged.

    Json (*ToMergeable)(QHash<QString, int> statistics);
    QHash<QString, int> (*FromMergeable)(const Json& values);

    struct Registration {
        explicit Registration(const SyncHooks& answers);
    };
};

inline SyncHooks syncHooks;

inline SyncHooks::Registration::Registration(const SyncHooks& answers)
{
    syncHooks = answers;
}
