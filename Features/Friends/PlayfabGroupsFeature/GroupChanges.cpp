/*
 * Carries out the changes that a player can make to group membership. Each system checks that the
 * player's own key is known, then starts a coroutine that sends the requests one by one and ends
 * by reloading the data or showing why it stopped. Creating a group also costs gems, so the
 * payment is recorded in a preference until the group is known to exist or the gems are refunded.
 * That record is shared with the code that loads the group, which settles it when no creation is
 * running.
 */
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

/// Shows the player an error code for the step that has failed. Error codes for failed invitations begin with "i".
static void SayErrorCode(const QString& code, const QString& message = {})
{
    // Codes that begin with "i" ignore `message`, so the server's text is shown only for the
    // numeric codes.
    const auto isFromInvitation = code.startsWith('i');
    if (!isFromInvitation)
        return SayForLong(Words{"خطا %1\n%2", "error %1.\n%2", "خطا %1\n%2"}.Arg(code).Arg(message));
    const auto words = code == "i1" ? Words{"ارور: i1", "Error: i1", "خطا: i1"} : Words::Untranslated("Error: " + code);
    Say(words, {.Seconds = 3, .Color = Qt::red});
}

// The first group in the player's listing, with its members sorted by role.
struct OwnGroup {
    EntityKey Key;
    PlayFab::ListGroupMembersResponse Roles;
};

// The error of a task that has already told the player what went wrong. A caller that gets it only
// has to stop.
struct SaidWhy { };

// The codes to show if the list of groups or the group's members can't be loaded. Callers pass
// their own, so that a code identifies the step and the operation.
struct ErrorCodes {
    const char* Listing;
    const char* Members;
};

// The two requests can't run in parallel, because the second needs the group's key from the first.
// Being in no group counts as an error too, so a caller that gets a value can rely on the key and
// the roles.
static Task<OwnGroup, SaidWhy> LoadOwnGroupOrSayWhy(EntityKey me, ErrorCodes codes)
{
    const auto listing = co_await Groups::ListGroups(me);
    if (!listing) {
        SayErrorCode(codes.Listing, listing.Error.ErrorMessage);
        co_return SaidWhy{};
    }
    if (listing->Groups.isEmpty()) {
        SayForLong({"شما عضو تیمی نیستید.", "You are not a member of any Group.", "أنت لست عضوا في أي فريق"}, Qt::red);
        co_return SaidWhy{};
    }
    const auto group = listing->Groups.first().Group;
    const auto roles = co_await Groups::ListMembers(group);
    if (!roles) {
        SayErrorCode(codes.Members, roles.Error.ErrorMessage);
        co_return SaidWhy{};
    }
    co_return OwnGroup{group, *roles};
}

static void ReloadGroupsPage()
{
    core.Create<OnGroupsButtonClicked>();
}

// Creating a group

/// The key of the preference that stores a group for which the player has paid, but which may not have been created. The value consists of
/// the group's name and the price, joined by "|".
static constexpr auto unconfirmedGroupKey = "UnsettledGroup";
// The name is the part before the first separator and the price is the rest, so a name must not
// contain this character.
static constexpr auto priceSeparator = '|';

bool ConfirmOrRefundPaidGroup(const PlayFab::ListMembershipResponse& listing)
{
    const auto unconfirmed = Preferences::Text(unconfirmedGroupKey);
    if (unconfirmed.isEmpty())
        return false;
    // Deleted before the outcome is decided, so that another call can't refund the same payment
    // again.
    Preferences::Delete(unconfirmedGroupKey);
    const auto name = unconfirmed.section(priceSeparator, 0, 0);
    const auto price = unconfirmed.section(priceSeparator, 1).toInt();
    // Compares names, because the payment is recorded before the group has a key. Membership in a
    // group with another name means that the paid one wasn't created, so the gems are refunded.
    const auto wasCreated = !listing.Groups.isEmpty() && listing.Groups.first().GroupName == name;
    if (!wasCreated)
        core.Create<IncreaseGem>(price);
    return wasCreated;
}

/// Reloads the groups page with a new loading overlay, after the current one has faded out. The current overlay may have reached its time
/// limit, after which new requests fail.
static void ReloadGroupsPageAfterFade()
{
    GameController::DoActionWithDelay(LoadingHold::FadeTime, ReloadGroupsPage);
}

// Expects the gems to be spent and the payment to be recorded. An error doesn't prove that the
// group wasn't created, since only the response may have been lost. So the groups are listed again
// before the payment is settled. If that fails too, the record stays for a later listing to
// settle.
static Routine CreatePaidGroup(EntityKey me, QString name)
{
    DebugService::Log("CreatingGroup");
    const auto created = co_await Groups::Call<PlayFab::CreateGroupResponse>(&Client::CreateGroup, name, me);
    if (created) {
        Preferences::Delete(unconfirmedGroupKey);
        co_return ReloadGroupsPageAfterFade();
    }
    const auto listing = co_await Groups::ListGroups(me);
    const auto isGroupStatusUnknown = !listing;
    // Without a listing, nobody knows whether the player is in a group now. A missing status
    // expresses this, and background reloads treat it as possible membership.
    if (isGroupStatusUnknown)
        core.Destroy<PlayfabGroupStatus>();
    const auto wasCreatedAfterAll = listing && ConfirmOrRefundPaidGroup(*listing);
    if (wasCreatedAfterAll)
        ReloadGroupsPageAfterFade();
    else
        SayErrorCode("48122", created.Error.ErrorMessage);
}

static Routine BuyGroup(EntityKey me, QString name, int price)
{
    // Lives as long as the coroutine, so the overlay covers all the waits below and is released on
    // each return.
    const LoadingHold loading;
    const auto listing = co_await Groups::ListGroups(me);
    if (!listing)
        co_return SayErrorCode("48124", listing.Error.ErrorMessage);
    // There is room for only one recorded payment, so an earlier one is settled before a new one
    // can overwrite it. If the earlier group turns out to exist, the player isn't charged again.
    const auto wasAlreadyCreated = ConfirmOrRefundPaidGroup(*listing);
    if (wasAlreadyCreated)
        co_return ReloadGroupsPage();
    if (!listing->Groups.isEmpty())
        co_return SayErrorCode("48123", "Already in a Group");
    if (!NameService::BadCharacterIn(name).isEmpty())
        co_return SayForLong(
            {"نام تیم نباید شامل برخی علائم باشد.", "Group name contains wrong characters", "اسم الفريق يحتوي على أحرف خاطئة"});

    // Handed to `Spend` instead of being called here. For the name "Lions" and the price 50, it
    // stores "Lions|50".
    const auto rememberPayment = [=] { Preferences::Set(unconfirmedGroupKey, name + priceSeparator + QString::number(price)); };
    const auto paid = co_await ServerBalance::Spend(ServerBalance::Currency::Gem, price, rememberPayment);
    if (paid)
        co_await CreatePaidGroup(me, name);
    else
        ServerBalance::SayWhy(ServerBalance::Currency::Gem, paid.Error);
}

// Makes the checks that need no request first. A balance equal to the price is enough. This is
// only an early check of the local balance, and `ServerBalance::Spend` can still refuse.
void ProcessOnCreateGroupClickedSystem(CoreEntity request)
{
    // Another click is ignored while a creation is running, because both would use the same
    // payment record. The task is kept in the service so that `GroupMembership` can also see that
    // it is running.
    auto& creation = PlayfabGroupsService::instance().Creation;
    if (creation.IsRunning())
        return;
    const auto* cost = core.Find<PlayfabGroupCreationCost>();
    if (!cost)
        SayForLong({"این مورد از سمت سرور موقتا بسته شده است.", "This Feature is temporarily closed from our side.",
            "تم إغلاق هذه الميزة مؤقتًا من جانبنا."});
    else if (core.Get<Gem>().Value < cost->price)
        SayForLong({"به اندازه کافی الماس ندارید.", "Not Enough Gems.", "لا يكفي الأحجار الكريمة."});
    else if (const auto me = Groups::OwnKeyOrSayWhy())
        creation = BuyGroup(*me, request.Get<OnCreateGroupClicked>().Name, cost->price);
}

// Inviting and joining

static bool MayInviteToGroupOrSayWhy(const PlayFab::ListGroupMembersResponse& roles, const EntityKey& me)
{
    // Each role lists its own members, so the sizes are added up: 2 in one role and 17 in another
    // make 19.
    qsizetype members = 0;
    for (const auto& role : roles.Members)
        members += role.Members.size();
    // The cap is checked before the rights, so in a full group a player who isn't an administrator
    // also sees the message about the cap.
    if (members >= Groups::MaxMembers) {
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

// What `InvitePlayer` needs to know about the other player. If the account gives no key, `Groups`
// isn't requested, so `Key` must be checked first.
struct Invitee {
    std::optional<EntityKey> Key;
    Answer<PlayFab::ListMembershipResponse, PlayFabError> Groups;
};

// Fills the caller's object by reference, so that object must outlive this routine. `id` is the
// routine's own copy, which `ConvertTo` changes in place.
static Routine LoadInviteeInto(Invitee& invitee, QString id)
{
    co_await PlayerIds::ConvertTo(MyCurrentBackend::Playfab, id);
    invitee.Key = Groups::KeyOf(co_await Groups::GetAccount(id));
    if (invitee.Key)
        invitee.Groups = co_await Groups::ListGroups(*invitee.Key);
}

static Routine InvitePlayer(EntityKey me, QString id)
{
    const LoadingHold loading;
    DebugService::Log("invitation_checking if in a Group");
    // Loads the invited player's data while the player's own group is loading. If they were loaded one after the other, slow responses
    // could exceed the time limit of the loading overlay.
    Invitee invitee;
    // Declared after `invitee`, so on an early return it is destroyed before the object that it
    // writes to.
    auto loadingInParallel = LoadInviteeInto(invitee, PlayerIds::IdFromInput(id));
    const auto group = co_await LoadOwnGroupOrSayWhy(me, {.Listing = "i1", .Members = "i2"});
    if (!group || !MayInviteToGroupOrSayWhy(group->Roles, me))
        co_return;
    // `invitee` is complete only after this wait and must not be read earlier.
    co_await loadingInParallel;
    if (!invitee.Key)
        co_return SayErrorCode("i2.1");
    if (!invitee.Groups)
        co_return SayErrorCode("i3");
    if (!invitee.Groups->Groups.isEmpty())
        co_return SayForLong(
            {"بازیکن در حال حاضر عضو یک تیم است.", "This player is already in a Group.", "هذا اللاعب موجود بالفعل في الفريق."}, Qt::red);
    const auto invited = co_await Groups::Call<PlayFab::InviteToGroupResponse>(&Client::InviteToGroup, group->Key, *invitee.Key);
    if (!invited)
        co_return SayErrorCode("i4");
    // Carries the id as it was requested, not the converted one, so listeners can match it with
    // their request.
    core.Create<GroupInvitationSent>(id);
    SayForLong({"دعوتنامه با موفقیت ارسال شد.", "Invitation Request Sent.", "تم إرسال طلب الدعوة."});
}

void SendGroupInvitationSystem(const std::vector<CoreEntity>& requests)
{
    if (const auto me = Groups::OwnKeyOrSayWhy())
        InvitePlayer(*me, requests.front().Get<SendInvitationToThisPlayfabId>().Id).Detach();
}

static Routine AnswerInvitation(EntityKey me, CoreEntity invite, bool isAccepted)
{
    const LoadingHold loading;
    // Accepting and declining take the same arguments and return the same empty response, so only
    // the operation differs.
    const auto operation = isAccepted ? &Client::AcceptGroupInvitation : &Client::RemoveGroupInvitation;
    const auto answer = co_await Groups::Call<EmptyResponse>(operation, invite.Get<GroupInvite>().invitaion.Group, me);
    constexpr float pauseBeforeResult = 0.1f, pauseAfterResult = 0.1f;
    co_await Seconds(pauseBeforeResult);
    // The invite is removed only once the server has confirmed the answer. After an error it stays
    // open. The page is reloaded in both cases.
    if (answer)
        invite.Destroy();
    else
        SayForLong(Words::Untranslated(answer.Error.ErrorMessage));
    co_await Seconds(pauseAfterResult);
    ReloadGroupsPage();
}

void AnswerGroupInviteSystem(CoreEntity request)
{
    const auto& answer = request.Get<OnGroupInviteAnswered>();
    const auto me = Groups::OwnKeyOrSayWhy();
    // The invite may have been destroyed since it was shown, for example when a new listing
    // replaced the invites. `AnswerInvitation` reads the component right away, so it must still
    // exist.
    const auto isStillOpen = answer.Invite.Has<GroupInvite>();
    if (me && isStillOpen)
        AnswerInvitation(*me, answer.Invite, answer.IsAccepted).Detach();
}

// Leaving a group and removing members

static constexpr float pauseBeforeReload = 0.2f;

// Serves both for leaving and for removing others. A player who leaves passes their own key as
// `member`.
static Task<EmptyResponse, PlayFabError> RemoveFromGroup(const EntityKey& group, const EntityKey& member)
{
    return Groups::Call<EmptyResponse>(&Client::RemoveMembers, group, QList<EntityKey>{member});
}

static Routine LeaveGroup(EntityKey me)
{
    const LoadingHold loading;
    const auto listing = co_await Groups::ListGroups(me);
    if (!listing)
        co_return SayErrorCode("5370", listing.Error.ErrorMessage);
    // A player who is in no group has nothing to leave, so only the page is reloaded.
    if (!listing->Groups.isEmpty()) {
        const auto left = co_await RemoveFromGroup(listing->Groups.first().Group, me);
        if (!left)
            SayErrorCode("5371", left.Error.ErrorMessage);
    }
    co_await Seconds(pauseBeforeReload);
    ReloadGroupsPage();
}

void ProcessOnLeaveMyCurrentGroupClickedSystem()
{
    if (const auto me = Groups::OwnKeyOrSayWhy())
        LeaveGroup(*me).Detach();
}

static Routine RemoveAndReload(EntityKey group, EntityKey member)
{
    const auto removed = co_await RemoveFromGroup(group, member);
    // The other members are told and the data is reloaded whatever the outcome, because an error
    // doesn't rule out that the server has removed the member.
    PhotonChatService::TellGroupOfRemoval();
    co_await Seconds(pauseBeforeReload);
    core.Create<RefreshGroupsData>();
    if (removed)
        SayForLong({"بازیکن از تیم حذف شد..", "the player has been removed from the Group.", "تمت إزالة اللاعب من الفريق."});
    else
        SayErrorCode("4274", removed.Error.ErrorMessage);
}

static bool IsMemberOrSayWhy(const Answer<PlayFab::IsMemberResponse, PlayFabError>& membership)
{
    if (!membership) {
        SayErrorCode("4270", membership.Error.ErrorMessage);
    } else if (!membership->IsMember) {
        // The player chose someone who isn't in the group, so the local member list is probably
        // outdated.
        core.Create<RefreshGroupsData>();
        SayForLong({"بازیکن عضوی از تیم نیست.", "The player is not a member of Group.", "اللاعب ليس عضوا في الفريق."});
    }
    return membership && membership->IsMember;
}

// Takes the request by value, because its entity is destroyed after the frame while this routine
// is still waiting for answers.
static Routine RemoveMember(EntityKey me, OnRemovePlayerFromGroupClicked request)
{
    const LoadingHold loading;
    // Started before the group is loaded, so that both run at the same time. Its answer is
    // examined only once the group has loaded.
    const auto parallelMemberCheck = Groups::Call<PlayFab::IsMemberResponse>(&Client::IsMember, request.GroupEntity, request.PlayerEntity);
    const auto group = co_await LoadOwnGroupOrSayWhy(me, {.Listing = "4271", .Members = "4272"});
    if (!group)
        co_return;
    const auto membership = co_await parallelMemberCheck;
    if (!IsMemberOrSayWhy(membership))
        co_return;
    if (!Groups::IsAdministrator(group->Roles, me))
        co_return SayForLong(
            {"فقط ادمین ها می توانند اعضا را حذف کنند.", "Only Group Admins can kick members.", "يمكن لمسؤولي الفريق فقط طرد الأعضاء."});
    // The roles are loaded again just before the removal, because the member may have become an
    // administrator during the earlier requests. The removal then uses the group's key from this
    // listing rather than the one in the request.
    const auto latestGroup = co_await LoadOwnGroupOrSayWhy(me, {.Listing = "4275", .Members = "4273"});
    if (!latestGroup)
        co_return;
    if (Groups::IsAdministrator(latestGroup->Roles, request.PlayerEntity))
        co_return SayForLong({"بازیکن یاد شده یک ادمین است.", "the player is an admin.", "اللاعب هو المسؤول."});
    co_await RemoveAndReload(latestGroup->Key, request.PlayerEntity);
}

void ProcessOnRemovePlayerFromGroupClickedSystem(CoreEntity request)
{
    if (const auto me = Groups::OwnKeyOrSayWhy())
        RemoveMember(*me, request.Get<OnRemovePlayerFromGroupClicked>()).Detach();
}

} // namespace GroupChanges
