/*
 * Registers the operations for login, profiles and friends, and creates players. A title and a
 * device together identify a player, and LogIn exchanges them for a session ticket and an entity
 * token. Operations that change the calling player edit `call.Caller` and don't save it
 * themselves, whereas FindOrCreatePlayer and LogIn write to the stored data directly.
 */
#include "Server/PlayFab/Shapes.h"

namespace Local {

// The kind of the records that lead from a device to a player. The key is the title's id, a space
// and the device's id, and the value is the player's id as plain text. The same device therefore
// has a different player in each title.
static const QString devices = "playfab device";

void PlayFabPart::AddAccountOperations()
{
    AddOperation("/Client/LoginWithAndroidDeviceID", [this](Call& call) { return LogIn(call.Body); });
    AddOperation("/Client/GetPlayerProfile", [this](Call& call) -> Json {
        return {{"PlayerProfile", ProfileOf(PlayerOrCaller(call, call.Body["PlayFabId"].Text()), call.Body["ProfileConstraints"])}};
    });
    AddOperation("/Client/GetAccountInfo", [this](Call& call) -> Json {
        const auto player = PlayerOrCaller(call, call.Body["PlayFabId"].Text());
        const auto info = SelectMembers(player, {"DisplayName", "AvatarUrl", "Created"}).Set("TitlePlayerAccount", EntityKeyOf(player));
        return {{"AccountInfo", {{"PlayFabId", player["Id"]}, {"Created", player["Created"]}, {"TitleInfo", WithoutNulls(info)}}}};
    });
    AddOperation("/Client/UpdateUserTitleDisplayName", [this](Call& call) { return ChangeDisplayName(call); });
    AddOperation("/Client/UpdateAvatarUrl", [](Call& call) {
        const auto url = call.Body["ImageUrl"];
        // A missing URL is refused. Only an explicit empty text clears the avatar, by storing
        // null.
        Require(url.IsText() && url.Text().size() <= 2000);
        call.Caller.Set("AvatarUrl", url == "" ? Json() : url);
        return Json();
    });
    AddOperation("/Client/AddOrUpdateContactEmail", [](Call& call) {
        const auto address = call.Body["EmailAddress"].Text();
        Require(address.contains('@') && address.size() <= 320);
        call.Caller.Set("Email", address);
        return Json();
    });

    AddOperation("/Client/AddFriend", [this](Call& call) { return AddFriend(call); });
    AddOperation("/Client/RemoveFriend", [](Call& call) {
        auto friends = call.Caller["Friends"].Texts();
        // Only the caller's list changes. If the other player has the caller as a friend, that
        // entry remains.
        Require(friends.removeOne(call.Body["FriendPlayFabId"].Text()), ErrorCode::UserNotFriend);
        call.Caller.Set("Friends", friends);
        return Json();
    });
    AddOperation("/Client/GetFriendsList", [this](Call& call) { return ListFriends(call); });
}

// Repeated calls with the same device and title return the same id. A new player needs three
// records: the player itself, the entry for the device, and the entry that leads from the entity's
// id to the player.
QString PlayFabPart::FindOrCreatePlayer(const QString& deviceId, const QString& titleId)
{
    if (const auto known = _server.Data.Get(devices, titleId + ' ' + deviceId); known.IsText())
        return known.Text();
    const auto id = RandomText(16);
    const auto entityId = RandomText(16);
    Save({{"Id", id}, {"EntityId", entityId}, {"TitleId", titleId}, {"Created", TimeText()}});
    _server.Data.Put(devices, titleId + ' ' + deviceId, id);
    _server.Data.Put(entities, entityId, id);
    return id;
}

Json PlayFabPart::LogIn(const Json& body)
{
    const auto titleId = body["TitleId"].Text();
    const auto deviceId = body["AndroidDeviceId"].Text();
    Require(!titleId.isEmpty() && titleId.size() <= 32 && !deviceId.isEmpty() && deviceId.size() <= 256);
    Require(titleId == "LOCAL" || titleId.startsWith("LOCAL-"), ErrorCode::InvalidTitleId);
    // This must come before FindOrCreatePlayer, after which the device is known in any case. An
    // unknown device gets an account only if the request sets "CreateAccount".
    const auto isNew = _server.Data.Get(devices, titleId + ' ' + deviceId).IsNull();
    Require(!isNew || body["CreateAccount"].Bool(), ErrorCode::AccountNotFound);
    const auto player = Player(FindOrCreatePlayer(deviceId, titleId));
    // A banned player is refused before the login time is written, so the attempt leaves
    // "LastLogin" unchanged.
    Require(!player["IsBanned"].Bool(), ErrorCode::AccountBanned);
    // `player` was read before this update, so the answer's "LastLoginTime" is the time of the
    // previous login, and a new player has none.
    SetPlayer(player["Id"].Text(), "LastLogin", TimeText());

    constexpr int day = 24 * 3600;
    // The ticket and the entity token carry the same claims but are signed by separate objects.
    // Both expire after 24 * 3600 = 86400 seconds, which "TokenExpiration" also tells the client.
    const Json claims{{"id", player["Id"]}, {"exp", _server.Now().toSecsSinceEpoch() + day}};
    auto payload = InfoPayload(player, body["InfoRequestParameters"]);
    // The profile is left out for a new account, even if the request asks for it.
    if (isNew)
        payload.Remove("PlayerProfile");
    return {{"SessionTicket", _tickets.Sign(claims)}, {"PlayFabId", player["Id"]}, {"NewlyCreated", isNew},
        {"LastLoginTime", player["LastLogin"]}, {"InfoResultPayload", payload},
        {"EntityToken",
            {{"EntityToken", _entityTokens.Sign(claims)}, {"TokenExpiration", TimeText(day)}, {"Entity", EntityKeyOf(player)}}}};
}

// Prepares all parts and then keeps those that the request wants. The name of a part decides which
// flag selects it: "GetUserData" selects "UserData". A new part must therefore have the name of
// its flag without "Get". The two version numbers are included without being requested.
Json PlayFabPart::InfoPayload(const Json& player, const Json& wanted) const
{
    const Json parts{{"TitleData", _server.TitleSetup.Data()}, {"UserData", SelectMembers(player["Data"], allMembers)},
        {"PlayerStatistics", CurrentStatisticsOf(player)}, {"PlayerProfile", ProfileOf(player, {})},
        {"UserInventory", Json::Array(player["Inventory"].Items())}, {"UserVirtualCurrency", BalancesOf(player)}};
    Json payload{{"UserDataVersion", player["DataVersion"].Int()}, {"UserReadOnlyDataVersion", 0}};
    for (const auto& [name, part] : parts.Members()) {
        if (wanted["Get" + name].Bool())
            payload.Set(name, part);
    }
    if (payload.Has("UserVirtualCurrency"))
        payload.Set("UserVirtualCurrencyRechargeTimes", Json::Object());
    return payload;
}

Json PlayFabPart::ChangeDisplayName(Call& call) const
{
    const auto name = call.Body["DisplayName"].Text();
    // The length counts UTF-16 units, so a character outside the basic plane, such as most emoji,
    // counts as two.
    Require(name.size() >= 3 && name.size() <= 25);
    for (const auto& other : _server.Data.All(players)) {
        // Names must be unique within a title only. The caller is no rival, so players can submit
        // their present name again.
        const auto isRival = other["TitleId"] == call.Caller["TitleId"] && other["Id"] != call.Caller["Id"];
        Require(!isRival || other["DisplayName"] != name, ErrorCode::NameNotAvailable);
    }
    call.Caller.Set("DisplayName", name);
    return {{"DisplayName", name}};
}

Json PlayFabPart::ListFriends(const Call& call) const
{
    auto friends = Json::Array();
    for (const auto& id : call.Caller["Friends"].Texts()) {
        // The list holds only ids. Names and profiles are looked up for each request, so a
        // friend's new name appears at once.
        const auto player = Player(id);
        friends.Append(WithoutNulls({{"FriendPlayFabId", id}, {"TitleDisplayName", player["DisplayName"]},
            {"Profile", ProfileOf(player, call.Body["ProfileConstraints"])}}));
    }
    return {{"Friends", friends}};
}

// Friendship has one direction: the id goes into the caller's list, and the other player isn't
// asked or changed. The same id can't be added twice, so RemoveFriend needs to remove only one
// entry.
Json PlayFabPart::AddFriend(Call& call) const
{
    const auto id = PlayerOrCaller(call, call.Body["FriendPlayFabId"].Text())["Id"];
    Require(id != call.Caller["Id"]);
    Require(!call.Caller["Friends"].Items().contains(id), ErrorCode::UsersAlreadyFriends);
    call.Caller.GetOrAdd("Friends").Append(id);
    return {{"Created", true}};
}

} // namespace Local
