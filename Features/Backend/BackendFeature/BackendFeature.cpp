#include "Features/Backend/BackendFeature/BackendFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Courier.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Backend/PlayfabFeature/PlayfabService.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

static const AllFeature::Place<BackendFeature> place;

static void InitialBackendSystem()
{
    core.Set<Backend>();
}

static void IntialNakamaPrioritySystem()
{
    if (Preferences::Has(PrefsKeys::NakamaPriorityKey))
        core.Set<NakamaPriority>();
}

static void CreateBackendAuthenticateSystem()
{
    core.Holder<Backend>().Replace<BackendAuthenticate>(BackendService::IsPlayFabUp(), BackendService::IsNakamaUp());
}

static bool IsLogin(CoreEntity entity)
{
    return !entity.Is<Backend>();
}

static bool IsCurrentLogin(CoreEntity login)
{
    return login && login == BackendService::CurrentLogin();
}

static void CreateBackendTitledataSystem(CoreEntity login)
{
    const auto isAllThereIs = login.Is<VlBackendAuthenticated>() && !BackendService::CurrentLogin();
    if (IsCurrentLogin(login) || isAllThereIs)
        core.Holder<Backend>().Replace<TitleData>(login.Get<TitleData>());
}

/// One back end's word is enough, so it doesn't matter which of them answers first.
static void CreateNakamaPriorityWhenTitleDataSystem()
{
    const auto asks = [](CoreEntity login) { return login.Has<TitleData>() && login.Get<TitleData>().value.contains("NakamaPriority"); };
    BackendService::SetNakamaPriority(asks(core.Holder<Playfab>()) || asks(core.Holder<NakamaEntity>()));
}

static void CreateBackendIdSystem()
{
    const auto* ofPlayFab = core.Holder<Playfab>().Find<PlayfabId>();
    const auto* ofNakama = core.Holder<NakamaEntity>().Find<NakamaId>();
    if (ofNakama && (!ofPlayFab || BackendService::CurrentBackend() == MyCurrentBackend::Nakama))
        core.Holder<Backend>().Replace<BackendId>(ofNakama->id);
    else if (ofPlayFab)
        core.Holder<Backend>().Replace<BackendId>(ofPlayFab->value);
}

// The player's data. What a login brings goes through the memory, and then to the features.

using Memory::Kind;

static bool MayBeSaved()
{
    if (core.Has<Settling>() || PlayerProfile::IsBooking())
        return false;
    if (core.Is<MemoryHasBegun>())
        Memory::TakeStock();
    return true;
}

static void SaveWithMemorySystem()
{
    Preferences::MayBeSaved = MayBeSaved;
}

static void NoteUserDataSystem(CoreEntity login)
{
    login.Set<UserDataUnheard>();
}

static void NoteStatisticsSystem(CoreEntity login)
{
    login.Set<StatisticsUnheard>();
}

/// These say whether the player now has anything else.

static bool HearUserData(CoreEntity login)
{
    const auto& told = login.Remove<UserDataUnheard>().Get<UserData>().value;
    const auto hasNews = Memory::Hear(Kind::UserData, BackendService::BackendOf(login), told) != Memory::News::None;
    auto orders = told;
    orders.removeIf([](std::pair<const QString&, QString&> value) { return !Memory::Orders.contains(value.first); });
    if (!IsCurrentLogin(login))
        orders.clear();
    if (!hasNews && orders.isEmpty() && core.Holder<Backend>().Has<UserData>())
        return false;
    auto data = Memory::Own(Kind::UserData).TextMap();
    data.insert(orders);
    // What he wears already he may change before the features read it.
    if (data.value("Defaults") == PlayerProfile::Defaults())
        data.remove("Defaults");
    if (const auto boxes = WholeNumber(data.value("OwnedLootBoxes")))
        PlayerProfile::SetLootBoxes(*boxes);
    core.Holder<Backend>().Replace<UserData>(data);
    return hasNews;
}

static bool HearStatistics(CoreEntity login)
{
    auto told = login.Remove<StatisticsUnheard>().Get<PlayerStatistics>().value;
    for (const auto& name : Translation::Sums)
        if (!told.isEmpty() && !told.contains(name))
            told.insert(name, name == "MMRS5" ? told.value("MMRS5_V3") : 0);
    const auto news = Memory::Hear(Kind::Statistics, BackendService::BackendOf(login), Translation::ValuesOf(told));
    if (news == Memory::News::None && core.Holder<Backend>().Has<PlayerStatistics>())
        return false;
    const auto statistics = Translation::NumbersIn(Memory::Own(Kind::Statistics));
    core.Holder<Backend>().Replace<PlayerStatistics>(statistics);
    // Balances may also fall: what the player has is settled.
    PlayfabService::ApplyStatisticsFromPlayfab(true, {{"Credit", statistics["Credit"]}, {"Gem", statistics["Gem"]}});
    PlayfabService::ApplyStatisticsFromPlayfab(news == Memory::News::Forced, statistics);
    return news != Memory::News::None;
}

static void BeginMemorySystem()
{
    if (!core.Is<MemoryHasBegun>())
        Memory::Begin();
    core.Set<MemoryHasBegun>();
}

static void SettleSystem()
{
    if (const auto* settling = core.Find<Settling>(); settling && settling->FramesLeft > 1)
        core.Replace<Settling>(settling->FramesLeft - 1);
    else
        core.Remove<Settling>();
}

/// The word of the current back end comes first.
template <class Unheard>
static std::vector<CoreEntity> LoginsToHear(Kind kind)
{
    // Much of it is judged by the day.
    if (!core.Is<ClockIsSet>())
        return {};
    const auto current = BackendService::CurrentBackend();
    const auto isCurrentHeard = current == MyCurrentBackend::NotConnection || Memory::HasHeard(kind, current);
    auto logins = core.All<Unheard>();
    std::erase_if(logins, [=](CoreEntity login) {
        const auto backend = BackendService::BackendOf(login);
        return backend != current && !isCurrentHeard && !Memory::HasHeard(kind, backend);
    });
    return logins;
}

static void HearSystem()
{
    constexpr int framesToTakeIn = 3;
    const auto withData = LoginsToHear<UserDataUnheard>(Kind::UserData);
    const auto withStatistics = LoginsToHear<StatisticsUnheard>(Kind::Statistics);
    // Halfway the profile is not the player's word.
    if (core.Has<Settling>() || (withData.empty() && withStatistics.empty()))
        return;
    Memory::TakeStock();
    auto hasNews = false;
    for (const auto login : withData)
        hasNews |= HearUserData(login);
    for (const auto login : withStatistics)
        hasNews |= HearStatistics(login);
    if (hasNews)
        core.Replace<Settling>(framesToTakeIn);
}

static void SendBackendIdToServerSystem()
{
    const auto* ofPlayFab = core.Holder<Playfab>().Find<PlayfabId>();
    const auto* ofNakama = core.Holder<NakamaEntity>().Find<NakamaId>();
    if (ofPlayFab && ofNakama)
        BackendUserDataService::UpdateUserData({{"BackendsId", ofPlayFab->value + "||" + ofNakama->id}});
}

static void SendTimeOnlineSystem()
{
    PlayfabTimeService::WhenSet([] { BackendUserDataService::UpdateUserData({{Memory::TimeOnline, VlDateTime::Now().ToNewString()}}); });
}

BackendFeature::BackendFeature() : Feature("BackendFeature")
{
    AtStart<InitialBackendSystem>();
    AtStart<IntialNakamaPrioritySystem>();
    React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateBackendAuthenticateSystem>();
    // It decides whose title data count.
    React<Added<TitleData>, CreateNakamaPriorityWhenTitleDataSystem>(IsLogin);
    React<Added<TitleData>, CreateBackendTitledataSystem>();
    React<AnyOf<Added<PlayfabId, NakamaId>, Changed<NakamaPriority>>, CreateBackendIdSystem>();
    AtStart<SaveWithMemorySystem>();
    React<Added<UserData>, NoteUserDataSystem>(IsLogin);
    React<Added<PlayerStatistics>, NoteStatisticsSystem>(IsLogin);
    EveryFrame<BeginMemorySystem>();
    EveryFrame<SettleSystem>();
    EveryFrame<HearSystem>();
    EveryFrame<Courier::DeliverSystem>();
    React<Added<PlayfabId, NakamaId>, SendBackendIdToServerSystem>();
    React<Added<BackendAuthenticate>, SendTimeOnlineSystem>();
}
