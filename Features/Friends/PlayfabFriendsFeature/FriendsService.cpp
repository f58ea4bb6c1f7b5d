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
    const auto* name = Find(id).Find<OnlineFriendName>();
    return !name ? QString() : name->Name.isEmpty() ? id : name->Name;
}

QVariantMap FriendsService::RowOf(CoreEntity onlineFriend)
{
    const auto& id = onlineFriend.Get<OnlineFriend>().FriendPlayfabId;
    const auto worn = Looks::Worn::Read(onlineFriend.Get<OnlineFriendLooks>().AvatarUrl);
    const auto& presence = onlineFriend.Get<FriendPresence>();
    const auto& meaning = *Presence::Of(presence.ShownStatus);
    return {
        {"id", id},
        {"name", NameOf(id)},
        {"avatar", Looks::AvatarOf(worn.Avatar)},
        {"border", Looks::BorderOf(worn.Border)},
        {"status", meaning.Text().ToVariant()},
        {"mood", meaning.Mood()},
        {"isReachable", presence.IsReachable},
        {"hasUnread", onlineFriend.Is<FriendNewMessageNotification>()},
        {"isSelected", onlineFriend.Is<SelectedFriendForChat>()},
    };
}

bool FriendsService::HasRoom()
{
    const auto hasExtraSlots = BackendUserDataService::Stored("FriendsExtraSlot") == "Unlocked";
    if (core.Count<OnlineFriend>() < (hasExtraSlots ? 150 : 100))
        return true;
    if (!hasExtraSlots && core.Is<OnMainMenu>())
        core.Create<ReachedMaximumAmountOfFriends>();
    else
        Say({"لیست دوستان شما پر است", "Your friends list is full.", "قائمة أصدقائك ممتلئة."});
    return false;
}

bool FriendsService::MayInvite()
{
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
    if (!PlusMembership::IsThereForThis())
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

bool FriendsService::AwaitsRoom()
{
    const auto* room = core.Find<FriendsRoom>();
    return room && room->Name.isEmpty();
}

bool FriendsService::IsExpected(const QString& id)
{
    const auto* room = core.Find<FriendsRoom>();
    return room && room->FriendsPlayfabId == id;
}

/// If not, the player is told that the friend is busy.
static bool TakesInvitations(CoreEntity onlineFriend)
{
    const auto* presence = onlineFriend.Find<FriendPresence>();
    const auto takes = presence && presence->TakesInvitations;
    if (!takes)
        core.Set<FriendIsCurrentlyBusyAndCantReceiveGameInvitaion>();
    return takes;
}

void FriendsService::SendGameInvitationTo(const QString& id, bool quickMatch)
{
    if (MayInvite() && TakesInvitations(Find(id)))
        core.Replace<SentGameRequestFromFriend>(id, quickMatch ? FriendMatchMode::Quick : FriendMatchMode::Standard);
}

void FriendsService::OnGiftClicked(const QString& id)
{
    if (TakesInvitations(Find(id)))
        Gifts::OfferTo(id);
}

void FriendsService::OnSendStickerToFriendClick(int id)
{
    core.Create<OnChatSendMessageClicked>("sticker┼" + QString::number(Stickers::AsSent(id)));
}

void FriendsService::OnAreYouSureYes()
{
    if (const auto* question = core.Find<BlockedAreYouSure>())
        core.Create<OnBlockThisPerson>(question->PlayfabId);
    core.Destroy<BlockedAreYouSure>();
}
