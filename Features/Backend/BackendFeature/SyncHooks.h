#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"

#include <QHash>

/// All that has to be asked about the player's values, which are carried and remembered here without being known. Who knows them
/// answers, with one line:
///
///     static const SyncHooks::Registration playerSyncHooks({.ProfileValues = …, .HasUnsettledChanges = …, …});
struct SyncHooks {
    /// All that he has. Where the profile may not be up to date, it is what is known.
    Json (*ProfileValues)(SyncState::Kind kind, const Json& known);
    /// Something is being added to what he has, or taken off, and is not yet where it belongs.
    bool (*HasUnsettledChanges)();

    // The memory has something else for him now.

    /// Of the user data the features read most by themselves, on the back-end entity. This is for the rest.
    void (*ApplyUserData)();
    /// Unforced, counters only go up.
    void (*ApplyStatistics)(bool isForced);
    void (*ApplyLooks)(const Json& looks);

    /// The account has gone on from `base` to `remote`, while he has gone on here to `local`. He gives back what he was paid for twice.
    void (*RevokeDoubleRewards)(const Json& remote, const Json& base, const Json& local);
    /// The remote value, with what he has gained or spent here since it was `base`.
    Json (*MergeValue)(const QString& name, const Json& remote, const Json& base, const Json& local);

    // Between the statistics, as they are sent, and the form in which the memory can add them up.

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
