#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Platform/NetworkClock.h"

/// Synchronises the player's data with the back ends. Each back end gets one read or write of a kind at a time, so that a result is
/// never older than a write. Callbacks may be empty.
namespace AccountSync {

using SyncState::Kind;

/// Locks one kind of data at one back end. Other code that reads or writes such data needs it too.
struct Lock : AsyncLock {
    Lock(Kind kind, MyCurrentBackend backend) : AsyncLock(QString("courier %1 %2").arg(int(kind)).arg(int(backend))) { }
};

/// Merges all values of a back end, as soon as the data that this depends on have arrived. The caller keeps its `Lock` until then.
Routine MergeReceived(Kind kind, MyCurrentBackend backend, Json values);
void MergeReceivedSystem();

/// Reads and merges all values of the back end. Calls one of the callbacks, once.
Routine Read(Kind kind, MyCurrentBackend backend, std::function<void()> onDone, Callback<QString> onError);

/// Sends values to one back end, with all that is due there. Those that the memory doesn't look after, such as the end of an order,
/// go alone and at once. What has been stored locally before its turn comes is due anyway, and no longer offered.
Routine Write(Kind kind, MyCurrentBackend backend, Json offered, std::function<void()> onDone, Callback<QString> onError,
    std::shared_ptr<bool> areStoredLocally = {});

/// Gives the player these values. Both back ends get them as soon as they can.
void WriteBehind(Kind kind, const Json& values);

/// These become the player's if a back end takes them; if none does, nothing has changed. It is answered once, later. The
/// error has the messages of PlayFab and Nakama.
void WriteThrough(Kind kind, const Json& values, std::function<void()> onDone, std::function<void(const QString&, const QString&)> onError);

/// From now on each back end is asked for what it hasn't told, and gets what it lacks. What fails is tried again.
void StartUploads();

} // namespace AccountSync
