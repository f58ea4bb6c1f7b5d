#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"

#include <QHash>

/// The functions that `AccountSync` and `SyncState` call to read, merge and apply the player's values. The module that knows these values
/// registers the functions:
///
///     static const SyncHooks::Registration playerSyncHooks({.ProfileValues = …, .HasUnsettledChanges = …, …});
struct SyncHooks {
    /// Returns all values of the profile. If a value in the profile may be out of date, returns the one in `known` instead.
    Json (*ProfileValues)(SyncState::Kind kind, const Json& known);
    /// Returns whether a change of the profile has been requested but isn't applied yet.
    bool (*HasUnsettledChanges)();

    /// Applies the user data that the features don't read from the `Backend` entity themselves.
    void (*ApplyUserData)();
    /// Applies the merged statistics to the profile. Counters can only increase, unless `isForced` is true.
    void (*ApplyStatistics)(bool isForced);
    void (*ApplyLooks)(const Json& looks);

    /// Takes back rewards that the player has received twice since `base`: on this device and in another installation.
    void (*RevokeDoubleRewards)(const Json& remote, const Json& base, const Json& local);
    /// Returns the remote value combined with the local change since `base`.
    Json (*MergeValue)(const QString& name, const Json& remote, const Json& base, const Json& local);

    // These convert statistics to a form in which values can be added, and back.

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
