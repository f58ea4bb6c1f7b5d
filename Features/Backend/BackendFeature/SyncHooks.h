#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"

#include <QHash>

/// The functions that read, merge and apply the player's values. This module doesn't know the values itself, so the Account module
/// registers the functions:
///
///     static const SyncHooks::Registration playerSyncHooks({.ProfileValues = …, .HasUnsettledChanges = …, …});
struct SyncHooks {
    /// Returns the profile's values of this kind. If a value in the profile may be out of date, returns the one in `known` instead.
    Json (*ProfileValues)(SyncState::Kind kind, const Json& known);
    /// Returns whether a change to the profile has been requested but not applied yet.
    bool (*HasUnsettledChanges)();

    /// Applies the values that depend on the user data of both back ends.
    void (*ApplyUserData)();
    /// Applies the merged statistics to the profile. Match counters can only decrease if `isForced` is true.
    void (*ApplyStatistics)(bool isForced);
    void (*ApplyLooks)(const Json& looks);

    /// Takes back achievement rewards that the player has received twice since `base`: on this device and in another installation.
    void (*RevokeDoubleRewards)(const Json& remote, const Json& base, const Json& local);
    /// Returns the remote value combined with the local change since `base`.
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
