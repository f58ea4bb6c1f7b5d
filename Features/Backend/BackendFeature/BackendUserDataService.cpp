/*
 * Turns updates and removals of user data into one set of JSON values and leaves their delivery to
 * `AccountSync`. Reads of the player's own data also go through it and return the merged local
 * values, whereas another player's data comes straight from PlayFab and isn't merged.
 */
#include "Features/Backend/BackendFeature/BackendUserDataService.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/AccountSync.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabFeature/Components.h"

namespace BackendUserDataService {

using SyncState::Kind;

// A null value marks a key for removal. Removals are set last, so a key that is in both arguments
// is removed.
static Json WithRemovals(const Data& data, const QStringList& removedKeys)
{
    Json values(data);
    for (const auto& key : removedKeys)
        values.Set(key, {});
    return values;
}

static void WriteThrough(const Json& values, std::function<void()> onDone, Error onError)
{
    // Callers get a single message: PlayFab's error, or Nakama's if PlayFab gave no text.
    const auto fail = [onError](const QString& playFabError, const QString& nakamaError) {
        CallIfSet(onError, playFabError.isEmpty() ? nakamaError : playFabError);
    };
    AccountSync::WriteThrough(Kind::UserData, values, std::move(onDone), fail);
}

void UpdateUserData(const Data& data, const QStringList& removedKeys)
{
    AccountSync::WriteBehind(Kind::UserData, WithRemovals(data, removedKeys));
}

void UpdateUserData(const Data& data, std::function<void()> onDone, Error onError)
{
    WriteThrough(data, std::move(onDone), std::move(onError));
}

void RemoveUserData(const QStringList& keys, std::function<void()> onDone, Error onError)
{
    WriteThrough(WithRemovals({}, keys), std::move(onDone), std::move(onError));
}

void ConsumeCommand(const QString& command, std::function<void()> carryOut)
{
    // The back end is determined once, so that `carryOut` is attached to at most one of the two
    // writes. `WriteThrough` wouldn't do, because it reports success as soon as either back end
    // accepts. If the current back end's write fails, or there is no current back end, the command
    // isn't carried out.
    const auto sender = BackendService::CurrentBackend();
    for (const auto backend : {MyCurrentBackend::Playfab, MyCurrentBackend::Nakama})
        AccountSync::Write(Kind::UserData, backend, WithRemovals({}, {command}), backend == sender ? carryOut : nullptr, {}).Detach();
}

bool IsUserDataRead()
{
    const auto hasArrived = core.Holder<Backend>().Has<UserData>();
    const auto isBeingRead = core.Is<RecievePlayfabUserData>() || core.Has<ProfileChangePending>();
    // The alternative back end never delivers user data, so waiting for it would never end.
    const auto isOnlyAlternativeUp = BackendService::IsAlternativeUp() && !BackendService::IsLoggedIn();
    return (hasArrived && !isBeingRead) || isOnlyAlternativeUp;
}

QString Stored(const QString& key)
{
    return SyncState::LocalValues(Kind::UserData)[key].Text();
}

void GetUserData(const QString& playFabId, std::function<void(const Data&)> onResult, Error onError)
{
    const auto backend = BackendService::CurrentBackend();
    if (backend == MyCurrentBackend::NotConnection)
        return Routing::FailWithoutConnection(onError);
    // On Nakama, each request counts as one for the player's own data, whatever the id. Only
    // PlayFab requests get past this block.
    const auto isOwnData = playFabId.isEmpty() || playFabId == BackendService::LocalId();
    const auto canReadOnlyOwnData = backend == MyCurrentBackend::Nakama;
    if (isOwnData || canReadOnlyOwnData) {
        const auto passLocal = [onResult] { CallIfSet(onResult, SyncState::LocalValues(Kind::UserData).TextMap()); };
        return AccountSync::Read(Kind::UserData, backend, passLocal, onError).Detach();
    }
    const auto passRemote = [onResult](const PlayFab::GetUserDataResult& answer) { CallIfSet(onResult, Translation::MapOf(answer.Data)); };
    PlayFabClientAPI::Client().GetUserData({playFabId}, passRemote, Routing::AsText(onError));
}

} // namespace BackendUserDataService
