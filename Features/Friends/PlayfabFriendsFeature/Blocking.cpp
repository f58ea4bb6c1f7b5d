/*
 * Blocks and unblocks players, and keeps the blocks in numbered preferences. `Block` converts the
 * id, looks for a reason to refuse, fetches the player's name, creates a `BlockedPerson` and then
 * ends any friendship. Saving is a reaction to that component, so code that creates or replaces it
 * doesn't write preferences itself. At the start, the stored blocks become components again. The
 * id on the other back end is looked up separately and added when it is found.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"

static constexpr auto nameSeparator = u'§';

static QString BlockKey(int slot)
{
    return "Block" + QString::number(slot);
}

static QString OtherIdKey(int slot)
{
    // Slot 3 uses "Block3" for the id and name, and "Block3OtherId" for the id on the other back
    // end.
    return BlockKey(slot) + "OtherId";
}

static CoreEntity BlockedPersonIn(int slot)
{
    for (const auto person : core.All<BlockedPerson>())
        if (person.Get<BlockedPerson>().Id == slot)
            return person;
    return {};
}

static int FirstFreeBlockSlot()
{
    // Unblocking leaves a gap, because the other blocks keep their numbers. With slots 0 and 2
    // taken, the result is 1.
    auto slot = 0;
    while (BlockedPersonIn(slot))
        ++slot;
    return slot;
}

static std::optional<Words> ReasonNotToBlock(const QString& id)
{
    // Expects an id of the current back end, as it is compared with `LocalId`. `Block` converts
    // the id beforehand. If the moderator list hasn't been loaded, that check is skipped. An empty
    // result means that the player may be blocked.
    const auto* moderators = core.Find<ModeratorsList>();
    if (moderators && moderators->ModeratorsPlayfabIds.contains(id))
        return Words{"نمی توانید ادمین ها را بلاک کنید", "You cannot block admins", "لا يمكنك منع المشرفين"};
    if (id == BackendService::LocalId())
        return Words{"نمی توانید خودتان را بلاک کنید.", "You cannot block yourself.", "لا يمكنك منع نفسك."};
    if (PhotonChatService::IsBlocked(id))
        return Words{"این بازیکن قبلا بلاک شده است.", "This player has already been blocked.", "تم حظر هذا اللاعب بالفعل."};
    if (core.Count<BlockedPerson>() >= FriendsService::BlockSlots)
        return Words{"لیست شما پر شده است.", "Your list is full.", "قائمتك ممتلئة."};
    return {};
}

/// Looks up the blocked player's id on the other back end, so that the block still works when that back end becomes the current one.
static Routine LookUpOtherId(CoreEntity person)
{
    auto blocked = person.Get<BlockedPerson>();
    const auto otherBackend = PlayerIds::OtherBackend(PlayerIds::BackendOf(blocked.PlayfabId));
    auto otherId = blocked.PlayfabId;
    co_await PlayerIds::ConvertTo(otherBackend, otherId);
    // `ConvertTo` leaves the id unchanged if it finds no counterpart, so an equal id means "not
    // found".
    const auto isFound = otherId != blocked.PlayfabId;
    blocked.IdAtOtherBackend = otherId;
    // The player may have been unblocked during the wait. Replacing the component causes the new
    // id to be saved.
    const auto isStillBlocked = person.IsAlive();
    if (isFound && isStillBlocked)
        person.Replace<BlockedPerson>(blocked);
}

static Routine Block(QString id)
{
    const LoadingHold loading;
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), id);
    if (const auto reason = ReasonNotToBlock(id))
        co_return Say(*reason, {.Seconds = 4});
    // The name is needed for the list of blocked players, so nobody is blocked if the profile
    // can't be loaded.
    const auto profile = co_await OtherPlayers::AskForProfile(id);
    if (!profile)
        co_return Say({"خطا!", "Error!", "خطأ!"}, {.Seconds = 2});
    // `IdAtOtherBackend` stays empty here. If the lookup below fails, `LookUpOtherIdsSystem` tries
    // again when a `BackendId` is next added.
    const auto person = core.Create<BlockedPerson>(id, profile->PlayerProfile.DisplayName, FirstFreeBlockSlot());
    LookUpOtherId(person).Detach();
    Say({"بازیکن مورد نظر بلاک شد", "The desired player was blocked.", "تم حظر اللاعب المطلوب."}, {.Seconds = 4});

    // The block is already in place at this point and doesn't depend on whether the friendship can
    // be removed.
    const auto wasFriend = co_await Friendships::Remove(id);
    if (wasFriend.Value == true) {
        core.Create<UpdateFriendList>();
        // `SendMyFriendsToChatServer` includes these ids, although the players are no longer in
        // the friend list.
        FormerFriendsToInform.Add(id);
    }
}

void FriendsService::OnUnBlockMe(int slot)
{
    // Delete both preferences. If the first one remained, `LoadBlockedPersonsSystem` would restore
    // the block at the next start.
    Preferences::Delete(BlockKey(slot));
    Preferences::Delete(OtherIdKey(slot));
    BlockedPersonIn(slot).Destroy();
}

static void CreateBlockedPersonWithOnBlockThisPersonSystem(CoreEntity request)
{
    Block(request.Get<OnBlockThisPerson>().PlayfabId).Detach();
}

static void LoadBlockedPersonsSystem()
{
    for (int slot = 0; slot < FriendsService::BlockSlots; ++slot) {
        const auto stored = Preferences::Text(BlockKey(slot));
        if (stored.isEmpty())
            continue;
        const auto id = stored.section(nameSeparator, 0, 0);
        // Takes everything after the first separator, so a name may contain the separator itself:
        // "A1§Max§2" gives the id "A1" and the name "Max§2".
        const auto name = stored.section(nameSeparator, 1);
        core.Create<BlockedPerson>(id, name, slot, Preferences::Text(OtherIdKey(slot)));
    }
}

static void SaveBlockedPersonsSystem(CoreEntity entity)
{
    const auto& person = entity.Get<BlockedPerson>();
    Preferences::Set(BlockKey(person.Id), person.PlayfabId + nameSeparator + person.Name);
    Preferences::Set(OtherIdKey(person.Id), person.IdAtOtherBackend);
}

static void LookUpOtherIdsSystem()
{
    // Players whose other id is known are skipped, which avoids asking for it again at each login.
    for (const auto person : core.All<BlockedPerson>())
        if (person.Get<BlockedPerson>().IdAtOtherBackend.isEmpty())
            LookUpOtherId(person).Detach();
}

BlockingMiniFeature::BlockingMiniFeature() : Feature("BlockingMiniFeature")
{
    React<Added<OnBlockThisPerson>, CreateBlockedPersonWithOnBlockThisPersonSystem>();
    AtStart<LoadBlockedPersonsSystem>();
    React<Added<BlockedPerson>, SaveBlockedPersonsSystem>();
    React<Added<BackendId>, LookUpOtherIdsSystem>();
}
