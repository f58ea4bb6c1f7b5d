#pragma once

#include "Features/Contexts.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

// PlayFab's own economy. Coins and gems aren't part of it, as they are stored as statistics.

/// The balances, by currency code. Set on the `Playfab` entity.
struct PlayfabVirtualCurrency {
    using Kind = Core<>;
    QHash<QString, int> value;
};
struct PlayfabVirtualCurrencyRechargeTime {
    using Kind = Core<>;
    QHash<QString, PlayFab::VirtualCurrencyRechargeTime> value;
};

/// The items of a catalogue. Set on the entity of a `PlayfabCatalogVersion`, or on the `Playfab` entity if the items came from the
/// alternative back end (see `PlayfabAlternativeService`).
struct PlayfabCatalogItems {
    using Kind = Core<>;
    QList<PlayFab::CatalogItem> value;
};
/// The version of a catalogue. `storeId` contains this version, despite its name.
struct PlayfabCatalogVersion {
    using Kind = Core<>;
    QString storeId;
};

struct PlayfabStoreId {
    using Kind = Core<>;
    QString value;
};
struct PlayfabStoreItems {
    using Kind = Core<AnyEvent>;
    QList<PlayFab::StoreItem> value;
};

// Requests and their results, each on its own entity. A failed request has no result.

struct PlayfabGetCatalogItemRequest {
    using Kind = Game<>;
    QString catalogVersion;
};
struct PlayfabGetCatalogItemResult {
    using Kind = Game<>;
    PlayFab::GetCatalogItemsResult value;
    QString catalogVersion;
};

struct PlayfabGetStoreItemsRequest {
    using Kind = Game<>;
    PlayFab::GetStoreItemsRequest value;
};
struct PlayfabGetStoreItemsResult {
    using Kind = Game<>;
    PlayFab::GetStoreItemsResult value;
};

struct PlayfabGetVirtualCurrnecyResult {
    using Kind = Game<>;
    QHash<QString, int> value;
};
struct PlayfabGetVirtualCurrnecyRechargeTimeResult {
    using Kind = Game<>;
    QHash<QString, PlayFab::VirtualCurrencyRechargeTime> value;
};
struct PlayfabGetUserInventoryResult {
    using Kind = Game<>;
    QList<PlayFab::ItemInstance> value;
};

struct PlayfabConsumeItemRequest {
    using Kind = Game<>;
    PlayFab::ConsumeItemRequest value;
};
struct PlayfabConsumeItemResult {
    using Kind = Game<>;
    PlayFab::ConsumeItemResult value;
};

struct AddGold {
    using Kind = Game<>;
    int value = 0;
};
struct SubtractGold {
    using Kind = Game<>;
    int value = 0;
};
/// Created whenever `PlayfabVirtualCurrency`, which contains the player's gold, has been updated. No system uses it at present.
struct SyncGold {
    using Kind = Game<Unique>;
};

struct PlayfabExecuteCloudScriptRequest {
    using Kind = Game<>;
    PlayFab::ExecuteCloudScriptRequest value;
};
/// The callback for a failed `PlayfabExecuteCloudScriptRequest`. Set on the request's entity.
struct PlayfabErrorCallback {
    using Kind = Game<>;
    Callback<PlayFabError> value;
};
struct PlayfabExecuteCloudScriptResult {
    using Kind = Game<>;
    PlayFab::ExecuteCloudScriptResult value;
};
