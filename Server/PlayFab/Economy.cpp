/*
 * Manages inventories and currency balances, lists the catalogue and the stores, and runs the
 * CloudScript functions. Items and balances belong to the player's JSON object, while the
 * catalogue, the stores and the starting balances come from the title's setup. The client
 * operations edit `call.Caller` without saving it, but GrantItem loads and saves a player by id.
 * The script functions change user data and statistics through the same WriteData and
 * WriteStatistic as the ordinary operations.
 */
#include "Server/PlayFab/Shapes.h"

namespace Local {

namespace {

// Takes uses from one owned item. With 3 uses left, consuming 1 leaves 2, consuming 3 removes the
// item and reports 0, and consuming 4 fails without changing anything.
Json ConsumeItem(Json& player, const Json& body)
{
    auto items = player["Inventory"].Items();
    const auto item
        = std::find_if(items.begin(), items.end(), [&](const Json& owned) { return owned["ItemInstanceId"] == body["ItemInstanceId"]; });
    Require(item != items.end(), ErrorCode::ItemNotFound);
    // A negative count would add uses.
    Require(body["ConsumeCount"].Int() > 0);
    const auto left = (*item)["RemainingUses"].Int() - body["ConsumeCount"].Int();
    Require(left >= 0, ErrorCode::NoRemainingUses);
    if (left == 0)
        items.erase(item);
    else
        item->Set("RemainingUses", left);
    // `items` is a copy, so the change has no effect on the player until it is written back.
    player.Set("Inventory", Json::Array(items));
    return {{"ItemInstanceId", body["ItemInstanceId"]}, {"RemainingUses", left}};
}

} // namespace

void PlayFabPart::AddEconomyOperations()
{
    AddOperation("/Client/GetUserInventory", [this](Call& call) -> Json {
        // Wrapping the items in an array gives a player without an inventory an empty list instead
        // of null.
        return {{"Inventory", Json::Array(call.Caller["Inventory"].Items())}, {"VirtualCurrency", BalancesOf(call.Caller)},
            {"VirtualCurrencyRechargeTimes", Json::Object()}};
    });
    AddOperation(
        "/Client/GetCatalogItems", [this](Call& call) -> Json { return {{"Catalog", Catalog(call.Body["CatalogVersion"].Text())}}; });
    AddOperation("/Client/GetStoreItems", [this](Call& call) { return StoreItems(call.Body); });
    AddOperation("/Client/ConsumeItem", [](Call& call) { return ConsumeItem(call.Caller, call.Body); });
    AddOperation("/Client/AddUserVirtualCurrency", [this](Call& call) { return ChangeBalance(call, 1); });
    AddOperation("/Client/SubtractUserVirtualCurrency", [this](Call& call) { return ChangeBalance(call, -1); });
    AddOperation("/Client/ExecuteCloudScript", [this](Call& call) { return RunScript(call, ScriptCaller::Player); });
    AddOperation("/Server/ExecuteCloudScript", [this](Call& call) { return RunScript(call, ScriptCaller::Administrator); });
}

// Each grant adds a separate entry with its own random instance id, even if the player already has
// such an item. ConsumeItem finds the entry by that id. The item's id isn't compared with the
// catalogue.
void PlayFabPart::GrantItem(const QString& id, const QString& itemId, int uses)
{
    auto player = Player(id);
    player.GetOrAdd("Inventory")
        .Append({{"ItemId", itemId}, {"ItemInstanceId", RandomText(16)}, {"RemainingUses", uses}, {"PurchaseDate", TimeText()},
            {"UnitPrice", 0}});
    Save(player);
}

// A currency that the player has never used isn't stored, and its balance is the title's starting
// amount. Changing that amount in the setup therefore also changes the balance of these players.
Json PlayFabPart::BalancesOf(const Json& player) const
{
    auto balances = SelectMembers(player["Currencies"], allMembers);
    for (const auto& [currency, start] : std::as_const(_server.TitleSetup.Currencies).asKeyValueRange()) {
        if (!balances.Has(currency))
            balances.Set(currency, start.toInt());
    }
    return balances;
}

// `sign` is 1 for adding and -1 for subtracting. Subtracting 30 from 100 gives a "BalanceChange"
// of -30 and a "Balance" of 70.
Json PlayFabPart::ChangeBalance(Call& call, int sign) const
{
    const auto currency = call.Body["VirtualCurrency"].Text();
    const auto balances = BalancesOf(call.Caller);
    Require(balances.Has(currency), ErrorCode::InvalidVirtualCurrency);
    // The 64-bit type lets the sum exceed the range of int, so that the check below can detect it.
    const qint64 amount = call.Body["Amount"].Int();
    const auto change = sign * amount;
    const auto balance = balances[currency].Long() + change;
    // Requests can't reverse the direction with a negative amount. The balance itself may fall
    // below zero: the only limit is the range of int.
    Require(amount >= 0 && std::in_range<int>(balance));
    // This stores the whole balance, including the starting amount, which from now on no longer
    // comes from the setup.
    call.Caller.GetOrAdd("Currencies").Set(currency, balance);
    return {{"PlayFabId", call.Caller["Id"]}, {"VirtualCurrency", currency}, {"Balance", balance}, {"BalanceChange", change}};
}

Json PlayFabPart::Catalog(const QString& version) const
{
    auto items = Json::Array();
    // Each item is copied, because the lines below add members that the title's setup must not
    // receive.
    for (auto item : _server.TitleSetup.Catalog) {
        // An item without a version belongs to every version, and a request without one gets all
        // items.
        if (item.Has("CatalogVersion") && !version.isEmpty() && item["CatalogVersion"] != version)
            continue;
        // Flags that the setup omits are written as false, so that each item in the answer has all
        // four.
        for (const auto* flag : {"IsStackable", "IsTradable", "CanBecomeCharacter", "IsLimitedEdition"})
            item.Set(flag, item[flag].Bool());
        items.Append(item.Set("InitialLimitedEditionCount", 0));
    }
    return items;
}

Json PlayFabPart::StoreItems(const Json& body) const
{
    // A store is a list of item ids separated by spaces. An unknown store and one without items
    // both count as not found.
    const auto ids = _server.TitleSetup.Stores.value(body["StoreId"].Text()).split(' ', Qt::SkipEmptyParts);
    Require(!ids.isEmpty(), ErrorCode::StoreNotFound);
    auto items = Json::Array();
    // The answer follows the order of the catalogue, not that of the store's list, and ids that
    // the catalogue lacks are skipped.
    for (const auto& item : Catalog(body["CatalogVersion"].Text()).Items()) {
        if (ids.contains(item["ItemId"].Text()))
            items.Append(SelectMembers(item, {"ItemId", "VirtualCurrencyPrices"}));
    }
    return {{"StoreId", body["StoreId"]}, {"CatalogVersion", body["CatalogVersion"]}, {"Store", items}};
}

// Merges the old account into the new one: equal keys are overwritten, and keys that only the new
// account has remain. Copied data becomes public whatever its permission was, and weekly
// statistics from earlier weeks are left behind. `to` is only edited, not saved.
void PlayFabPart::CopyDataAndStatistics(const Json& from, Json& to) const
{
    // Don't copy the old account's revision number. If it is lower than the new account's, the game could ignore the copied data as
    // outdated.
    constexpr auto uncopied = "Revision";
    auto data = UserData(from["Id"].Text());
    data.remove(uncopied);
    WriteData(to, data, "Public");
    for (const auto& value : CurrentStatisticsOf(from).Items()) {
        const auto name = value["StatisticName"].Text();
        if (name != uncopied)
            WriteStatistic(to, name, value["Value"].Int());
    }
}

/// Runs one of the studio's two CloudScript functions. Only administrators can call them. If a player calls one, the call fails as if the
/// function didn't exist.
Json PlayFabPart::RunScript(Call& call, ScriptCaller scriptCaller)
{
    const auto isTrusted = scriptCaller == ScriptCaller::Administrator;
    const auto name = call.Body["FunctionName"].Text();
    const auto parameter = call.Body["FunctionParameter"];
    Require(!name.isEmpty());
    // The figures on time, memory and requests are constants. Nothing is measured.
    Json result{{"FunctionName", name}, {"Revision", 1}, {"Logs", Json::Array()}, {"ExecutionTimeSeconds", 0.0},
        {"ProcessorTimeSeconds", 0.0}, {"MemoryConsumedBytes", 0}, {"APIRequestsIssued", 0}, {"HttpRequestsIssued", 0}};
    if (isTrusted && name == "updatePlayerDataAndStats") {
        WriteData(call.Caller, parameter["userData"], "Public");
        for (const auto& [statistic, value] : parameter["statistics"].Members())
            WriteStatistic(call.Caller, statistic, value.Int());
    } else if (isTrusted && name == "copyPlayerDataAndStats") {
        const auto old = Player(parameter["oldPlayFabId"].Text());
        // A failure inside a script is part of a normal answer, in its "Error" member, unlike a
        // failed Require. Clients must look there to see whether the function succeeded.
        if (old.IsNull())
            return result.Set("Error", {{"Error", "CloudScriptAPIRequestError"}, {"Message", "User not found"}});
        CopyDataAndStatistics(old, call.Caller);
    } else {
        return result.Set("Error", {{"Error", "CloudScriptNotFound"}, {"Message", "No function named " + name + " was found to execute"}});
    }
    return result.Set("FunctionResult", {{"success", true}});
}

} // namespace Local
