#pragma once

#include "Server/PlayFab/PlayFabPart.h"

/// Checks and conversions that several of PlayFab's operations share.
namespace Local {

using PlayFab::ErrorCode;

inline const QString players = "playfab player";
/// The kind of document in `Store` that maps entity ids to player ids. Each player has one entity id, which identifies them in requests
/// about groups.
inline const QString entities = "playfab entity";

inline void Require(bool holds, ErrorCode otherwise = ErrorCode::InvalidParams)
{
    if (!holds)
        throw PlayFabRefusal(otherwise);
}

inline Json WithoutNulls(Json object)
{
    for (const auto& [name, value] : object.Members()) {
        if (value.IsNull())
            object.Remove(name);
    }
    return object;
}

inline const QStringList allMembers;

/// Returns the members with these names, or all members if `names` is empty.
inline Json SelectMembers(const Json& object, const QStringList& names)
{
    auto chosen = Json::Object();
    for (const auto& [name, value] : object.Members()) {
        if (names.isEmpty() || names.contains(name))
            chosen.Set(name, value);
    }
    return chosen;
}

inline Json EntityKeyOf(const Json& player)
{
    return {{"Id", player["EntityId"]}, {"Type", "title_player_account"}, {"TypeString", "title_player_account"}};
}

inline void CheckConstraints(const Json& body)
{
    for (const auto& [flag, isOn] : body["ProfileConstraints"].Members())
        Require(!isOn.Bool() || flag == "ShowDisplayName" || flag == "ShowAvatarUrl", ErrorCode::RequestViewConstraintParamsNotAllowed);
}

inline Json ProfileOf(const Json& player, const Json& constraints)
{
    Json profile{{"PublisherId", "LOCAL"}, {"TitleId", player["TitleId"]}, {"PlayerId", player["Id"]}};
    if (constraints.IsNull() || constraints["ShowDisplayName"].Bool())
        profile.Set("DisplayName", player["DisplayName"]);
    if (constraints["ShowAvatarUrl"].Bool())
        profile.Set("AvatarUrl", player["AvatarUrl"]);
    return WithoutNulls(profile);
}

} // namespace Local
