/*
 * Logs the player in to Nakama and handles the data that follows, as a chain of systems that react
 * to added components. A request component starts the login, and its success puts the id and the
 * session on the Nakama entity. The session triggers the marker for a finished login and the
 * download of the title data, and the marker triggers the download of the inventory. User data
 * that arrives on that entity is checked for a new account and for an administrator's command.
 * Failed logins and title data downloads are repeated after a delay.
 */
#include "Features/Backend/NakamaFeature/NakamaFeature.h"

#include "Engine/Answer.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

static const AllFeature::Registration<NakamaFeature> registration;

// The login

static void InitialzeRequestNakamaAuthenticateSystem()
{
    // Adding this component is what triggers the login, so the first attempt and the retries both
    // start here.
    core.Create<RequestNakamaAuthenticate>();
}

static void NakamaDeviceAuthenticateWhenRequestNakamaAuthenticateSystem()
{
    DebugService::Log("NakamaV2 Authentication begins...");
    auto& nakama = Nakama_V2Service::instance();
    const auto& controller = GameController::instance();
    // The account id is the device's id followed by this suffix. On a PC build, another
    // `PcBuildNewPlayer` therefore gives another account on the same device: 3 gives the suffix
    // "Test3".
    const auto accountOfDevice = controller.PcBuild ? "Test" + QString::number(controller.PcBuildNewPlayer) : nakama.GameName;
    const auto storeLogin = [&nakama] {
        // The entity must exist before `Holder` is asked for it. The id is set before the login
        // result, so the systems that react to the result already find it.
        core.Set<NakamaEntity>();
        core.Holder<NakamaEntity>().Replace<NakamaId>(nakama.UserId()).Replace<NakamaLoginResult>(nakama.Client()->CurrentSession());
    };
    // Creates a new request after the delay instead of calling `Authenticate` again, so a retry
    // takes the same path as the first attempt. The number of attempts isn't limited.
    const auto tryAgain = [](const QString& message) {
        DebugService::LogError("NakamaV2 connection failed: " + message);
        GameController::DoActionWithDelay(BackendService::SecondsToNextTry, InitialzeRequestNakamaAuthenticateSystem);
    };
    nakama.Authenticate(Device::Id() + accountOfDevice, storeLogin, tryAgain).Detach();
}

static void CreateNakamaAuthenticateWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    nakama.Set<NakamaAuthenticate>();
}

// Data from Nakama

static void CreateNakamaTitleDataWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    const auto storeTitleData = [nakama](const Nakama_V2Service::Texts& data) { nakama.Replace<TitleData>(data); };
    // Repeats the download until it succeeds. The login isn't repeated for this.
    const auto tryAgain = [nakama](const QString&) {
        GameController::DoActionWithDelay(
            BackendService::SecondsToNextTry, [nakama] { CreateNakamaTitleDataWhenNakamaLoginResultSystem(nakama); });
    };
    Nakama_V2Service::instance().GetTitleData(storeTitleData, tryAgain);
}

static void GetUserInventoryWhenNakamaAthenticateSystem()
{
    LoadNakamaInventory();
}

void LoadNakamaInventory()
{
    const auto storeItems = [](const QList<PlayFab::ItemInstance>& items) {
        if (items.isEmpty())
            return DebugService::Log("📦 Inventory خالی است!");
        DebugService::Log("📦 Inventory Items:");
        for (const auto& item : items)
            DebugService::Log(QString("ItemId: %1, RemainingUses: %2").arg(item.ItemId, QString::number(item.RemainingUses.value_or(0))));
        core.Holder<Backend>().Replace<BackendUserInventory>(MyCurrentBackend::Nakama, items);
    };
    const auto logError = [](const QString& message) { DebugService::LogError("❌ Error fetching inventory: " + message); };
    Nakama_V2Service::instance().GetUserInventory(storeItems, logError);
}

static void SaveNakamaHostWhenTitleDataSystem(CoreEntity playfab)
{
    const auto& data = playfab.Get<TitleData>().value;
    if (!data.contains("NakamaHost"))
        return;
    DebugService::LogError("Setting the NakamaHost: " + data["NakamaHost"]);
    // `NakamaSettings::OfThisStart` prefers this value to the configured host. Saving it doesn't
    // move the current session to the other server.
    Preferences::Set(PrefsKeys::NakamaHostKey, data["NakamaHost"]);
}

/// Adds "LoginWithOutPlayfab" to the user data and statistics of a player with a new Nakama account, unless PlayFab reports the player's
/// data within a few seconds. The application itself doesn't use this value.
static void MarkAccountWithoutPlayFabWhenUserDataSystem(CoreEntity nakama)
{
    constexpr auto mark = "LoginWithOutPlayfab";
    constexpr float waitForUserData = 4, waitForStatistics = 10;
    // An account counts as new if its user data arrives empty.
    const auto isNewAccount = nakama.Get<UserData>().value.isEmpty();
    if (!isNewAccount)
        return;
    // Evaluated when a delay ends, not when it starts, so a report from PlayFab that comes in
    // meanwhile prevents the mark. The two kinds of data are checked separately, so one can be
    // marked without the other.
    const auto hasPlayFabReported = [](SyncState::Kind kind) { return SyncState::HasReported(kind, MyCurrentBackend::Playfab); };
    GameController::DoActionWithDelay(waitForUserData, [=] {
        if (!hasPlayFabReported(SyncState::Kind::UserData))
            BackendUserDataService::UpdateUserData({{mark, "1"}});
    });
    GameController::DoActionWithDelay(waitForStatistics, [=] {
        if (!hasPlayFabReported(SyncState::Kind::Statistics))
            BackendStatisticService::SendStatistic({{mark, 1}});
    });
}

/// Carries out "ForceStat", an administrator's command in the player's user data. For example, "Gem_500|Credit_2000" sets the scores on
/// the leaderboards "Gem" and "Credit". Failed changes stay in the user data, and are retried after its next download. Changes without a
/// valid number are dropped.
static Routine CarryOutForceStat()
{
    constexpr auto command = "ForceStat", collection = "UserData";
    constexpr int last = -1, lastButOne = -2;
    // Held until the routine ends, so a second run waits here before it reads the command.
    const AsyncLock lock(command);
    co_await lock;
    auto& nakama = Nakama_V2Service::instance();
    // Reads the command from the server again, because the user data that triggered this run may
    // be outdated after the wait for the lock.
    const auto stored = co_await Ask<Nakama_V2Service::Records, QString>(
        [&](auto succeed, auto fail) { nakama.GetUserData(succeed, fail, {}, collection); });
    if (!stored || !stored->contains(command))
        co_return;
    const Nakama_V2Service::Texts noNewValues;
    const QStringList keysToRemove{command};
    QStringList failedChanges;
    // The last underscore separates the board from the score, so a board's name may contain
    // underscores itself: "WeeklyMMR_V3_30" gives the board "WeeklyMMR_V3" and the score 30.
    for (const auto& change : stored->value(command).Value.split('|')) {
        const auto board = change.section('_', 0, lastButOne);
        const auto score = WholeNumber(change.section('_', last));
        if (!score)
            continue;
        // Waits for each score before it sends the next. `SetScore` replaces the stored score, so
        // repeating a change doesn't add it twice.
        const auto written = co_await Ask<Done, QString>([&](auto succeed, auto fail) { nakama.SetScore({board, *score}, succeed, fail); });
        if (!written)
            failedChanges << change;
    }
    // If only "Credit_2000" failed in "Gem_500|Credit_2000", the command is overwritten with
    // "Credit_2000", so "Gem" isn't set again later. If nothing failed, the whole key is removed.
    if (failedChanges.isEmpty())
        nakama.SetUserData(noNewValues, collection, {}, {}, keysToRemove);
    else
        nakama.SetUserData({{command, failedChanges.join('|')}}, collection, {}, {});
}

static void CarryOutForceStatWhenUserDataSystem(CoreEntity nakama)
{
    // Spares players without a command the lock and the extra request.
    if (nakama.Get<UserData>().value.contains("ForceStat"))
        CarryOutForceStat().Detach();
}

// Connects the systems to the components that trigger them.
NakamaFeature::NakamaFeature() : Feature("NakamaFeature")
{
    AtStart<InitialzeRequestNakamaAuthenticateSystem>();
    React<Added<RequestNakamaAuthenticate>, NakamaDeviceAuthenticateWhenRequestNakamaAuthenticateSystem>();
    // Runs first, because `Nakama_V2Service::Connected` returns false until this system has run.
    React<Added<NakamaLoginResult>, CreateNakamaAuthenticateWhenNakamaLoginResultSystem>();
    React<Added<NakamaLoginResult>, CreateNakamaTitleDataWhenNakamaLoginResultSystem>();
    React<Added<NakamaAuthenticate>, GetUserInventoryWhenNakamaAthenticateSystem>();
    // `UserData` and `TitleData` aren't specific to one back end. The filters here and below make
    // sure that a system only sees the data on the entity of the back end it is meant for.
    React<Added<UserData>, MarkAccountWithoutPlayFabWhenUserDataSystem>(Holding<NakamaEntity, UserData>);
    React<Added<UserData>, CarryOutForceStatWhenUserDataSystem>(Holding<NakamaEntity, UserData>);
    React<Added<TitleData>, SaveNakamaHostWhenTitleDataSystem>(Holding<Playfab, TitleData>);
}
