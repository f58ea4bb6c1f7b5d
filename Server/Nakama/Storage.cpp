/*
 * Stores JSON objects under an owner, a collection and a key, and serves them to players. Writes
 * from clients go through CheckAndStoreObject, which validates them and hands over to StoreObject,
 * while SetObject goes to StoreObject directly and skips the checks. Reads by key go through
 * FindObject, which builds title data and catalogue objects on demand if the server itself has
 * stored nothing under that key. A value is kept as text inside its object, so Object has to parse
 * it again.
 */
#include "Server/Nakama/Shapes.h"

#include <QCryptographicHash>

namespace Local {

namespace {

constexpr int ownerReads = 1;
constexpr int everybodyReads = 2;
constexpr int ownerWrites = 1;

// The owner's id is part of the kind, so one call of Data.All returns a single player's
// collection. An empty id becomes `nobody`, which gives the server's own objects a kind of the
// same form.
QString ObjectsKind(const QString& userId, const QString& collection)
{
    return "nakama object " + (userId.isEmpty() ? nobody : userId) + ' ' + collection;
}

bool MayRead(const QString& userId, const Json& object)
{
    // StoreObject strips a permission of 0, so a missing member counts as 0 here and nobody may
    // read the object. An object that wasn't found is null and fails in the same way.
    const auto permission = object["permission_read"].Int();
    return permission == everybodyReads || (permission == ownerReads && object["user_id"] == userId);
}

/// Converts an item to the format of Nakama's catalogue, which has only one price for each item.
Json CatalogEntryOf(const Json& item)
{
    // The virtual prices come first in the joined list, so an item with both kinds of price gets a
    // virtual one. An item without a price gets 0 in "RM".
    const auto price = (item["VirtualCurrencyPrices"].Members() + item["RealCurrencyPrices"].Members()).value(0, {"RM", 0});
    return {{"ItemId", item["ItemId"]}, {"DisplayName", item["DisplayName"].Text()}, {"price", price.Value}, {"Currency", price.Name},
        {"CustomData", item["CustomData"].Text()}};
}

} // namespace

void NakamaPart::AddStorageOperations()
{
    AddOperation("PUT", "/v2/storage", [this](const Call& call) -> Json {
        Json acks;
        // Each object is stored before the next one is checked, so a later object with the same
        // key is compared with the version that an earlier one has just written.
        for (const auto& object : call.Input["objects"].Items())
            acks.Append(CheckAndStoreObject(call.UserId, object));
        return {{"acks", acks}};
    });
    AddOperation("POST", "/v2/storage", [this](const Call& call) -> Json {
        Json objects;
        for (const auto& id : call.Input["object_ids"].Items()) {
            const auto owner = id["user_id"].Text();
            // CheckedId would refuse an empty id, but here it is valid and asks for an object of
            // the server.
            const auto object = FindObject(owner.isEmpty() ? owner : CheckedId(owner), id["collection"].Text(), id["key"].Text());
            // Unreadable objects are left out without an error, so the client can't tell them from
            // missing ones.
            if (MayRead(call.UserId, object))
                objects.Append(object);
        }
        return {{"objects", objects}};
    });
    AddOperation("GET", "/v2/storage/*/*", [this](const Call& call) -> Json {
        auto objects = _server.Data.All(ObjectsKind(CheckedId(call.Arguments[1]), call.Arguments[0]));
        // Filter before paging, because the cursor counts readable objects only. With 5 readable
        // objects and a limit of 2, the first page returns the cursor "2", and the page that
        // starts at 4 returns an empty one.
        objects.removeIf([&](const Json& object) { return !MayRead(call.UserId, object); });
        const auto start = StartOf(call);
        const auto limit = LimitOf(call, 100);
        return {{"objects", Json::Array(objects.mid(start, limit))}, {"cursor", CursorAt(start + limit, objects)}};
    });
}

Json NakamaPart::Object(const QString& userId, const QString& collection, const QString& key) const
{
    return Json::Read(FindObject(userId, collection, key)["value"].Text().toUtf8());
}

// Everybody can read the object, and its owner can overwrite it later with a PUT request.
void NakamaPart::SetObject(const QString& userId, const QString& collection, const QString& key, const Json& value)
{
    StoreObject(
        userId, {{"collection", collection}, {"key", key}, {"permission_read", everybodyReads}, {"permission_write", ownerWrites}}, value);
}

Json NakamaPart::FindObject(const QString& userId, const QString& collection, const QString& key) const
{
    const auto stored = _server.Data.Get(ObjectsKind(userId, collection), key);
    // A stored object takes precedence over the title's. Objects of players have no such fallback.
    if (!stored.IsNull() || !userId.isEmpty())
        return stored;
    const auto fromTitle = TitleObject(collection, key);
    if (fromTitle.IsNull())
        return {};
    return {{"collection", collection}, {"key", key}, {"user_id", nobody}, {"value", DatabaseText(fromTitle)},
        {"permission_read", everybodyReads}};
}

Json NakamaPart::TitleObject(const QString& collection, const QString& key) const
{
    // The data is available under the name of the game and under that name with "_TitleData",
    // which has 10 characters: "Ridad" and "Ridad_TitleData" give the same object. The catalogue
    // accepts only the plain name.
    const auto game = key.endsWith("_TitleData") ? key.chopped(10) : key;
    if (collection == "TitleData" && games.contains(game)) {
        const auto data = _server.TitleSetup.Data(Side::Nakama);
        return data.isEmpty() ? Json() : data;
    }
    if (collection != "CatalogItems" || !games.contains(key))
        return {};
    auto items = Json::Array();
    for (const auto& item : _server.TitleSetup.Catalog)
        items.Append(CatalogEntryOf(item));
    return {{"items", items}};
}

Json NakamaPart::StoreObject(const QString& userId, const Json& object, const Json& value)
{
    const auto kind = ObjectsKind(userId, object["collection"].Text());
    const auto key = object["key"].Text();
    // An overwritten object keeps its first creation time. Only "update_time" changes.
    const auto created = _server.Data.Get(kind, key)["create_time"];
    // The version depends on the value alone, so writing an equal value again gives the same
    // version.
    const QString version = QCryptographicHash::hash(value.Write(), QCryptographicHash::Md5).toHex();
    const Json ack{{"collection", object["collection"]}, {"key", key}, {"version", version},
        {"user_id", userId.isEmpty() ? nobody : userId}, {"create_time", created.IsNull() ? TimeText() : created},
        {"update_time", TimeText()}};
    auto stored = ack;
    // A permission that the request doesn't mention becomes 1, so that only the owner can read and
    // write. An explicit 0 is kept here, and WithoutEmpty then removes it.
    for (const auto* permission : {"permission_read", "permission_write"})
        stored.Set(permission, object.Has(permission) ? object[permission].Int() : 1);
    _server.Data.Put(kind, key, WithoutEmpty(stored.Set("value", DatabaseText(value))));
    return ack;
}

Json NakamaPart::CheckAndStoreObject(const QString& userId, const Json& object)
{
    const auto collection = object["collection"].Text();
    const auto key = object["key"].Text();
    const auto read = object["permission_read"].Long();
    const auto write = object["permission_write"].Long();
    Demand(!collection.isEmpty() && !key.isEmpty(), 400, "Invalid collection or key value supplied. They must be set.");
    Demand(read >= 0 && read <= 2 && write >= 0 && write <= 1, 400, "Invalid permission supplied.");
    Demand(collection.size() <= 128 && key.size() <= 128, 500, "Error writing storage objects.");
    const auto old = FindObject(userId, collection, key);
    // After a write with "permission_write" 0, even the owner can't overwrite the object by
    // request. SetObject still can.
    const auto isWritable = old.IsNull() || old["permission_write"].Int() == ownerWrites;
    const auto version = object["version"].Text();
    // Without a version, the write is unconditional. With "*", it succeeds only if there is no
    // object yet. Any other version must equal the stored one, so that a client can't overwrite a
    // change it hasn't seen.
    const auto isExpected = version.isEmpty() || (version == "*" ? old.IsNull() : version == old["version"].Text());
    Demand(isWritable && isExpected, 400, "Storage write rejected.");
    const auto value = InnerObject(object["value"]);
    const auto isStorable
        = std::ranges::none_of(value.Members(), [](const auto& member) { return member.Value.Text().contains(QChar::Null); });
    Demand(isStorable, 500, "Error writing storage objects.");
    return StoreObject(userId, object, value);
}

} // namespace Local
