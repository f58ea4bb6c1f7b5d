#include "Features/Friends/PlayfabGroupsFeature/GroupChanges.h"

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Friends/PlayfabGroupsFeature/PlayfabGroupsService.h"
#include "Features/Profile/NameFeature/NameService.h"

namespace GroupChanges {

using PlayFab::Client;
using PlayFab::EmptyResponse;
using PlayFab::EntityKey;

static void SayForLong(const Words& words, const QColor& color = Qt::white)
{
    Say(words, {.Seconds = 5, .Color = color});
}

/// Tells the player what has failed. Each step has a code, which begins with "i" for invitations.
static void TellFailure(const QString& code, const QString& message = {})
{
    if (code == "i1")
        Say({"ارور: i1", "Error: i1", "خطا: i1"}, {.Seconds = 3, .Color = Qt::red});
    else if (code.startsWith('i'))
        Say(Words::Untranslated("Error: " + code), {.Seconds = 3, .Color = Qt::red});
    else
        SayForLong(Words{"خطا %1\n%2", "error %1.\n%2", "خطا %1\n%2"}.Arg(code).Arg(message));
}

struct OwnGroup {
    EntityKey Key;
    PlayFab::ListGroupMembersResponse Roles;
};

/// The player's group as it is now. If there is none, the player has been told why.
static Routine LookUpOwnGroup(EntityKey me, QString listingFailure, QString membersFailure, std::optional<OwnGroup>& group)
{
    group.reset();
    const auto listing = co_await Groups::UpdateGroups(me);
    if (!listing)
        co_return TellFailure(listingFailure, listing.Error.ErrorMessage);
    if (listing->Groups.isEmpty())
        co_return SayForLong({"شما عضو تیمی نیستید.", "You are not a member of any Group.", "أنت لست عضوا في أي فريق"}, Qt::red);
    const auto key = listing->Groups.first().Group;
    const auto roles = co_await Groups::ListMembers(key);
    if (!roles)
        co_return TellFailure(membersFailure, roles.Error.ErrorMessage);
    group = OwnGroup{key, *roles};
}

// Founding

/// The name and the price, joined by "|", of a group that is paid for and of which nobody knows yet whether it exists.
static constexpr auto unsettledFoundingKey = "UnsettledGroup";

bool SettleFounding(const PlayFab::ListMembershipResponse& own)
{
    const auto paid = Preferences::Text(unsettledFoundingKey);
    if (paid.isEmpty())
        return false;
    Preferences::Delete(unsettledFoundingKey);
    if (!own.Groups.isEmpty() && own.Groups.first().GroupName == paid.section('|', 0, 0))
        return true;
    core.Create<IncreaseGem>(paid.section('|', 1).toInt());
    return false;
}

static Routine CreatePaidGroup(EntityKey me, QString name)
{
    DebugService::Log("CreatingGroup");
    const auto group = co_await Groups::Call<PlayFab::CreateGroupResponse>(&Client::CreateGroup, name, me);
    if (group) {
        Preferences::Delete(unsettledFoundingKey);
    } else if (const auto listing = co_await Groups::UpdateGroups(me); !listing || !SettleFounding(*listing)) {
        // Nobody knows whether he has a group now.
        if (!listing)
            core.Destroy<PlayfabGroupStatus>();
        co_return TellFailure("48122", group.Error.ErrorMessage);
    }
    // The page loads under an overlay of its own: this one has waited for so many answers that its time may be over.
    GameController::DoActionWithDelay(LoadingHold::FadeTime, [] { core.Create<OnGroupsButtonClicked>(); });
}

static Routine Found(EntityKey me, QString name, int price)
{
    const LoadingHold loading;
    const auto listing = co_await Groups::UpdateGroups(me);
    if (!listing)
        co_return TellFailure("48124", listing.Error.ErrorMessage);
    if (SettleFounding(*listing))
        co_return void(core.Create<OnGroupsButtonClicked>());
    if (!listing->Groups.isEmpty())
        co_return TellFailure("48123", "Already in a Group");
    if (!NameService::BadCharacterIn(name).isEmpty())
        co_return SayForLong(
            {"نام تیم نباید شامل برخی علائم باشد.", "Group name contains wrong characters", "اسم الفريق يحتوي على أحرف خاطئة"});

    const auto owe = [=] { Preferences::Set(unsettledFoundingKey, name + '|' + QString::number(price)); };
    using enum ServerBalance::Currency;
    const auto paid = co_await ServerBalance::Spend(Gem, price, owe);
    paid ? co_await CreatePaidGroup(me, name) : ServerBalance::SayWhy(Gem, paid.Error);
}

void ProcessOnCreateGroupClickedSystem(CoreEntity request)
{
    auto& creation = PlayfabGroupsService::instance().Creation;
    const auto* cost = core.Find<PlayfabGroupCreationCost>();
    if (creation.IsRunning())
        return;
    if (!cost)
        SayForLong({"این مورد از سمت سرور موقتا بسته شده است.", "This Feature is temporarily closed from our side.",
            "تم إغلاق هذه الميزة مؤقتًا من جانبنا."});
    else if (core.Get<Gem>().Value < cost->price)
        SayForLong({"به اندازه کافی الماس ندارید.", "Not Enough Gems.", "لا يكفي الأحجار الكريمة."});
    else if (const auto me = Groups::OwnKeyOrNotice())
        creation = Found(*me, request.Get<OnCreateGroupClicked>().Name, cost->price);
}

// Inviting and joining

/// If not, the player is told why.
static bool MayInviteTo(const PlayFab::ListGroupMembersResponse& roles, const EntityKey& me)
{
    qsizetype members = 0;
    for (const auto& role : roles.Members)
        members += role.Members.size();
    if (members >= Groups::MostMembers) {
        SayForLong({"در حال حاضر هر گروه نمی تواند بیش از 20 عضو قبول کند.", "The Group Member cap is 20 for now.",
            "الحد الأقصى لأعضاء المجموعة هو 20 في الوقت الحالي."});
        return false;
    }
    if (Groups::IsAdministrator(roles, me))
        return true;
    DebugService::Log("invitation_not an admin");
    SayForLong({"فقط ادمین های هر تیم می توانند عضو جدید دعوت کنند.", "Only Group admins can invite new members.",
                   "يمكن لمسؤولي الفريق فقط دعوة أعضاء جدد."},
        Qt::red);
    return false;
}

struct Invitee {
    std::optional<EntityKey> Key;
    Answer<PlayFab::ListMembershipResponse, PlayFabError> Groups;
};

static Routine LookUpInvitee(QString id, Invitee& invitee)
{
    co_await PlayerIds::TurnInto(MyCurrentBackend::Playfab, id);
    invitee.Key = Groups::KeyOf(co_await Groups::GetAccount(id));
    if (invitee.Key)
        invitee.Groups = co_await Groups::UpdateGroups(*invitee.Key);
}

static Routine Invite(EntityKey me, QString id)
{
    const LoadingHold loading;
    DebugService::Log("invitation_checking if in a Group");
    // Both at once: one after the other, slow answers would outlast the overlay.
    Invitee invitee;
    auto lookUpInvitee = LookUpInvitee(PlayerIds::OfTyped(id), invitee);
    std::optional<OwnGroup> group;
    co_await LookUpOwnGroup(me, "i1", "i2", group);
    if (!group || !MayInviteTo(group->Roles, me))
        co_return;
    co_await lookUpInvitee;
    if (!invitee.Key)
        co_return TellFailure("i2.1");
    if (!invitee.Groups)
        co_return TellFailure("i3");
    if (!invitee.Groups->Groups.isEmpty())
        co_return SayForLong(
            {"بازیکن در حال حاضر عضو یک تیم است.", "This player is already in a Group.", "هذا اللاعب موجود بالفعل في الفريق."}, Qt::red);
    if (!co_await Groups::Call<PlayFab::InviteToGroupResponse>(&Client::InviteToGroup, group->Key, *invitee.Key))
        co_return TellFailure("i4");
    core.Create<GroupInvitationSent>(id);
    SayForLong({"دعوتنامه با موفقیت ارسال شد.", "Invitation Request Sent.", "تم إرسال طلب الدعوة."});
}

void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests)
{
    if (const auto me = Groups::OwnKeyOrNotice())
        Invite(*me, requests.front().Get<SendInvitationToThisPlayfabId>().Id).Detach();
}

static Routine AnswerInvite(EntityKey me, CoreEntity invite, bool isAccepted)
{
    const LoadingHold loading;
    const auto operation = isAccepted ? &Client::AcceptGroupInvitation : &Client::RemoveGroupInvitation;
    const auto answer = co_await Groups::Call<EmptyResponse>(operation, invite.Get<GroupInvite>().invitaion.Group, me);
    co_await Seconds(0.1f);
    answer ? invite.Destroy() : SayForLong(Words::Untranslated(answer.Error.ErrorMessage));
    co_await Seconds(0.1f);
    core.Create<OnGroupsButtonClicked>();
}

void AnswerGroupInviteSystem(CoreEntity request)
{
    const auto& answer = request.Get<OnGroupInviteAnswered>();
    if (const auto me = Groups::OwnKeyOrNotice(); me && answer.Invite.Has<GroupInvite>())
        AnswerInvite(*me, answer.Invite, answer.IsAccepted).Detach();
}

// Leaving and removing. Whether it works or not, the page is loaded anew afterwards.

static Routine Leave(EntityKey me)
{
    const LoadingHold loading;
    const auto listing = co_await Groups::UpdateGroups(me);
    if (!listing)
        co_return TellFailure("5370", listing.Error.ErrorMessage);
    if (!listing->Groups.isEmpty()) {
        const QList<EntityKey> members{me};
        if (const auto left = co_await Groups::Call<EmptyResponse>(&Client::RemoveMembers, listing->Groups.first().Group, members); !left)
            TellFailure("5371", left.Error.ErrorMessage);
    }
    co_await Seconds(0.2f);
    core.Create<OnGroupsButtonClicked>();
}

void ProcessOnLeaveMyCurrentGroupClickedSystem()
{
    if (const auto me = Groups::OwnKeyOrNotice())
        Leave(*me).Detach();
}

static Routine Remove(EntityKey me, OnRemovePlayerFromGroupClicked request)
{
    const LoadingHold loading;
    // Both at once, as with an invitation.
    auto targetAnswer = Groups::Call<PlayFab::IsMemberResponse>(&Client::IsMember, request.GroupEntity, request.PlayerEntity);
    std::optional<OwnGroup> group;
    co_await LookUpOwnGroup(me, "4271", "4272", group);
    if (!group)
        co_return;
    const auto target = co_await targetAnswer;
    if (!target)
        co_return TellFailure("4270", target.Error.ErrorMessage);
    if (!target->IsMember) {
        core.Create<RefreshGroupsData>();
        co_return SayForLong({"بازیکن عضوی از تیم نیست.", "The player is not a member of Group.", "اللاعب ليس عضوا في الفريق."});
    }
    if (!Groups::IsAdministrator(group->Roles, me))
        co_return SayForLong(
            {"فقط ادمین ها می توانند اعضا را حذف کنند.", "Only Group Admins can kick members.", "يمكن لمسؤولي الفريق فقط طرد الأعضاء."});
    co_await LookUpOwnGroup(me, "4275", "4273", group);
    if (!group)
        co_return;
    if (Groups::IsAdministrator(group->Roles, request.PlayerEntity))
        co_return SayForLong({"بازیکن یاد شده یک ادمین است.", "the player is an admin.", "اللاعب هو المسؤول."});

    const QList<EntityKey> members{request.PlayerEntity};
    const auto removed = co_await Groups::Call<EmptyResponse>(&Client::RemoveMembers, group->Key, members);
    PhotonChatService::TellGroupOfRemoval();
    co_await Seconds(0.2f);
    core.Create<RefreshGroupsData>();
    if (!removed)
        co_return TellFailure("4274", removed.Error.ErrorMessage);
    SayForLong({"بازیکن از تیم حذف شد..", "the player has been removed from the Group.", "تمت إزالة اللاعب من الفريق."});
}

void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request)
{
    if (const auto me = Groups::OwnKeyOrNotice())
        Remove(*me, request.Get<OnRemovePlayerFromGroupClicked>()).Detach();
}

} // namespace GroupChanges
