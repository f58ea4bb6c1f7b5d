#include "Features/Backend/NakamaFeature/NakamaFeature.h"

#include "Engine/Answer.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"

static const AllFeature::Place<NakamaFeature> place;

// The login

static void InitialzeRequestNakamaAuthenticateSystem()
{
    core.Create<RequestNakamaAuthenticate>();
}

static void NakamaDeviceAuthenticateWhenRequestNakamaAuthenticateSystem()
{
    DebugService::Log("NakamaV2 Authentication begins...");
    auto& nakama = Nakama_V2Service::instance();
    const auto& controller = GameController::instance();
    const auto deviceId = Device::Id() + (controller.PcBuild ? "Test" + QString::number(controller.PcBuildNewPlayer) : nakama.GameName);
    const auto loggedIn = [&nakama] {
        core.Set<NakamaEntity>();
        core.Holder<NakamaEntity>().Replace<NakamaId>(nakama.UserId()).Replace<NakamaLoginResult>(nakama.Client()->CurrentSession());
    };
    const auto failed = [](const QString& message) { DebugService::LogError("NakamaV2 connection failed: " + message); };
    nakama.Authenticate(deviceId, loggedIn, failed).Detach();
}

static void CreateNakamaAuthenticateWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    nakama.Set<NakamaAuthenticate>();
}

// A new account is filled from PlayFab, but for what the game has written meanwhile

/// The login has found nothing to load, and uploads wait for it: now the copy is what Nakama holds.
template <class Data>
static void StandInForTheLoad(Data copy)
{
    if (const auto nakama = core.Holder<NakamaEntity>(); !nakama.Has<Data>())
        nakama.Replace<Data>(std::move(copy));
}

static void CopyUserDataFromPlayfab()
{
    // The PlayFab entity gets its user data only while PlayFab is current.
    const auto* login = core.Find<LastPlayfabLogin>();
    auto data = login ? Translation::MapOf(login->value.InfoResultPayload.UserData) : Backlog::Data{{"LoginWithOutPlayfab", "1"}};
    // These orders have been carried out since the login; a copy would have them carried out again.
    for (const auto& order : Backlog::Orders)
        data.remove(order);
    const auto copied = [] { DebugService::Log("Test : SendUserData_NakamaFirstLogin"); };
    const auto failed = [](const QString& message) { DebugService::LogError("[UpdateUserData] Error: " + message); };
    if (const auto unwritten = Backlog::Unwritten(data); !unwritten.isEmpty())
        Nakama_V2Service::instance().SetUserData(unwritten, "UserData", copied, failed);
    StandInForTheLoad(UserData{data});
}

/// `missed` are the changes that PlayFab's sums hold and Nakama's backlog brings too.
static void CopyStatisticsFromPlayfab(const Backlog::Statistics& missed)
{
    const auto* stored = core.Holder<Playfab>().Find<PlayerStatistics>();
    auto statistics = stored ? stored->value : QHash<QString, int>{{"LoginWithOutPlayfab", 1}};
    for (auto&& [name, value] : statistics.asKeyValueRange())
        value -= missed.value(name);
    Backlog::Statistics values, sums;
    const auto unwritten = Backlog::Unwritten(statistics);
    for (const auto& [name, value] : unwritten.asKeyValueRange())
        (Nakama_V2Service::AddsUp(name) ? sums : values).insert(name, value);
    BackendStatisticService::SetOnNakama(values, [] {}, {});
    BackendStatisticService::AddOnNakama(sums, {}, {});
    StandInForTheLoad(PlayerStatistics{statistics});
}

static Routine CopyIfMissing(QString collection, float delay, std::function<void()> copy)
{
    auto& nakama = Nakama_V2Service::instance();
    const Nakama::StorageObjectId id{collection, nakama.GameName, nakama.UserId()};
    const auto objects = co_await Ask<QList<Nakama::ApiStorageObject>, Nakama::ApiError>(
        [&](auto succeed, auto fail) { nakama.Client()->ReadStorageObjects({id}, succeed, fail); });
    if (!objects)
        co_return;
    // Uploads make the object before the copy is due, and the application may end in between.
    const QString isDue = "NakamaCopyDue" + collection;
    if (!objects->isEmpty() && !Preferences::Has(isDue))
        co_return DebugService::Log("Test : Storage object exists — user has already synced before.");
    DebugService::Log("Test : No storage object found with this key — likely the user's first time.");
    Preferences::Set(isDue, 1);
    co_await Seconds(delay);
    Preferences::Delete(isDue);
    copy();
}

static void CheckFirstTimeLoginToNakamaWhenAuthenticateSystem()
{
    if (!Nakama_V2Service::instance().Connected())
        return;
    CopyIfMissing("UserData", 4, CopyUserDataFromPlayfab).Detach();
    auto missed = Backlog::Changes(MyCurrentBackend::Nakama);
    for (auto&& [name, change] : missed.asKeyValueRange())
        change -= Backlog::Changes(MyCurrentBackend::Playfab).value(name);
    CopyIfMissing("Statistic", 10, [missed] { CopyStatisticsFromPlayfab(missed); }).Detach();
}

// What Nakama holds

static void CreateNakamaTitleDataWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    Nakama_V2Service::instance().GetTitleData([nakama](const Nakama_V2Service::Texts& data) { nakama.Replace<TitleData>(data); }, {});
}

/// The week's board begins anew by itself, but its stored total does not.
static void ForgetLastWeeksRating(CoreEntity nakama)
{
    const Backlog::Statistics fresh{{"WeeklyMMR_V3", 0}};
    const auto compare = [=](const Nakama_V2Service::Statistics& board) {
        if (Translation::MapOf(board) != fresh)
            return;
        BackendStatisticService::SendStatisticToNakamaStorageAsync(fresh);
        auto statistics = nakama.Get<PlayerStatistics>();
        statistics.value.insert(fresh);
        nakama.Replace<PlayerStatistics>(statistics);
    };
    if (nakama.Get<PlayerStatistics>().value.value("WeeklyMMR_V3") != 0)
        Nakama_V2Service::instance().GetLeaderboard(fresh.keys(), compare, {});
}

static void CreateNakamaPlayerStatisticsWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    const auto userId = nakama.Get<NakamaLoginResult>().session.UserId;
    DebugService::Log("Backend : " + userId);
    const auto keep = [=](const Nakama_V2Service::Records& records) {
        const auto statistics = Nakama_V2Service::NumbersOf(records);
        nakama.Replace<PlayerStatistics>(statistics);
        ForgetLastWeeksRating(nakama);
        DebugService::Log(QString("Fetched %1 stats for user %2").arg(statistics.size()).arg(userId));
    };
    const auto failed
        = [=](const QString& message) { DebugService::LogError("[Stats Fetch Error] user: " + userId + ", error: " + message); };
    Nakama_V2Service::instance().GetStatisticsUserData(keep, failed, userId);
}

static void CreateNakamaUserDataWhenNakamaLoginResultSystem(CoreEntity nakama)
{
    const auto keep = [nakama](const Nakama_V2Service::Records& records) { nakama.Replace<UserData>(Translation::MapOf(records)); };
    Nakama_V2Service::instance().GetUserData(keep, {}, {}, "UserData");
}

/// A new installation takes the account's name; else the account gets the device's.
static void CreateNakamaOtherDataWhenNakamaLoginResultSystem()
{
    const auto share = [](const Nakama::ApiUser& account) {
        if (NameService::IsGuest() && !account.DisplayName.isEmpty() && account.DisplayName != ValueOf<MyName>())
            core.Replace<MyName>(account.DisplayName);
        Nakama_V2Service::instance().UpdateUserProfile(ValueOf<MyName>(), {}, {}, {});
    };
    Nakama_V2Service::instance().GetUserProfile({}, share, {});
}

static void GetUserInventoryWhenNakamaAthenticateSystem()
{
    LoadNakamaInventory();
}

void LoadNakamaInventory()
{
    const auto keep = [](const QList<PlayFab::ItemInstance>& items) {
        if (items.isEmpty())
            return DebugService::Log("📦 Inventory خالی است!");
        DebugService::Log("📦 Inventory Items:");
        for (const auto& item : items)
            DebugService::Log(QString("ItemId: %1, RemainingUses: %2").arg(item.ItemId, QString::number(item.RemainingUses.value_or(0))));
        core.Holder<Backend>().Replace<BackendUserInventory>(MyCurrentBackend::Nakama, items);
    };
    const auto failed = [](const QString& message) { DebugService::LogError("❌ Error fetching inventory: " + message); };
    Nakama_V2Service::instance().GetUserInventory(keep, failed);
}

static void SaveNakamaHostWhenTitleDataSystem(CoreEntity playfab)
{
    const auto& data = playfab.Get<TitleData>().value;
    if (!data.contains("NakamaHost"))
        return;
    DebugService::LogError("Setting the NakamaHost: " + data["NakamaHost"]);
    Preferences::Set(PrefsKeys::NakamaHostKey, data["NakamaHost"]);
}

NakamaFeature::NakamaFeature() : Feature("NakamaFeature")
{
    AtStart<InitialzeRequestNakamaAuthenticateSystem>();
    React<Added<RequestNakamaAuthenticate>, NakamaDeviceAuthenticateWhenRequestNakamaAuthenticateSystem>();
    // The client counts as connected only from here on.
    React<Added<NakamaLoginResult>, CreateNakamaAuthenticateWhenNakamaLoginResultSystem>();
    React<Added<NakamaAuthenticate>, CheckFirstTimeLoginToNakamaWhenAuthenticateSystem>();
    React<Added<NakamaLoginResult>, CreateNakamaTitleDataWhenNakamaLoginResultSystem>();
    React<Added<NakamaLoginResult>, CreateNakamaPlayerStatisticsWhenNakamaLoginResultSystem>();
    React<Added<NakamaLoginResult>, CreateNakamaUserDataWhenNakamaLoginResultSystem>();
    React<Added<NakamaLoginResult>, CreateNakamaOtherDataWhenNakamaLoginResultSystem>();
    React<Added<NakamaAuthenticate>, GetUserInventoryWhenNakamaAthenticateSystem>();
    React<Added<TitleData>, SaveNakamaHostWhenTitleDataSystem>(Holding<Playfab, TitleData>);
}
