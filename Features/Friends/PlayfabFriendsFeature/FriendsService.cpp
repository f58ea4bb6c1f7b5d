/*
 * Looks up friends among the entities in `core`, turns them into rows for lists, and decides
 * whether the player may add, invite or send a gift to somebody. The checks named "OrSayWhy" tell
 * the player the reason themselves, so their callers just stop when they get false. Actions don't
 * contact a server here: they create or replace components such as `SentGameRequestFromFriend`,
 * and listeners elsewhere, including the friends views, react to them.
 */
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/PlusMembershipFeature/PlusMembership.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/GiftsFeature/Gifts.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/GameModesFeature/Components.h"

CoreEntity FriendsService::Find(const QString& id)
{
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (onlineFriend.Get<OnlineFriend>().FriendPlayfabId == id)
            return onlineFriend;
    return {};
}

QString FriendsService::NameOf(const QString& id)
{
    const auto* listed = Find(id).Find<OnlineFriendName>();
    if (!listed)
        return {};
    // A listed friend without a name still gets a visible label, so an empty result means that the
    // player isn't listed.
    return listed->Name.isEmpty() ? id : listed->Name;
}

QVariantMap FriendsService::RowOf(CoreEntity onlineFriend)
{
    const auto& id = onlineFriend.Get<OnlineFriend>().FriendPlayfabId;
    // The avatar and the border both come from the friend's avatar URL, which carries the ids of
    // what they wear.
    const auto worn = Looks::WornIds::FromAvatarUrl(onlineFriend.Get<OnlineFriendLooks>().AvatarUrl);
    const auto& presence = onlineFriend.Get<FriendPresence>();
    // The result is dereferenced at once, so `Presence::MeaningOf` must know every status that can
    // be stored in `ShownStatus`.
    const auto& meaning = *Presence::MeaningOf(presence.ShownStatus);
    return {
        {"id", id},
        {"name", NameOf(id)},
        {"avatar", Looks::AvatarImage(worn.Avatar)},
        {"border", Looks::BorderImage(worn.Border)},
        {"status", meaning.Text().ToVariant()},
        {"mood", meaning.Mood()},
        {"isReachable", presence.IsReachable},
        {"hasUnread", onlineFriend.Is<FriendNewMessageNotification>()},
        {"isSelected", onlineFriend.Is<SelectedFriendForChat>()},
    };
}

bool FriendsService::HasFriendSlotOrSayWhy()
{
    const auto hasExtraSlots = BackendUserDataService::Stored("FriendsExtraSlot") == "Unlocked";
    // The limit itself is already full: without extra slots, the 100th friend can be added when
    // there are 99, but nobody can be added when there are 100. With extra slots, the same happens
    // at 150.
    const std::size_t maxFriends = hasExtraSlots ? 150 : 100;
    if (core.Count<OnlineFriend>() < maxFriends)
        return true;
    // The offer to buy slots is made in the main menu, to players who don't have them yet.
    // Otherwise, a plain message is shown.
    const auto canBuyExtraSlots = !hasExtraSlots && core.Is<OnMainMenu>();
    if (canBuyExtraSlots)
        core.Create<ReachedMaximumAmountOfFriends>();
    else
        Say({"لیست دوستان شما پر است", "Your friends list is full.", "قائمة أصدقائك ممتلئة."});
    return false;
}

bool FriendsService::MayInviteOrSayWhy()
{
    // `Modes` is a list separated by hyphens, and a whole entry must match: "Quick-Friend" closes
    // games with friends, but "Quick-Friends" doesn't.
    if (core.Get<NotAllowedGameModes>().Modes.split('-').contains("Friend")) {
        Say({"در حال حاضر بازی با دوستان موقتا از سمت سرور بسته شده است",
            "Currently, the game with friends is temporarily closed from the server side.",
            "حاليًا ، تم إغلاق اللعبة مع الأصدقاء مؤقتًا من جانب الخادم."});
        return false;
    }
    if (GameModes::CurrentGame() != GameWithFriends) {
        Say({"با دوستان فقط می‌توان چهاربرگ بازی کرد.", "Only Charbarg can be played with friends.",
            "اللعب مع الأصدقاء متاح في تشاربرغ فقط."});
        return false;
    }
    // Shows its own message, unlike the other checks here.
    if (!PlusMembership::IsMemberOrSayWhy())
        return false;
    if (!IsFreeToPlay()) {
        Say({"در میان یک بازی نمی‌توانید کسی را دعوت کنید.",
            "You cannot invite anybody in the middle of a match.", "لا يمكنك دعوة أحد في أثناء مباراة."});
        return false;
    }
    return true;
}

bool FriendsService::IsFreeToPlay()
{
    return core.Is<OnMainMenu>() && !core.Is<OpponentWanted>() && !VelloranMirror::InRoom() && !Busy::With(Busy::Match);
}

bool FriendsService::IsWaitingForFriendsRoom()
{
    const auto* room = core.Find<FriendsRoom>();
    // An existing room with an empty name means that the invitation is accepted but the name
    // hasn't arrived. No room at all gives false.
    return room && room->Name.isEmpty();
}

bool FriendsService::IsGoingToPlayWith(const QString& id)
{
    const auto* room = core.Find<FriendsRoom>();
    return room && room->FriendsPlayfabId == id;
}

static bool TakesInvitationsOrSayWhy(CoreEntity onlineFriend)
{
    // A player who isn't in the friend list or has no presence yet counts as busy, the same as a
    // friend who doesn't take invitations.
    const auto* presence = onlineFriend.Find<FriendPresence>();
    const auto takesInvitations = presence && presence->TakesInvitations;
    if (!takesInvitations)
        core.Set<FriendIsCurrentlyBusyAndCantReceiveGameInvitaion>();
    return takesInvitations;
}

static void InviteTo(FriendMatchMode mode, const QString& id)
{
    // The player's own obstacles are checked first, and the friend's state only if there are none,
    // so one click gives one reason at most.
    if (FriendsService::MayInviteOrSayWhy() && TakesInvitationsOrSayWhy(FriendsService::Find(id)))
        core.Replace<SentGameRequestFromFriend>(id, mode);
}

void FriendsService::InviteToQuickMatch(const QString& id)
{
    InviteTo(FriendMatchMode::Quick, id);
}

void FriendsService::InviteToStandardMatch(const QString& id)
{
    InviteTo(FriendMatchMode::Standard, id);
}

void FriendsService::OnGiftClicked(const QString& id)
{
    // Checks the friend's state but not MayInviteOrSayWhy, because a gift doesn't depend on the
    // selected game or on being free to play.
    if (TakesInvitationsOrSayWhy(Find(id)))
        Gifts::OfferTo(id);
}

void FriendsService::OnSendStickerToFriendClick(int id)
{
    // The message is the word, the separator and the number, so if `FlipIfCoin` returns 12, the
    // chat gets "sticker┼12".
    core.Create<OnChatSendMessageClicked>("sticker┼" + QString::number(Stickers::FlipIfCoin(id)));
}

void FriendsService::OnAreYouSureYes()
{
    // The id must be used before the question is destroyed, because `question` points into that
    // component. Without an open question, nobody gets blocked.
    if (const auto* question = core.Find<BlockedAreYouSure>())
        core.Create<OnBlockThisPerson>(question->PlayfabId);
    core.Destroy<BlockedAreYouSure>();
}
