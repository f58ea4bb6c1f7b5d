#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Platform/NetworkClock.h"

/// Synchronises the player's data with the back ends. Reads and writes of the same kind of data at the same back end run one at a time, so
/// that a result is never older than a write. Callbacks may be empty.
namespace AccountSync {

using SyncState::Kind;

/// Locks one kind of data at one back end. Other code that reads or writes this data must hold the lock too.
struct Lock : AsyncLock {
    Lock(Kind kind, MyCurrentBackend backend) : AsyncLock(QString("courier %1 %2").arg(int(kind)).arg(int(backend))) { }
};

/// Merges `values`, which must be all values of this kind at the back end. Waits until the other data that the merge depends on have
/// arrived. The caller must hold the `Lock` until the routine ends.
Routine MergeReceived(Kind kind, MyCurrentBackend backend, Json values);
void MergeReceivedSystem();

/// Reads all values of this kind from the back end and merges them. Calls one of the callbacks, once.
Routine Read(Kind kind, MyCurrentBackend backend, std::function<void()> onDone, Callback<QString> onError);

/// Sends the offered values to one back end, together with all other values that it lacks. Values that aren't synchronised, such as the
/// removal of an administrator's command, are sent alone and without reading the back end first.
///
/// Set `*areStoredLocally` to true when the offered values have been stored on the device while the write was waiting. Synchronised values
/// are then sent as missing values, and aren't offered again.
Routine Write(Kind kind, MyCurrentBackend backend, Json offered, std::function<void()> onDone, Callback<QString> onError,
    std::shared_ptr<bool> areStoredLocally = {});

/// Changes the player's values at once. Both back ends are updated as soon as possible.
void WriteBehind(Kind kind, const Json& values);

/// Changes the player's values as soon as one of the back ends accepts them. If both fail, nothing changes, and `onError` receives the
/// messages of PlayFab and Nakama. Calls one of the callbacks, once.
void WriteThrough(Kind kind, const Json& values, std::function<void()> onDone, std::function<void(const QString&, const QString&)> onError);

/// Starts the background routines that keep both back ends up to date. They read a back end that hasn't reported its values yet, send the
/// values that it lacks, and try again after a failure.
void StartUploads();

} // namespace AccountSync
