#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Platform/NetworkClock.h"

/// Synchronises the player's data with the back ends. For each back end and kind of data, only one read or write runs at a time, so that a
/// read doesn't return outdated values. Callbacks may be empty.
namespace AccountSync {

using SyncState::Kind;

/// The lock for reading or writing one kind of data at one back end. Code that reads or writes synchronised values without the functions
/// below, such as the PlayFab login, must also hold it.
struct Lock : AsyncLock {
    Lock(Kind kind, MyCurrentBackend backend) : AsyncLock(QString("courier %1 %2").arg(int(kind)).arg(int(backend))) { }
};

/// Merges a back end's values with those on this device. `values` must contain all of the back end's values of this kind. The merge can
/// take several seconds if other data, such as the server's time, haven't arrived yet. The caller must hold the `Lock` until the routine
/// ends.
Routine MergeReceived(Kind kind, MyCurrentBackend backend, Json values);
void MergeReceivedSystem();

/// Reads all values of this kind from the back end and merges them with those on this device. Calls exactly one of the callbacks.
Routine Read(Kind kind, MyCurrentBackend backend, std::function<void()> onDone, Callback<QString> onError);

/// Sends new values (`offered`) to one back end, together with all other values that the back end lacks. If `offered` contains only values
/// that are never synchronised (see `SyncState::IsSynced`), only `offered` is sent.
///
/// The write may have to wait for earlier ones, and `offered` may become outdated during the wait. If the caller stores `offered` on this
/// device before the wait ends, it must set `*areStoredLocally` to true. The write then sends this device's latest values instead of the
/// synchronised values in `offered`.
Routine Write(Kind kind, MyCurrentBackend backend, Json offered, std::function<void()> onDone, Callback<QString> onError,
    std::shared_ptr<bool> areStoredLocally = {});

/// Changes the values without waiting for the back ends, which are updated in the background.
void WriteBehind(Kind kind, const Json& values);

/// Changes the local values as soon as one of the back ends accepts the new ones. If both fail, the local values stay unchanged, and
/// `onError` receives two error messages, from PlayFab and from Nakama. Calls exactly one of the callbacks.
void WriteThrough(Kind kind, const Json& values, std::function<void()> onDone, std::function<void(const QString&, const QString&)> onError);

/// Starts the background routines that keep both back ends up to date. They fetch a back end's values if necessary, send the values that
/// it lacks, and retry after a failure.
void StartUploads();

} // namespace AccountSync
