/*
 * Answers the "/Group/" requests that create groups, invite players, and list or remove members.
 * Each group is one document in the server's store; a change reads it, edits a local copy and puts
 * the whole document back. Requests name players by entity id while the documents hold player ids,
 * so ids are translated on the way in and turned back into entity keys in the answers. Refusals
 * are thrown before the group is stored, so a refused request leaves it as it was.
 */
#include "Server/PlayFab/Shapes.h"

namespace Local {

namespace {

/// The kind of document in `Store` that contains a group. "Members" maps player ids to roles. "Invitations" maps the id of each invited
/// player to the sender and the expiry time.
const QString groups = "playfab group";
// The keys are the role ids that are stored in a group's "Members". `ListMembers` walks these
// keys, so a member whose role isn't listed here would be missing from its answer.
const Json roleNames{{"admins", "Administrators"}, {"members", "Members"}};

Json GroupKeyOf(const Json& group)
{
    return {{"Id", group["Id"]}, {"Type", "group"}, {"TypeString", "group"}};
}

Json DescriptionOf(const Json& group)
{
    return {{"Group", GroupKeyOf(group)}, {"GroupName", group["Name"]}, {"AdminRoleId", "admins"}, {"MemberRoleId", "members"},
        {"Roles", roleNames}, {"Created", group["Created"]}, {"ProfileVersion", 0}};
}

Json RoleOf(const QString& id)
{
    return {{"RoleId", id}, {"RoleName", roleNames[id]}};
}

bool IsAdministrator(const Json& group, const Json& player)
{
    return group["Members"][player["Id"].Text()] == "admins";
}

} // namespace

void PlayFabPart::AddGroupOperations()
{
    AddOperation("/Group/CreateGroup", [this](Call& call) {
        Require(EntityOrCaller(call)["Id"] == call.Caller["Id"], ErrorCode::NotAuthorized);
        return DescriptionOf(CreateGroup(call.Caller, call.Body["GroupName"].Text()));
    });
    AddOperation("/Group/GetGroup", [this](Call& call) { return DescriptionOf(GroupOf(call)); });
    AddOperation("/Group/ListMembership", [this](Call& call) { return ListMembership(call); });
    AddOperation("/Group/ListMembershipOpportunities", [this](Call& call) { return ListInvitations(call); });
    AddOperation("/Group/InviteToGroup", [this](Call& call) { return Invite(call); });
    AddOperation("/Group/AcceptGroupInvitation", [this](Call& call) { return EndInvitation(call, InvitationEnd::Accepted); });
    AddOperation("/Group/RemoveGroupInvitation", [this](Call& call) { return EndInvitation(call, InvitationEnd::Removed); });
    AddOperation("/Group/ListGroupMembers", [this](Call& call) { return ListMembers(call); });
    // The return type is spelled out because a lambda can't deduce one from a braced list.
    AddOperation("/Group/IsMember",
        [this](Call& call) -> Json { return {{"IsMember", GroupOf(call)["Members"].Has(EntityOrCaller(call)["Id"].Text())}}; });
    AddOperation("/Group/RemoveMembers", [this](Call& call) { return RemoveMembers(call); });
}

// `playerIds` must not be empty, since its first id is the founder.
QString PlayFabPart::AddGroup(const QString& name, const QStringList& playerIds)
{
    auto group = CreateGroup(Player(playerIds.first()), name);
    // Starts at the second id, because setting the first one again would turn the administrator
    // into a plain member.
    for (const auto& id : playerIds.mid(1))
        group.GetOrAdd("Members").Set(id, "members");
    // `CreateGroup` has already stored the group, but with its founder only.
    _server.Data.Put(groups, group["Id"].Text(), group);
    return group["Id"].Text();
}

void PlayFabPart::RemoveGroup(const QString& groupId)
{
    _server.Data.Erase(groups, groupId);
}

Json PlayFabPart::GroupOf(const Call& call) const
{
    const auto group = _server.Data.Get(groups, call.Body["Group"]["Id"].Text());
    Require(group["TitleId"] == call.Caller["TitleId"]);
    return group;
}

// Takes two lookups, from the entity id to the player id and from there to the player's record.
// Only the key's "Id" counts; its "Type" is ignored.
Json PlayFabPart::PlayerOfEntity(const Json& key) const
{
    const auto player = Player(_server.Data.Get(entities, key["Id"].Text()).Text());
    Require(player.IsObject());
    return player;
}

Json PlayFabPart::EntityOrCaller(const Call& call) const
{
    return call.Body["Entity"].IsNull() ? call.Caller : PlayerOfEntity(call.Body["Entity"]);
}

Json PlayFabPart::MemberOf(const QString& playerId) const
{
    const Json master{{"Id", playerId}, {"Type", "master_player_account"}};
    return {{"Key", EntityKeyOf(Player(playerId))}, {"Lineage", {{"master_player_account", master}}}};
}

Json PlayFabPart::CreateGroup(const Json& founder, const QString& name)
{
    Require(!name.trimmed().isEmpty() && name.size() <= 100);
    // Names are unique within a title only. A second "Rooks" in "LOCAL" is refused, but "LOCAL-2"
    // can have its own.
    for (const auto& other : _server.Data.All(groups))
        Require(other["TitleId"] != founder["TitleId"] || other["Name"] != name, ErrorCode::GroupNameNotAvailable);
    const Json group{{"Id", RandomText(16)}, {"TitleId", founder["TitleId"]}, {"Name", name}, {"Created", TimeText()},
        {"Members", {{founder["Id"].Text(), "admins"}}}};
    _server.Data.Put(groups, group["Id"].Text(), group);
    return group;
}

/// Returns the player's invitation, or null if there is none or it has expired.
Json PlayFabPart::InvitationOf(const Json& group, const QString& playerId) const
{
    const auto kept = group["Invitations"][playerId];
    // Times are compared as text. A missing invitation has no "Expires", and empty text sorts
    // before any time, so this one test covers both cases. At the exact moment of its expiry, an
    // invitation is already over.
    if (kept["Expires"].Text() <= TimeText())
        return {};
    return {{"Group", GroupKeyOf(group)}, {"InvitedEntity", MemberOf(playerId)}, {"InvitedByEntity", MemberOf(kept["By"].Text())},
        {"RoleId", "members"}, {"Expires", kept["Expires"]}};
}

Json PlayFabPart::ListMembership(const Call& call) const
{
    const auto id = EntityOrCaller(call)["Id"].Text();
    auto list = Json::Array();
    for (const auto& group : _server.Data.All(groups)) {
        // Only members have a text here, so other groups are skipped. "Roles" becomes a list with
        // just this player's role, unlike the map of all roles in `DescriptionOf`.
        if (const auto role = group["Members"][id]; role.IsText())
            list.Append(SelectMembers(DescriptionOf(group), {"Group", "GroupName", "ProfileVersion"})
                    .Set("Roles", Json::Array({RoleOf(role.Text())})));
    }
    return {{"Groups", list}};
}

Json PlayFabPart::ListInvitations(const Call& call) const
{
    Require(EntityOrCaller(call)["Id"] == call.Caller["Id"], ErrorCode::NotAuthorized);
    auto list = Json::Array();
    for (const auto& group : _server.Data.All(groups)) {
        if (const auto invitation = InvitationOf(group, call.Caller["Id"].Text()); invitation.IsObject())
            list.Append(invitation);
    }
    return {{"Invitations", list}, {"Applications", Json::Array()}};
}

Json PlayFabPart::ListMembers(const Call& call) const
{
    const auto members = GroupOf(call)["Members"].Members();
    auto roles = Json::Array();
    // A role that nobody holds still appears, with an empty list.
    for (const auto& role : roleNames.Names()) {
        auto holders = Json::Array();
        for (const auto& [id, held] : members) {
            if (held == role)
                holders.Append(MemberOf(id));
        }
        roles.Append(RoleOf(role).Set("Members", holders));
    }
    return {{"Members", roles}};
}

Json PlayFabPart::Invite(const Call& call)
{
    auto group = GroupOf(call);
    const auto id = PlayerOfEntity(call.Body["Entity"])["Id"].Text();
    Require(IsAdministrator(group, call.Caller), ErrorCode::NotAuthorized);
    Require(!group["Members"].Has(id), ErrorCode::EntityIsAlreadyMember);
    // Inviting a player again replaces the earlier invitation, with a new sender and another full
    // week of 604,800 seconds.
    group.GetOrAdd("Invitations").Set(id, {{"By", call.Caller["Id"]}, {"Expires", TimeText(7 * 24 * 3600)}});
    _server.Data.Put(groups, group["Id"].Text(), group);
    return InvitationOf(group, id);
}

Json PlayFabPart::EndInvitation(const Call& call, InvitationEnd end)
{
    const auto isAccepted = end == InvitationEnd::Accepted;
    auto group = GroupOf(call);
    const auto id = EntityOrCaller(call)["Id"].Text();
    const auto isInvited = call.Caller["Id"] == id;
    // Only the invited player can accept, but an administrator can also withdraw the invitation.
    // An administrator who tries to accept for somebody else has both flags false and gets
    // `NotAuthorized`.
    const auto mayWithdraw = !isAccepted && IsAdministrator(group, call.Caller);
    Require(isInvited || mayWithdraw, ErrorCode::NotAuthorized);
    Require(!isAccepted || !group["Members"].Has(id), ErrorCode::EntityIsAlreadyMember);
    Require(InvitationOf(group, id).IsObject(), ErrorCode::GroupInvitationNotFound);
    group.GetOrAdd("Invitations").Remove(id);
    if (isAccepted)
        group.GetOrAdd("Members").Set(id, "members");
    _server.Data.Put(groups, group["Id"].Text(), group);
    return {};
}

Json PlayFabPart::RemoveMembers(const Call& call)
{
    auto group = GroupOf(call);
    // Decided before the loop, so administrators whose own key comes early in the list can still
    // remove the players after it.
    const auto mayRemoveOthers = IsAdministrator(group, call.Caller);
    for (const auto& key : call.Body["Members"].Items()) {
        const auto id = PlayerOfEntity(key)["Id"];
        Require(mayRemoveOthers || id == call.Caller["Id"], ErrorCode::NotAuthorized);
        group.GetOrAdd("Members").Remove(id.Text());
    }
    // Stored after the loop, so one refused key cancels the whole request.
    _server.Data.Put(groups, group["Id"].Text(), group);
    return {};
}

} // namespace Local
