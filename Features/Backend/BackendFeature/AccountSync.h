#pragma once

#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Platform/NetworkClock.h"

/// Carries the player's data between the memory and the back ends. At each back end the reads and writes of a kind take turns,
/// so that an answer is never older than a write. Callbacks may be empty.
namespace AccountSync {

using SyncState::Kind;

/// A place in the line for one kind of data at one back end. A call that reads or writes such data by itself takes one too.
struct Lock : AsyncLock {
    Lock(Kind kind, MyCurrentBackend backend) : AsyncLock(QString("courier %1 %2").arg(int(kind)).arg(int(backend))) { }
};

/// What a back end has told becomes the player's, as soon as it can be judged. The caller keeps its `Lock` until then.
Routine ApplyReceived(Kind kind, MyCurrentBackend backend, Json values);
void ApplyReceivedSystem();

/// Asks for all that the back end holds. It is answered once, when the player has what is new in it.
Routine Read(Kind kind, MyCurrentBackend backend, std::function<void()> onDone, Callback<QString> onError);

/// Sends values to one back end, with all that is due there. Those that the memory doesn't look after, such as the end of an order,
/// go alone and at once. What has been taken elsewhere before its turn comes is the player's already, and no longer offered.
Routine Write(Kind kind, MyCurrentBackend backend, Json offered, std::function<void()> onDone, Callback<QString> onError,
    std::shared_ptr<bool> isAcceptedElsewhere = {});

/// Gives the player these values. Both back ends get them as soon as they can.
void WriteBehind(Kind kind, const Json& values);

/// These become the player's if a back end takes them; if none does, nothing has changed. It is answered once, later. The
/// error has the messages of PlayFab and Nakama.
void WriteThrough(Kind kind, const Json& values, std::function<void()> onDone, std::function<void(const QString&, const QString&)> onError);

/// From now on each back end is asked for what it hasn't told, and gets what it lacks. What fails is tried again.
void StartUploads();

} // namespace AccountSync
