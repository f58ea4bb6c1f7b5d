// What stands in storage objects.

#include "Engine/Answer.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Features/Backend/Nakama/VlJsonConverter.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace {

constexpr int publicRead = 2;
constexpr int ownerWrite = 1;

const QString notFlat = "The stored value is not a flat JSON object.";

QString InvalidUses(const QString& itemId, const QString& uses)
{
    return "Invalid inventory value for item '" + itemId + "': '" + uses + "'";
}

std::optional<PlayFab::CatalogItem> CatalogItemOf(const Json& json)
{
    const auto text = [&](const char* name) {
        const auto member = json[name];
        return (member.IsObject() || member.IsArray() ? member.WriteText() : member.Text()).trimmed();
    };
    bool isNumber = false;
    const auto price = text("price").toUInt(&isNumber);
    if (!isNumber)
        return std::nullopt;
    PlayFab::CatalogItem item{.ItemId = text("ItemId"), .DisplayName = text("DisplayName"), .CustomData = text("CustomData")};
    const auto currency = text("Currency");
    (currency == "RM" ? item.RealCurrencyPrices : item.VirtualCurrencyPrices).insert(currency, price);
    return item;
}

std::optional<QList<PlayFab::CatalogItem>> CatalogOf(const QString& value)
{
    const auto items = Json::Read(value.toUtf8())["items"];
    if (!items.IsArray())
        return std::nullopt;
    QList<PlayFab::CatalogItem> catalog;
    for (const auto& json : items.Items()) {
        const auto item = CatalogItemOf(json);
        if (!item)
            return std::nullopt;
        catalog.append(*item);
    }
    return catalog;
}

auto Merging(const Nakama_V2Service::Texts& data, const QStringList& keysToRemove)
{
    return [=](Json& dictionary) -> std::optional<QString> {
        for (const auto& [key, value] : data.asKeyValueRange())
            dictionary.Set(key, value);
        for (const auto& key : keysToRemove)
            dictionary.Remove(key);
        return std::nullopt;
    };
}

Nakama_V2Service::Records RecordsOf(const Json& dictionary)
{
    Nakama_V2Service::Records records;
    for (const auto& [key, value] : dictionary.Members())
        records.insert(key, {value.Text()});
    return records;
}

} // namespace

// The players' objects

void Nakama_V2Service::ReadCollection(const QString& collection, const QString& userId, Callback<Json> result, OnError error)
{
    const auto gather = [=](const QList<Nakama::ApiStorageObject>& objects) {
        auto all = objects.isEmpty() ? Json() : Json::Object();
        for (const auto& object : objects) {
            const auto dictionary = VlJsonConverter::JsonToDictionary(object.Value);
            if (!dictionary)
                return error(notFlat);
            for (const auto& [name, value] : dictionary->Members())
                all.Set(name, value);
        }
        result(all);
    };
    _client->ListUsersStorageObjects(collection, userId, gather, Telling(error));
}

Routine Nakama_V2Service::Rewrite(QString collection, Change change, RewriteErrors errors, OnDone result, OnError error)
{
    const AsyncLock place(UserId() + '/' + collection);
    co_await place;

    const auto stored = co_await Ask<QList<Nakama::ApiStorageObject>, Nakama::ApiError>(
        [&](auto succeed, auto fail) { _client->ListUsersStorageObjects(collection, UserId(), succeed, fail); });
    if (!stored)
        co_return CallIfSet(error, errors.Listing + stored.Error.Message);
    const auto mine = std::ranges::find(*stored, GameName, &Nakama::ApiStorageObject::Key);
    const auto isNew = mine == stored->end();
    auto dictionary = isNew ? std::optional(Json()) : VlJsonConverter::JsonToDictionary(mine->Value);
    if (!dictionary)
        co_return CallIfSet(error, errors.Listing + notFlat);
    if (const auto refusal = change(*dictionary))
        co_return CallIfSet(error, *refusal);

    const Nakama::WriteStorageObject object{
        collection, GameName, VlJsonConverter::DictionaryToJson(*dictionary), publicRead, ownerWrite, isNew ? QString("*") : mine->Version};
    const auto written
        = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->WriteStorageObjects({object}, succeed, fail); });
    written ? CallIfSet(result) : CallIfSet(error, errors.Writing + written.Error.Message);
}

void Nakama_V2Service::SetUserData(
    const Texts& data, const QString& collection, OnDone result, OnError error, const QStringList& keysToRemove)
{
    if (!ConnectedOrTell(error))
        return;
    if (data.isEmpty() && keysToRemove.isEmpty())
        return FailLater(error, "No data to send.");
    Rewrite(collection, Merging(data, keysToRemove), UserDataErrors, result, error).Detach();
}

void Nakama_V2Service::GetUserData(Callback<Records> result, OnError error, const QString& userId, const QString& collection)
{
    const auto read = [=](const Json& data) { CallIfSet(result, RecordsOf(data)); };
    if (ConnectedOrTell(error))
        ReadCollection(collection, userId, read, Prefixing(UserDataErrors.Listing, error));
}

void Nakama_V2Service::GetStatisticsUserData(Callback<Records> result, OnError error, const QString& userId)
{
    GetUserData(result, error, userId, "Statistic");
}

QHash<QString, int> Nakama_V2Service::NumbersOf(const Records& records)
{
    QHash<QString, int> numbers;
    for (const auto& [key, record] : records.asKeyValueRange())
        if (const auto number = WholeNumber(record.Value))
            numbers.insert(key, *number);
    return numbers;
}

void Nakama_V2Service::GetUserInventory(Callback<QList<PlayFab::ItemInstance>> result, OnError error)
{
    const auto list = [=](const Json& inventory) {
        QList<PlayFab::ItemInstance> items;
        for (const auto& [itemId, value] : inventory.Members()) {
            const auto uses = WholeNumber(value.Text());
            if (!uses)
                return CallIfSet(error, InvalidUses(itemId, value.Text()));
            items.append({.ItemId = itemId, .RemainingUses = uses});
        }
        CallIfSet(result, items);
    };
    if (ConnectedOrTell(error))
        ReadCollection("Inventory", UserId(), list, Prefixing(InventoryErrors.Listing, error));
}

void Nakama_V2Service::ConsumeItem(const QString& itemId, int consumeAmount, OnDone result, OnError error)
{
    const auto consume = [=](Json& inventory) -> std::optional<QString> {
        if (!inventory.Has(itemId))
            return "no such item exist!";
        const auto uses = WholeNumber(inventory[itemId].Text());
        if (!uses)
            return InvalidUses(itemId, inventory[itemId].Text());
        if (*uses < consumeAmount)
            return "Error consuming item: not enough charges!";
        if (*uses == consumeAmount)
            inventory.Remove(itemId);
        else
            inventory.Set(itemId, QString::number(qint64{*uses} - consumeAmount));
        return std::nullopt;
    };
    if (ConnectedOrTell(error))
        Rewrite("Inventory", consume, InventoryErrors, result, error).Detach();
}

void Nakama_V2Service::PurchaseItem(const QString& itemId, int amount, OnDone result, OnError error)
{
    const auto add = [=](Json& inventory) -> std::optional<QString> {
        if (amount < 1 && !inventory.Has(itemId))
            return "Error Setting Inventory, no such item exists to consume!";
        const auto uses = inventory.Has(itemId) ? WholeNumber(inventory[itemId].Text()) : 0;
        if (!uses)
            return InvalidUses(itemId, inventory[itemId].Text());
        inventory.Set(itemId, QString::number(qint64{*uses} + amount));
        return std::nullopt;
    };
    if (ConnectedOrTell(error))
        Rewrite("Inventory", add, InventoryErrors, result, error).Detach();
}

// The server's objects

void Nakama_V2Service::ReadServerObject(
    const QString& collection, const QString& key, Callback<std::optional<QString>> result, OnError error)
{
    const auto take = [=](const QList<Nakama::ApiStorageObject>& objects) {
        result(objects.isEmpty() ? std::nullopt : std::optional(objects.first().Value));
    };
    _client->ReadStorageObjects({{collection, key, {}}}, take, Telling(error));
}

void Nakama_V2Service::GetTitleData(Callback<Texts> result, OnError error)
{
    const auto fail = Prefixing("Error get title data: ", error);
    const auto read = [=](const std::optional<QString>& value) {
        if (!value)
            return fail("There is none.");
        const auto dictionary = VlJsonConverter::JsonToDictionary(*value);
        dictionary ? CallIfSet(result, dictionary->TextMap()) : fail(notFlat);
    };
    if (ConnectedOrTell(error))
        ReadServerObject("TitleData", GameName, read, fail);
}

void Nakama_V2Service::GetCatalogData(Callback<QList<PlayFab::CatalogItem>> result, OnError error)
{
    const auto read = [=](const std::optional<QString>& value) {
        const auto catalog = value ? CatalogOf(*value) : QList<PlayFab::CatalogItem>();
        catalog ? CallIfSet(result, *catalog)
                : Logging("Unexpected Error: ", error)({"The catalogue has no items, or a price that is no number."});
    };
    const auto fail = [=](const QString& message) { Logging("API Error: ", error)({message}); };
    if (ConnectedOrTell(error))
        ReadServerObject("CatalogItems", GameName, read, fail);
}
