/*
 * Turns request entities into PlayFab calls and the answers into result entities, from which
 * further systems fill the lasting components. Balances, recharge times and inventory arrive
 * either with a login or from a separate inventory call, and both ways create the same three
 * results, so they are stored by the same systems. Changes of gold skip the result entity: their
 * callback writes the new balance directly. Cloud scripts have a feature of their own at the end.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/EconomyComponents.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/DestroyFeature/Components.h"

static constexpr auto goldCode = "GD";

/// Returns the component of a request or result, and marks its entity for destruction, as it is only needed once.
template <class Component>
static const Component& Consume(GameEntity entity)
{
    return entity.Set<Destroyed>().template Get<Component>();
}

// One callback for each result type. It runs when the answer arrives, by which time the request's
// entity may be gone, so it uses nothing but the answer.
template <class Result>
static constexpr auto CreateAnswer = [](const auto& answer) { game.Create<Result>(answer); };

static void RequestCatalogItemSystem(GameEntity request)
{
    // The version is copied into the callback and stored beside the answer, so that `CatalogOf`
    // can later find the entity that the items belong to.
    const auto version = Consume<PlayfabGetCatalogItemRequest>(request).catalogVersion;
    BackendService::GetCatalogItems(
        {version}, [version](const auto& answer) { game.Create<PlayfabGetCatalogItemResult>(answer, version); });
}

static void RequestStoreItemSystem(GameEntity request)
{
    PlayFabClientAPI::Client().GetStoreItems(
        Consume<PlayfabGetStoreItemsRequest>(request).value, CreateAnswer<PlayfabGetStoreItemsResult>, {});
}

// Runs when a login is requested, not when it has succeeded. Without an earlier login the call is
// skipped, and the data come with the login result instead.
static void RequestUserInventorySystem()
{
    const auto createAnswers = [](const PlayFab::GetUserInventoryResult& answer) {
        game.Create<PlayfabGetVirtualCurrnecyResult>(answer.VirtualCurrency);
        game.Create<PlayfabGetVirtualCurrnecyRechargeTimeResult>(answer.VirtualCurrencyRechargeTimes);
        game.Create<PlayfabGetUserInventoryResult>(answer.Inventory);
    };
    if (BackendService::IsPlayFabUp())
        PlayFabClientAPI::Client().GetUserInventory({}, createAnswers, {});
}

// Reads the login result without `Consume`, because the systems in the login feature read the same
// entity. It is destroyed after the frame anyway.
static void CheckEconomyOnLoginResultSystem(GameEntity login)
{
    const auto& payload = login.Get<PlayfabLoginResult>().value.InfoResultPayload;
    game.Create<PlayfabGetVirtualCurrnecyResult>(payload.UserVirtualCurrency);
    game.Create<PlayfabGetVirtualCurrnecyRechargeTimeResult>(payload.UserVirtualCurrencyRechargeTimes);
    game.Create<PlayfabGetUserInventoryResult>(payload.UserInventory);
}

static void CreateVirtualCurrencyOnInventoryResultSystem(GameEntity result)
{
    core.Holder<Playfab>().Replace<PlayfabVirtualCurrency>(Consume<PlayfabGetVirtualCurrnecyResult>(result).value);
}

static void CreateVirtualCurrencyRechargeTimeOnInventoryResultSystem(GameEntity result)
{
    core.Holder<Playfab>().Replace<PlayfabVirtualCurrencyRechargeTime>(Consume<PlayfabGetVirtualCurrnecyRechargeTimeResult>(result).value);
}

// The inventory goes to the `Backend` entity, marked as PlayFab's. The alternative back end stores
// its items under the same mark, so a later PlayFab answer replaces them.
static void CreateUserInventoryOnGetuserInventoryResultSystem(GameEntity result)
{
    core.Holder<Backend>().Replace<BackendUserInventory>(MyCurrentBackend::Playfab, Consume<PlayfabGetUserInventoryResult>(result).value);
}

// Finds the entity of this version or creates it, so that requesting a catalogue again replaces
// its items instead of adding a second entity.
static CoreEntity CatalogOf(const QString& version)
{
    for (const auto catalog : core.All<PlayfabCatalogVersion>())
        if (catalog.Get<PlayfabCatalogVersion>().storeId == version)
            return catalog;
    return core.Create<PlayfabCatalogVersion>(version);
}

static void CreateCatalogItemOnGetCatalogResultSystem(GameEntity result)
{
    // The names are bound by position, so they depend on the order of the members in
    // `PlayfabGetCatalogItemResult`.
    const auto& [answer, version] = Consume<PlayfabGetCatalogItemResult>(result);
    CatalogOf(version).Replace<PlayfabCatalogItems>(answer.Catalog);
}

static void CreateStoreItemOnStoreItemResultSystem(GameEntity result)
{
    const auto& answer = result.Get<PlayfabGetStoreItemsResult>().value;
    core.Create<PlayfabStoreId>(answer.StoreId).Add<PlayfabStoreItems>(answer.Store);
}

static void ConsumeItemSystem(GameEntity request)
{
    BackendService::ConsumeItem(
        request.Get<PlayfabConsumeItemRequest>().value, MyCurrentBackend::Playfab, CreateAnswer<PlayfabConsumeItemResult>);
}

// `SyncGold` is unique, so the old one has to go before a new one is created.
static void SyncGoldOnAuthenticateSystem()
{
    game.Destroy<SyncGold>();
    game.Create<SyncGold>();
}

// `Balance` is the new total, not the change: if 50 is added to 100, the answer is 150 and is
// stored as it is. If no balances have been received yet, the answer is dropped, as a map with
// gold alone would pass for the full set.
static void StoreGold(const PlayFab::ModifyUserVirtualCurrencyResult& answer)
{
    const auto playfab = core.Holder<Playfab>();
    if (!playfab.Has<PlayfabVirtualCurrency>())
        return;
    // Changes a copy and puts it back with `Replace`, so that the other currencies are kept and
    // the reaction that creates `SyncGold` runs.
    auto balances = playfab.Get<PlayfabVirtualCurrency>().value;
    balances[goldCode] = answer.Balance;
    playfab.Replace<PlayfabVirtualCurrency>(balances);
}

static void AddGDVirtualCurrencyOnAddGoldSystem(GameEntity request)
{
    PlayFabClientAPI::Client().AddUserVirtualCurrency({goldCode, Consume<AddGold>(request).value}, StoreGold, {});
}

// The amount is positive here too, as PlayFab does the subtraction. The stored balance changes
// only once the answer arrives.
static void SubtractGdVirtualCurrencyonSubtractSystem(GameEntity request)
{
    PlayFabClientAPI::Client().SubtractUserVirtualCurrency({goldCode, Consume<SubtractGold>(request).value}, StoreGold, {});
}

// The reactions form chains: a request's system leads to a result, and the result's system to a
// component. A login result enters halfway, at the three results that an inventory answer also
// creates.
PlayfabEconomyFeature::PlayfabEconomyFeature() : Feature("PlayfaEconomyFeature")
{
    React<Added<PlayfabGetCatalogItemRequest>, RequestCatalogItemSystem>();
    React<Added<PlayfabGetStoreItemsRequest>, RequestStoreItemSystem>();
    React<Added<RequestPlayfabDeviceAuthenticate>, RequestUserInventorySystem>();
    React<Added<PlayfabLoginResult>, CheckEconomyOnLoginResultSystem>();
    React<Added<PlayfabGetVirtualCurrnecyResult>, CreateVirtualCurrencyOnInventoryResultSystem>();
    React<Added<PlayfabGetVirtualCurrnecyRechargeTimeResult>, CreateVirtualCurrencyRechargeTimeOnInventoryResultSystem>();
    React<Added<PlayfabGetUserInventoryResult>, CreateUserInventoryOnGetuserInventoryResultSystem>();
    React<Added<PlayfabGetCatalogItemResult>, CreateCatalogItemOnGetCatalogResultSystem>();
    React<Added<PlayfabGetStoreItemsResult>, CreateStoreItemOnStoreItemResultSystem>();
    React<Added<PlayfabConsumeItemRequest>, ConsumeItemSystem>();
    React<Added<PlayfabVirtualCurrency>, SyncGoldOnAuthenticateSystem>();
    React<Added<AddGold>, AddGDVirtualCurrencyOnAddGoldSystem>();
    React<Added<SubtractGold>, SubtractGdVirtualCurrencyonSubtractSystem>();
}

static void ExecuteCloudScriptSystem(GameEntity request)
{
    // The callback is optional. Without one, a null callback is passed on and the requester isn't
    // told of a failure.
    const auto* error = request.Find<PlayfabErrorCallback>();
    PlayFabClientAPI::Client().ExecuteCloudScript(Consume<PlayfabExecuteCloudScriptRequest>(request).value,
        CreateAnswer<PlayfabExecuteCloudScriptResult>, error ? error->value : nullptr);
}

CloudScriptFeature::CloudScriptFeature() : Feature("CloudScriptFeature")
{
    React<Added<PlayfabExecuteCloudScriptRequest>, ExecuteCloudScriptSystem>();
}
