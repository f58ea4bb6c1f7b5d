#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"

#include <QHash>

/// The functions with which `AccountSync` and `SyncState` read, merge and apply the player's values. The module that knows the values
/// registers them:
///
///     static const SyncHooks::Registration playerSyncHooks({.ProfileValues = …, .HasUnsettledChanges = …, …});
struct SyncHooks {
    /// Returns all values of the profile. Where the profile may be out of date, it returns the known ones.
    Json (*ProfileValues)(SyncState::Kind kind, const Json& known);
    /// Returns whether a change of the profile has been requested but isn't applied yet.
    bool (*HasUnsettledChanges)();

    /// The features read most user data from the back-end entity. This applies the rest.
    void (*ApplyUserData)();
    /// Counters only grow, unless the statistics are forced.
    void (*ApplyStatistics)(bool isForced);
    void (*ApplyLooks)(const Json& looks);

    /// Takes back rewards that the player has got both here and in another installation since `base`.
    void (*RevokeDoubleRewards)(const Json& remote, const Json& base, const Json& local);
    /// Returns the remote value with the local change since `base`.
    Json (*MergeValue)(const QString& name, const Json& remote, const Json& base, const Json& local);

    // Convert statistics to a form in which values can be added, and back.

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
