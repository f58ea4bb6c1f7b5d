/*
 * Keeps the player's user data and inventory in Nakama's storage, and reads the title data and the
 * catalogue that the server provides. A player's data is stored as flat dictionaries of strings,
 * and this code writes one object per collection, under the key `GameName`. Changes go through
 * `ChangeObject`, which reads the object, lets a function change or refuse it, and writes it back
 * under a lock. Reads go through `ReadCollection` or `ReadServerObject`. These three helpers
 * expect a session, so their callers check the connection first.
 */
#include "Engine/Answer.h"
#include "Features/Backend/Nakama/AsyncLock.h"
#include "Features/Backend/Nakama/VlJsonConverter.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace {

// Nakama's permission numbers: 2 lets other players read the object, which `GetUserData` needs for
// a foreign user id, and 1 lets the owner write it.
constexpr int publicRead = 2;
constexpr int ownerWrite = 1;

/// The reason why a change to a dictionary is rejected, or nothing if it is allowed.
using Refusal = std::optional<QString>;
constexpr auto notRefused = std::nullopt;

const QString notFlat = "The stored value is not a flat JSON object.";

QString InvalidUses(const QString& itemId, const QString& uses)
{
    return "Invalid inventory value for item '" + itemId + "': '" + uses + "'";
}

std::optional<PlayFab::CatalogItem> CatalogItemOf(const Json& json)
{
    // Nested objects and arrays are kept as JSON text, so `CustomData` may be given either as a
    // string or as an object.
    const auto text = [&](const char* name) {
        const auto member = json[name];
        return (member.IsObject() || member.IsArray() ? member.WriteText() : member.Text()).trimmed();
    };
    bool isNumber = false;
    // Fails for a missing, negative or fractional price, and the item is then rejected.
    const auto price = text("price").toUInt(&isNumber);
    if (!isNumber)
        return std::nullopt;
    PlayFab::CatalogItem item{.ItemId = text("ItemId"), .DisplayName = text("DisplayName"), .CustomData = text("CustomData")};
    const auto currency = text("Currency");
    const auto isRealMoney = currency == "RM";
    // An item has one price, filed under its currency. The currency "RM" goes to the real prices
    // and any other to the virtual ones.
    auto& prices = isRealMoney ? item.RealCurrencyPrices : item.VirtualCurrencyPrices;
    prices.insert(currency, price);
    return item;
}

// A single invalid item rejects the whole catalogue, so callers never get an incomplete one.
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

// The returned function holds copies, because it runs only after the stored object has been read,
// when the caller's arguments may be gone. Keys are removed last, so a key that is both set and
// removed ends up removed.
auto ChangeThatSetsAndRemoves(const Nakama_V2Service::Texts& data, const QStringList& keysToRemove)
{
    return [=](Json& dictionary) -> Refusal {
        for (const auto& [key, value] : data.asKeyValueRange())
            dictionary.Set(key, value);
        for (const auto& key : keysToRemove)
            dictionary.Remove(key);
        return notRefused;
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

// Players' storage objects

void Nakama_V2Service::ReadCollection(const QString& collection, const QString& userId, Callback<Json> onResult, OnError onError)
{
    const auto passMembers = [=](const QList<Nakama::ApiStorageObject>& objects) {
        // Null tells the caller that there is no object at all, as opposed to an object without
        // members.
        auto members = objects.isEmpty() ? Json() : Json::Object();
        for (const auto& object : objects) {
            const auto dictionary = VlJsonConverter::JsonToDictionary(object.Value);
            // One unreadable object fails the whole read. `onError` and `onResult` are called
            // without a check here, so callers must pass callbacks that are set.
            if (!dictionary)
                return onError(notFlat);
            // The members of all objects in the collection are merged. If a name occurs twice, the
            // later object wins.
            for (const auto& [name, value] : dictionary->Members())
                members.Set(name, value);
        }
        onResult(members);
    };
    _client->ListUsersStorageObjects(collection, userId, passMembers, PassMessage(onError));
}

// The parameters are copies, because the coroutine outlives the call. It answers once: with
// success after the write, or with the first error, and in that case without going on.
Routine Nakama_V2Service::ChangeObject(QString collection, Change change, ChangeErrors errors, OnDone onDone, OnError onError)
{
    // The lock belongs to one player and one collection, so user data and inventory can change
    // side by side. Without it, two changes could start from the same stored state, and one of
    // them would be rejected or lost.
    const AsyncLock lock(UserId() + '/' + collection);
    co_await lock;

    const auto stored = co_await Ask<QList<Nakama::ApiStorageObject>, Nakama::ApiError>(
        [&](auto succeed, auto fail) { _client->ListUsersStorageObjects(collection, UserId(), succeed, fail); });
    if (!stored)
        co_return CallIfSet(onError, errors.Listing + stored.Error.Message);
    // Only the object under `GameName` is changed. `ReadCollection`, in contrast, also returns the
    // members of objects under other keys.
    const auto mine = std::ranges::find(*stored, GameName, &Nakama::ApiStorageObject::Key);
    const auto isNew = mine == stored->end();
    // A missing object starts as null. Text that can't be parsed is an error instead, so that
    // unreadable data isn't overwritten.
    auto dictionary = isNew ? std::optional(Json()) : VlJsonConverter::JsonToDictionary(mine->Value);
    if (!dictionary)
        co_return CallIfSet(onError, errors.Listing + notFlat);
    // The function sees the state just read under the lock, so its checks, such as for enough
    // uses, apply to what is about to be replaced. A refusal ends the routine before the write.
    const auto refusal = change(*dictionary);
    if (refusal)
        co_return CallIfSet(onError, *refusal);

    // Nakama writes the object only if its version still matches, and with "*" only if it doesn't
    // exist yet. A change from another device in between therefore makes this write fail instead
    // of being overwritten.
    const auto replacedVersion = isNew ? QString("*") : mine->Version;
    const Nakama::WriteStorageObject object{
        collection, GameName, VlJsonConverter::DictionaryToJson(*dictionary), publicRead, ownerWrite, replacedVersion};
    const auto written
        = co_await Ask<Done, Nakama::ApiError>([&](auto succeed, auto fail) { _client->WriteStorageObjects({object}, succeed, fail); });
    written ? CallIfSet(onDone) : CallIfSet(onError, errors.Writing + written.Error.Message);
}

void Nakama_V2Service::SetUserData(
    const Texts& data, const QString& collection, OnDone onDone, OnError onError, const QStringList& keysToRemove)
{
    if (!ConnectedOrFail(onError))
        return;
    // Keys to remove are enough without new values. `CarryOutForceStat` uses this to delete its
    // command.
    if (data.isEmpty() && keysToRemove.isEmpty())
        return FailLater(onError, "No data to send.");
    ChangeObject(collection, ChangeThatSetsAndRemoves(data, keysToRemove), UserDataErrors, onDone, onError).Detach();
}

void Nakama_V2Service::GetUserData(Callback<Records> onResult, OnError onError, const QString& userId, const QString& collection)
{
    const auto passRecords = [=](const Json& data) { CallIfSet(onResult, RecordsOf(data)); };
    if (ConnectedOrFail(onError))
        ReadCollection(collection, userId, passRecords, WithPrefix(UserDataErrors.Listing, onError));
}

void Nakama_V2Service::GetStatisticsUserData(Callback<Records> onResult, OnError onError, const QString& userId)
{
    GetUserData(onResult, onError, userId, "Statistic");
}

// Skips values that aren't whole numbers, whereas `GetUserInventory` fails on them.
QHash<QString, int> Nakama_V2Service::NumbersOf(const Records& records)
{
    QHash<QString, int> numbers;
    for (const auto& [key, record] : records.asKeyValueRange())
        if (const auto number = WholeNumber(record.Value))
            numbers.insert(key, *number);
    return numbers;
}

void Nakama_V2Service::GetUserInventory(Callback<QList<PlayFab::ItemInstance>> onResult, OnError onError)
{
    const auto passItems = [=](const Json& inventory) {
        QList<PlayFab::ItemInstance> items;
        for (const auto& [itemId, value] : inventory.Members()) {
            const auto uses = WholeNumber(value.Text());
            // One invalid count fails the whole inventory, so that an item doesn't silently
            // disappear from the list.
            if (!uses)
                return CallIfSet(onError, InvalidUses(itemId, value.Text()));
            items.append({.ItemId = itemId, .RemainingUses = uses});
        }
        CallIfSet(onResult, items);
    };
    if (ConnectedOrFail(onError))
        ReadCollection("Inventory", UserId(), passItems, WithPrefix(InventoryErrors.Listing, onError));
}

void Nakama_V2Service::ConsumeItem(const QString& itemId, int consumeAmount, OnDone onDone, OnError onError)
{
    const auto consume = [=](Json& inventory) -> Refusal {
        if (!inventory.Has(itemId))
            return "no such item exist!";
        const auto uses = WholeNumber(inventory[itemId].Text());
        if (!uses)
            return InvalidUses(itemId, inventory[itemId].Text());
        if (*uses < consumeAmount)
            return "Error consuming item: not enough charges!";
        // Using up the last charge removes the item instead of storing 0. With 5 uses, consuming 3
        // stores "2", consuming 5 removes the item, and consuming 6 has been refused above.
        if (*uses == consumeAmount)
            inventory.Remove(itemId);
        else
            inventory.Set(itemId, QString::number(qint64{*uses} - consumeAmount));
        return notRefused;
    };
    if (ConnectedOrFail(onError))
        ChangeObject("Inventory", consume, InventoryErrors, onDone, onError).Detach();
}

void Nakama_V2Service::PurchaseItem(const QString& itemId, int amount, OnDone onDone, OnError onError)
{
    // An amount of 0 also counts as consumption, so it needs an existing item too.
    const auto isConsumption = amount < 1;
    const auto changeUses = [=](Json& inventory) -> Refusal {
        if (isConsumption && !inventory.Has(itemId))
            return "Error Setting Inventory, no such item exists to consume!";
        // An item that the player doesn't have starts at 0: buying 3 stores "3", or "5" if there
        // were 2 already. A stored value that isn't a whole number is refused rather than
        // replaced.
        const auto uses = inventory.Has(itemId) ? WholeNumber(inventory[itemId].Text()) : 0;
        if (!uses)
            return InvalidUses(itemId, inventory[itemId].Text());
        inventory.Set(itemId, QString::number(qint64{*uses} + amount));
        return notRefused;
    };
    if (ConnectedOrFail(onError))
        ChangeObject("Inventory", changeUses, InventoryErrors, onDone, onError).Detach();
}

// Server-owned storage objects

void Nakama_V2Service::ReadServerObject(
    const QString& collection, const QString& key, Callback<std::optional<QString>> onResult, OnError onError)
{
    // A missing object is no error here but is passed on as nothing, because the callers differ:
    // `GetTitleData` fails on it, while `GetCatalogData` returns an empty catalogue.
    const auto passValue = [=](const QList<Nakama::ApiStorageObject>& objects) {
        onResult(objects.isEmpty() ? std::nullopt : std::optional(objects.first().Value));
    };
    _client->ReadStorageObjects({{collection, key, {}}}, passValue, PassMessage(onError));
}

void Nakama_V2Service::GetTitleData(Callback<Texts> onResult, OnError onError)
{
    // Used for failed requests as well as for missing or unreadable data, so these errors all
    // begin with the same prefix.
    const auto fail = WithPrefix("Error get title data: ", onError);
    const auto passTitleData = [=](const std::optional<QString>& value) {
        if (!value)
            return fail("There is none.");
        const auto dictionary = VlJsonConverter::JsonToDictionary(*value);
        dictionary ? CallIfSet(onResult, dictionary->TextMap()) : fail(notFlat);
    };
    if (ConnectedOrFail(onError))
        ReadServerObject("TitleData", GameName, passTitleData, fail);
}

void Nakama_V2Service::GetCatalogData(Callback<QList<PlayFab::CatalogItem>> onResult, OnError onError)
{
    const auto failToParse = LogAndPassMessage("Unexpected Error: ", onError);
    const auto failToRead = LogAndPassMessage("API Error: ", onError);
    const auto passCatalog = [=](const std::optional<QString>& value) {
        // Only a value that exists but can't be parsed leads to `failToParse`.
        const auto catalog = value ? CatalogOf(*value) : QList<PlayFab::CatalogItem>();
        catalog ? CallIfSet(onResult, *catalog) : failToParse({"The catalogue has no items, or a price that is no number."});
    };
    // `failToRead` takes an error object, so the message text is wrapped into one again.
    if (ConnectedOrFail(onError))
        ReadServerObject("CatalogItems", GameName, passCatalog, [=](const QString& message) { failToRead({message}); });
}
