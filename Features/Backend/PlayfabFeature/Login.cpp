/*
 * Logs the player in to PlayFab at startup and on request, then merges the returned data into the
 * account. A successful login is published in two ways: as a short-lived `PlayfabLoginResult`,
 * from which the systems fill the `Playfab` entity, and as `LastPlayfabLogin`, which tells the
 * startup routine to stop trying. If the first attempt fails, the startup routine brings in the
 * alternative back end, except in PC builds, and keeps retrying in the background.
 */
#include "Engine/Answer.h"
#include "Engine/Device.h"
#include "Features/Backend/BackendFeature/AccountSync.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabAlternativeFeature/PlayfabAlternativeService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/EconomyComponents.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"

static Routine UseAlternativeBackend()
{
    const auto playfab = core.Holder<Playfab>();
    // Waits for whichever back end is ready first. PlayFab takes precedence, as a late login may
    // have filled the `Playfab` entity already.
    co_await Until([] { return BackendService::IsPlayFabUp() || PlayfabAlternativeService::instance().AlternativeLoaded; });
    if (BackendService::IsPlayFabUp())
        co_return;
    const auto& alternative = PlayfabAlternativeService::instance();
    playfab.Set<VlBackendAuthenticated>();
    const auto id = alternative.KeptOrNewId();
    // The id is empty if the title data lacks the number to create it from. `PlayfabId` is then
    // left as it is.
    if (!id.isEmpty())
        playfab.Replace<PlayfabId>(id);
    playfab.Replace<TitleData>(alternative.AlternativeTitleDataDictionary);
    playfab.Replace<PlayfabCatalogItems>(alternative.AlternativeCatalogItems);
    core.Holder<Backend>().Replace<BackendUserInventory>(MyCurrentBackend::Playfab, alternative.AlternativeInventory);
}

static PlayFab::LoginWithAndroidDeviceIDRequest LoginRequest()
{
    constexpr PlayFab::GetPlayerCombinedInfoRequestParams allData{true, true, true, true, true, true};
    const auto& controller = GameController::instance();
    // A PC build makes up its device id, so that a tester gets a new account by changing the
    // number: 3 gives "Pc Test Instance New3", and `CreateAccount` does the rest.
    return {
        .AndroidDeviceId = controller.PcBuild ? "Pc Test Instance New" + QString::number(controller.PcBuildNewPlayer) : Device::Id(),
        .AndroidDevice = Device::Model(),
        .CreateAccount = true,
        .InfoRequestParameters = allData,
    };
}

static Routine LogIn()
{
    // Only the "Refresh" button shows the loading overlay. Other logins run during the loading scene or in the background.
    const auto isRefresh = game.Count<PlayfabRefresh>() > 0;
    auto overlay = isRefresh ? std::make_unique<LoadingHold>() : nullptr;
    const auto request = LoginRequest();
    // The login also returns the player's data. The locks prevent concurrent writes, which could make the returned data outdated.
    const AccountSync::Lock statisticsLock(AccountSync::Kind::Statistics, MyCurrentBackend::Playfab);
    // Optional, because this lock must be released before the routine ends, unlike the one for the
    // statistics.
    std::optional<AccountSync::Lock> userDataLock(std::in_place, AccountSync::Kind::UserData, MyCurrentBackend::Playfab);
    co_await statisticsLock;
    co_await *userDataLock;
    const auto& controller = GameController::instance();
    // Makes the login fail on purpose, so that `LogInAtStart` turns to the alternative back end.
    // PC builds are exempt, as they never start that back end.
    const auto mustFail = controller.OnlyUseAlternativeBackend && !controller.PcBuild;
    const auto login = co_await Ask<PlayFab::LoginResult, PlayFabError>(
        [&](auto succeed, auto fail) { PlayFabClientAPI::LoginWithAndroidDeviceID(request, succeed, fail, mustFail); });
    // Returning early also ends the overlay and both locks, as they are local objects. Callers
    // learn of the failure only from the absence of `LastPlayfabLogin`.
    if (!login)
        co_return DebugService::LogError("The PlayFab login has failed: " + login.Error.ErrorMessage);
    game.Create<PlayfabLoginResult>(*login);
    core.Replace<LastPlayfabLogin>(*login);
    overlay.reset();
    // Wait until the player is marked as logged in to PlayFab. Before that, administrators' commands in the returned data would be
    // ignored.
    auto untilSystemsApplyLogin = NextFrame();
    co_await untilSystemsApplyLogin;
    const auto& payload = login->InfoResultPayload;
    // Empty values from an existing account mean that the answer left them out, not that the
    // player has none, so they aren't merged. For an account that was just created, empty is the
    // true state and is merged.
    const auto mergeUnlessLeftOut = [&](AccountSync::Kind kind, const Json& values) {
        const auto isLeftOutOfAnswer = values.Names().isEmpty() && !login->NewlyCreated;
        return isLeftOutOfAnswer ? Routine() : AccountSync::MergeReceived(kind, MyCurrentBackend::Playfab, values);
    };
    const auto statistics = Translation::MapOf(payload.PlayerStatistics);
    auto mergingUserData = mergeUnlessLeftOut(AccountSync::Kind::UserData, Translation::MapOf(payload.UserData));
    auto mergingStatistics = mergeUnlessLeftOut(AccountSync::Kind::Statistics, Translation::TextsOf(statistics));
    co_await mergingUserData;
    // Merging the statistics may need user data that the login result didn't include. Release the user data lock, so that `AccountSync`
    // can read them.
    const auto letAccountSyncReadLeftOutData = [&] { userDataLock.reset(); };
    letAccountSyncReadLeftOutData();
    co_await mergingStatistics;
}

static Routine LogInAtStart()
{
    const auto isLoggedIn = [] { return core.Has<LastPlayfabLogin>(); };
    co_await LogIn();
    if (isLoggedIn())
        co_return;
    // With neither PlayFab nor Nakama to give the time, the clock is declared set, so that
    // whatever waits for it can go on with the device's time.
    const auto mustUseDeviceClock = !BackendService::IsNakamaUp();
    if (mustUseDeviceClock)
        core.Set<ClockIsSet>();
    if (!GameController::instance().PcBuild)
        UseAlternativeBackend().Detach();
    // Waits before each attempt, as one has just failed. A login that "Refresh" started ends the
    // loop too, because the condition looks at the shared `LastPlayfabLogin`.
    while (!isLoggedIn()) {
        co_await Seconds(BackendService::SecondsToNextTry);
        co_await LogIn();
    }
}

static void LogInAtStartSystem()
{
    LogInAtStart().Detach();
}

// Goes through a request instead of calling `LogIn`, so that `PlayfabEconomyFeature` reacts to the
// refresh as well. The `PlayfabRefresh` entity must still exist when `LogIn` starts, or the
// overlay isn't shown.
static void RequestPlayfabDeviceAuthenticateSystem()
{
    game.Create<RequestPlayfabDeviceAuthenticate>();
}

static void DeviceAuthenticatePlayfabSystem(GameEntity request)
{
    LogIn().Detach();
    request.Set<Destroyed>();
}

// Uses `Replace` for the values, since a later login, or one after the alternative back end was
// used, finds older values on the entity.
static void CreateAuthenticateSystem(GameEntity result)
{
    const auto& login = result.Get<PlayfabLoginResult>().value;
    core.Holder<Playfab>()
        .Set<PlayfabAuthenticate>()
        .Replace<PlayfabNewPlayer>(login.NewlyCreated)
        .Replace<PlayfabId>(login.PlayFabId)
        .Replace<PlayfabEntityToken>(login.EntityToken.EntityToken);
}

static void CreateTitleDataSystem(GameEntity result)
{
    // An answer without title data keeps the earlier data, which may come from the alternative
    // back end.
    if (const auto& data = result.Get<PlayfabLoginResult>().value.InfoResultPayload.TitleData; !data.isEmpty())
        core.Holder<Playfab>().Replace<TitleData>(data);
}

PlayfabAuthenticateFeature::PlayfabAuthenticateFeature() : Feature("PlayfabAuthenticateFeature")
{
    AtStart<LogInAtStartSystem>();
    React<Added<PlayfabRefresh>, RequestPlayfabDeviceAuthenticateSystem>();
    React<Added<RequestPlayfabDeviceAuthenticate>, DeviceAuthenticatePlayfabSystem>();
    React<Added<PlayfabLoginResult>, CreateAuthenticateSystem>();
    React<Added<PlayfabLoginResult>, CreateTitleDataSystem>();
}
